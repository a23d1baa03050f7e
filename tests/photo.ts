const png = new Uint8Array([137, 80, 78, 71, 13, 10, 26, 10])

/** A file that the services take for a picture. */
export const photo = (name = 'soup.png') => new File([png, name], name, { type: 'image/png' })
