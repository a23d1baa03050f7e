/** A full star, drawn on a 24 × 24 field. */
export const star = 'M12 2L15.1 8.6L22.3 9.5L16.9 14.4L18.3 21.5L12 18L5.7 21.5L7.1 14.4L1.7 9.5L8.9 8.6z'
