/*
 * Holds the draft of a restaurant's application and takes it from the choice of a country to the
 * thanks at the end. Country and city are chosen from lists that are loaded on demand, and the
 * other fields are typed straight into the shared `application`. `submit` refuses the first field
 * that is missing, in the order of `needed`, and otherwise sends the draft and leads to the user's
 * own page.
 */
import { reactive } from 'vue'
import { isEmail } from '@/components/form/isEmail'
import { useForm } from '@/components/form/useForm'
import { showActionSheet, showModal } from '@/kit/dialogs'
import { keepForReload, switchTab, usePage } from '@/kit/pages'
import { t, type MessageKey } from '@/locale'
import { mePage } from '@/me/routes'
import { isChinese } from '../inLanguage'
import {
  applyAsRestaurant,
  getPartnerCities,
  getPartnerCountries,
  type Application,
  type PartnerCity,
  type PartnerCountry,
} from './services'

/** What has to be filled in, in the order of the form. */
const needed: [keyof Application, MessageKey][] = [
  ['countryCode', 'merchantRider.countryCodeEn'],
  ['city', 'merchantRider.countryCodeCity'],
  ['contactName', 'merchantRider.person'],
  ['contactNo', 'merchantRider.personMobel'],
  ['email', 'merchantRider.email'],
  ['restaurantName', 'merchantRider.restaurantName'],
  ['restaurantAddress', 'merchantRider.restaurantaddress'],
]

const countryName = (country: PartnerCountry) => (isChinese() ? country.country_name_cn : country.country_name_en)
const cityName = (city: PartnerCity) => (isChinese() ? city.city_name_cn : city.city_name_en)

export function useRestaurantApplication() {
  const { isOnTop } = usePage()
  const draft = reactive({
    /** The application has only the country's name. */
    restaurantCountryCode: '',
    application: {
      countryCode: '',
      city: '',
      restaurantName: '',
      restaurantAddress: '',
      contactName: '',
      contactNo: '',
      email: '',
    } satisfies Application,
  })
  // The whole `draft` is kept, not just `application`, as the country's code is needed to load
  // cities after a reload.
  keepForReload(draft, ({ application }) => application)
  // Has to stay below `keepForReload`: if that puts another object into `draft.application`, one
  // taken earlier would no longer belong to the draft.
  const { application } = draft

  async function chooseCountry() {
    const reply = await getPartnerCountries({}, { loading: 'common.loading', otherwise: 'common.loadFailed' })
    if (!reply.ok) return
    const index = await showActionSheet({
      title: t('merchantRider.Country'),
      actions: reply.data.map(countryName),
    })
    // Compared with undefined, because the first country has index 0.
    if (index === undefined) return
    const country = reply.data[index]!
    draft.restaurantCountryCode = country.country_code
    // The city belonged to the former country, so it goes. `Object.assign` changes the object in
    // place, and the form keeps its hold on it.
    Object.assign(application, { countryCode: countryName(country), city: '' })
  }

  async function chooseCity() {
    const { restaurantCountryCode } = draft
    // Ends after the choice of a country. The user presses again to get its cities.
    if (!restaurantCountryCode) return chooseCountry()
    const reply = await getPartnerCities(
      { restaurantCountryCode },
      { loading: 'common.loading', otherwise: 'common.loadFailed' },
    )
    if (!reply.ok) return
    const index = await showActionSheet({ title: t('merchantRider.City'), actions: reply.data.map(cityName) })
    if (index !== undefined) application.city = cityName(reply.data[index]!)
  }

  const form = useForm()
  const isMissing = (name: keyof Application) =>
    name === 'email' ? !isEmail(application.email.replace(/\s/g, '')) : !application[name].trim()

  const submit = form.once(async () => {
    // With nothing missing, `find` gives undefined, and the empty list leaves both names
    // undefined.
    const [name, why] = needed.find(([name]) => isMissing(name)) ?? []
    if (name && why) return form.refuse(name, why)
    // Sends the address in the form in which it was checked.
    const email = application.email.replace(/\s/g, '')
    const reply = await applyAsRestaurant(
      { ...application, email },
      { loading: 'merchantRider.loadingTitle', otherwise: 'merchantRider.confirmTextFail' },
    )
    if (!reply.ok) return
    await showModal({ content: t('merchantRider.content'), confirmText: t('merchantRider.confirmText') })
    // The user may have left the page while the request or the dialog was open. Then they stay
    // where they are.
    if (isOnTop()) await switchTab(mePage)
  })

  return { application, sending: form.sending, chooseCountry, chooseCity, submit }
}
