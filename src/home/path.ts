/** The route of home, for what runs before any page is known. */
export const homePath = 'pages/index/index'
