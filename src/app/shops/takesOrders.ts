/**
 * Whether a restaurant or shop takes orders now. Some lists leave `inBusiness` out. The shop counts as open then, and its
 * own page has the full record.
 */
export const takesOrders = ({ inBusiness }: { inBusiness?: string }) => !inBusiness || inBusiness === 'Y'
