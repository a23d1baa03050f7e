/** The labels in a text of the services, which has commas between them. */
export const piecesOf = (text?: string) => text?.split(/[,，]/).filter((piece) => piece.trim()) ?? []
