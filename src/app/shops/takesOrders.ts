/**
 * Whether a restaurant or a shop takes orders now. Some lists and orders don't say: then it counts as open, and its own
 * page knows better.
 */
export const takesOrders = ({ inBusiness }: { inBusiness?: string | null }) => !inBusiness || inBusiness === 'Y'
