/** All other icons. They load with the first page that needs one of them. */
export const phoneIcon =
  'M8 2.5h8A1.5 1.5 0 0117.5 4v16a1.5 1.5 0 01-1.5 1.5H8A1.5 1.5 0 016.5 20V4A1.5 1.5 0 018 2.5zM10.5 18.5h3'
/**
 * Each `h.01` is a line with almost no length. It shows as a dot only where the stroke has round
 * or square caps.
 */
export const chatIcon = 'M4 5h16v11h-8l-4.5 4v-4H4zM8.5 10.5h.01M12 10.5h.01M15.5 10.5h.01'
export const globeIcon = 'M12 3a9 9 0 100 18 9 9 0 000-18zM3 12h18M12 3c5 5 5 13 0 18M12 3c-5 5-5 13 0 18'
export const editIcon = 'M4 20l1-4.5L16 4.5a2.1 2.1 0 013 3L8 19zM14 6.5l3 3'
export const trashIcon = 'M4.5 7h15M9.5 7V4.5h5V7M6.5 7l1 13h9l1-13M10.5 11v5M13.5 11v5'
export const plusIcon = 'M12 5v14M5 12h14'
export const infoIcon = 'M12 21a9 9 0 100-18 9 9 0 000 18zM12 11v5.5M12 7.5v.1'
export const cardIcon =
  'M4.5 5.5h15A1.5 1.5 0 0121 7v10a1.5 1.5 0 01-1.5 1.5h-15A1.5 1.5 0 013 17V7a1.5 1.5 0 011.5-1.5zM3 10h18M6.5 14.5h4'
/**
 * The body stays open: its line ends at x = 6 on the upper edge instead of closing with `z`. The
 * short stroke at the right is the clasp.
 */
export const walletIcon = 'M18 8V5H6a2 2 0 00-2 2v10.5a2 2 0 002 2h14V8H6M16 13.7h.01'
export const cashIcon = 'M3 6.5h18v11H3zM12 14.5a2.5 2.5 0 100-5 2.5 2.5 0 000 5zM6.5 12h.01M17.5 12h.01'
export const bankIcon = 'M3.5 9.5L12 4l8.5 5.5zM6.5 9.5V17M12 9.5V17M17.5 9.5V17M4 20h16'
export const scanIcon = 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2.5v2.5M20 14v6h-3M14 20h.01'
/**
 * The three curves are 5, 10 and 15 high and start 3.5 apart. All are centred on y = 12, so a
 * change to a height needs a new starting point, too.
 */
export const touchIcon = 'M7 9.5c1.2 1.6 1.2 3.4 0 5M10.5 7c2.2 3 2.2 7 0 10M14 4.5c3.3 4.5 3.3 10.5 0 15'
/**
 * Numbers may follow each other without a space: `5.6.7` is 5.6 and then .7.
 */
export const starIcon = 'M12 4l2.4 5.1 5.6.7-4.1 3.9 1 5.6-4.9-2.7-4.9 2.7 1-5.6L4 9.8l5.6-.7z'
/**
 * The sheet behind is left open where the front one covers it. Its ends, at 15 8.5 and 9 15.5, lie
 * on the edges of the front sheet.
 */
export const copyIcon = 'M9 8.5h10.5V20H9zM15 8.5V4H4.5v11.5H9'
export const saveIcon = 'M12 4v11M7.5 11l4.5 4.5 4.5-4.5M5 20h14'
export const redPacketIcon =
  'M6 3h12a1.5 1.5 0 011.5 1.5v15A1.5 1.5 0 0118 21H6a1.5 1.5 0 01-1.5-1.5v-15A1.5 1.5 0 016 3zM4.5 7c4 4 11 4 15 0M12 15a2 2 0 100-4 2 2 0 000 4z'
/**
 * Six lines run from about 4 units off the centre to the circle with radius 9, one for each blade.
 */
export const shutterIcon =
  'M12 21a9 9 0 100-18 9 9 0 000 18zM16 12L15.7 20.2M14 15.5L6.7 19.3M10 15.5L3 11.1M8 12L8.3 3.8M10 8.5L17.3 4.7M14 8.5L21 12.9'
export const planeIcon = 'M20.5 4L3.5 10.8l5.7 2.7 2.8 6zM20.5 4L9.2 13.5'
/**
 * The two flags of an arc need no space after them: `0 118.6 19` is rotation 0, flags 1 and 1,
 * then the point 8.6 19. Reading 118.6 as one number would break the path.
 */
export const callIcon =
  'M4 20l1.3-4.2A8.4 8.4 0 118.6 19zM9 8.3c-.6 3.6 3.2 7.4 6.8 6.8l.3-1.7-2-1-1 .9a5.6 5.6 0 01-2.3-2.3l.9-1-1-2z'
/**
 * Three quarters of a circle, from the left through the bottom to the top. The line then goes on
 * to x = 7, where the tip of the arrow is.
 */
