/** The fields of a cart line for its options, for goods and dishes that have none. */
export const withoutOptions = () => ({ dishSpecs: [], dishItems: [], havePriceDishItems: [], noPriceDishItems: [] })
