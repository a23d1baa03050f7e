const png = new Uint8Array([137, 80, 78, 71, 13, 10, 26, 10])

/** As much of a picture as the services look at, and its name. */
export const photo = (name = 'soup.png') => new File([png, name], name, { type: 'image/png' })
