import { ifSound, isText } from '@/kit/device/storage'

/** The country to which a Mother's Day order goes. `campaign` comes from the page's link, as JSON. */
export const campaignCountry = (campaign = '') =>
  ifSound<{ area: string }>(
    () => JSON.parse(campaign),
    ({ area }) => isText(area) && /^[A-Z]{2}$/.test(area),
  )?.area