export const againIcon = 'M5 12.5a7 7 0 107-7H7M10 2.5l-3 3 3 3'
export const flashIcon = 'M13.5 3L6 13.5h5L10 21l8-11h-5.5z'
export const messengerIcon =
  'M12 4c-4.9 0-8.5 3.3-8.5 7.6 0 2.3 1 4.3 2.7 5.7V20.5l2.7-1.6c1 .2 2 .4 3.1.4 4.9 0 8.5-3.3 8.5-7.7S16.9 4 12 4zM7.5 13.5l3.2-3.3 2.7 2.2 3.1-2.9'
export const handsetIcon =
  'M6.5 3.5h3L11 8 9 9.5a12 12 0 005.5 5.5l1.5-2 4.5 1.5v3a2 2 0 01-2 2C10.7 19.5 4.5 13.3 4.5 5.5a2 2 0 012-2z'
/**
 * The arc's ends are 10.5 apart, more than twice its radius of 5.2. SVG then enlarges the radius
 * until it fits, here to 5.25, which gives a half circle.
 */
export const returnIcon = 'M8.5 5L4.5 9l4 4M4.5 9H14a5.2 5.2 0 010 10.5H9'
export const shareIcon = 'M12 3.5V15M7.5 7.5L12 3.5l4.5 4M7 11H5v9.5h14V11h-2'
export const pictureIcon = 'M4.5 4.5h15v15h-15zM4.5 16l4.5-4.5 4 4 2.5-2.5 4 4M15 9h.01'
export const cameraIcon =
  'M4.5 7.5h3l1.5-2.5h6l1.5 2.5h3A1.5 1.5 0 0121 9v9a1.5 1.5 0 01-1.5 1.5h-15A1.5 1.5 0 013 18V9a1.5 1.5 0 011.5-1.5zM12 16.5a3.5 3.5 0 100-7 3.5 3.5 0 000 7z'
/**
 * The awning's three bows are 5.6, 5.8 and 5.6 wide, together the 17 from x = 20.5 back to 3.5.
 */
export const shopIcon =
  'M4.5 10.5V20h15v-9.5M3.5 8L5.5 4h13l2 4a2.8 2.8 0 01-5.6 0 2.9 2.9 0 01-5.8 0A2.8 2.8 0 013.5 8zM9.5 20v-5.5h5V20'
/**
 * The eight rays start on the circle with radius 6.5. For the slanted ones that is about 4.6 to
 * each side of the centre, hence 7.4 and 16.6.
 */
export const settingsIcon =
  'M12 15a3 3 0 100-6 3 3 0 000 6zM12 18.5a6.5 6.5 0 100-13 6.5 6.5 0 000 13zM12 5.5V3M12 21v-2.5M5.5 12H3M21 12h-2.5M7.4 7.4L5.6 5.6M18.4 18.4l-1.8-1.8M7.4 16.6l-1.8 1.8M18.4 5.6l-1.8 1.8'
export const giftIcon =
  'M4 8.5h16v4H4zM5.5 12.5V20h13v-7.5M12 8.5V20M12 8.5C9 8.5 7 7.3 7.5 5.5S11.5 4.5 12 8.5C12.5 4.5 16 3.7 16.5 5.5S15 8.5 12 8.5z'
export const calendarIcon = 'M5 6h14v14H5zM5 10.5h14M9 3.5V7M15 3.5V7'
export const clockIcon = 'M12 21a9 9 0 100-18 9 9 0 000 18zM12 7v5.2l3.2 2'
export const mailIcon = 'M4 5.5h16v13H4zM4 7l8 6.5L20 7'
export const soundIcon = 'M4 9.5h3.5L12 5.5v13L7.5 14.5H4zM15.5 9a4 4 0 010 6M18 6.5a8 8 0 010 11'
/**
 * The loudspeaker has the same path as in `soundIcon`, so it stays in place when one icon replaces
 * the other. Change both together.
 */
export const muteIcon = 'M4 9.5h3.5L12 5.5v13L7.5 14.5H4zM16 9.5l5 5M21 9.5l-5 5'
export const lockIcon = 'M6 11h12v9H6zM8.5 11V8a3.5 3.5 0 017 0v3M12 14.5v2'
/**
 * `downIcon` mirrored at y = 12: 9 and 16 become 15 and 8.
 */
export const upIcon = 'M5 15l7-7 7 7'
export const closeIcon = 'M6 6l12 12M18 6L6 18'
/**
 * The second person is only hinted at, by the right side of the head and shoulder, as the first
 * one stands in front.
 */
export const peopleIcon =
  'M9 11.5a3.5 3.5 0 100-7 3.5 3.5 0 000 7zM2.5 19.5c.7-3.5 3.3-5 6.5-5s5.8 1.5 6.5 5M15.5 4.8a3.5 3.5 0 010 6.4M18 15c1.8.8 3 2.2 3.5 4.5'
