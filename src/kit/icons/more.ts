/** All other icons: they come with the first page that shows one of them. */
export const phoneIcon = 'M8 2.5h8A1.5 1.5 0 0117.5 4v16a1.5 1.5 0 01-1.5 1.5H8A1.5 1.5 0 016.5 20V4A1.5 1.5 0 018 2.5zM10.5 18.5h3'
export const chatIcon = 'M4 5h16v11h-8l-4.5 4v-4H4zM8.5 10.5h.01M12 10.5h.01M15.5 10.5h.01'
export const globeIcon = 'M12 3a9 9 0 100 18 9 9 0 000-18zM3 12h18M12 3c5 5 5 13 0 18M12 3c-5 5-5 13 0 18'
export const editIcon = 'M4 20l1-4.5L16 4.5a2.1 2.1 0 013 3L8 19zM14 6.5l3 3'
export const trashIcon = 'M4.5 7h15M9.5 7V4.5h5V7M6.5 7l1 13h9l1-13M10.5 11v5M13.5 11v5'
export const plusIcon = 'M12 5v14M5 12h14'
export const infoIcon = 'M12 21a9 9 0 100-18 9 9 0 000 18zM12 11v5.5M12 7.5v.1'
