import { endpoint } from '@/app/services/http'

export interface PartnerCountry {
  country_code: string
  country_name_cn: string
  country_name_en: string
}
export interface PartnerCity {
  city_code: string
  city_name_cn: string
  city_name_en: string
}

/** The application of a restaurant. Country and city are names in the applicant's language. */
export interface Application {
  countryCode: string
  city: string
  restaurantName: string
  restaurantAddress: string
  contactName: string
  contactNo: string
  email: string
}

const ofRestaurants = { base: 'restaurantAddress', token: 'header', quiet: true } as const

export const getPartnerCountries = endpoint<{}, PartnerCountry[]>({
  ...ofRestaurants,
  get: 'restaurant/listAllCountry',
})
export const getPartnerCities = endpoint<{ restaurantCountryCode: string }, PartnerCity[]>({
  ...ofRestaurants,
  get: 'restaurant/listCityByCountry',
})
export const applyAsRestaurant = endpoint<Application>({ ...ofRestaurants, post: 'restaurant/applyRestaurant' })

export const applyAsRider = endpoint<{ driverName: string; driverContact: string; inviteCode: string }>({
  base: 'apiAddress',
  get: 'common/driver/apply',
  quiet: true,
})

/** `password` is the digest of what the rider typed. `errorCode` 0: the account is there. */
export const registerRider = endpoint<
  { mobile: string; otp: string; password: string; userId: string },
  { errorCode: number | string; errorMessage: string }
>({ base: 'loginPrefix', post: '/api/mobile/otp/login', token: 'header', quiet: true })

export interface QuestionOption {
  optionType?: 'radio' | 'input' | 'select'
  optionName: string
  optionNameEn: string
  /** Of an input: "tel", "email" or free text. Of a choice: "year" or "month". */
  validateType?: 'tel' | 'email' | 'year' | 'month' | ''
}

export interface Question {
  questionId: number
  questionTitle: string
  questionTitleEn: string
  optionList: QuestionOption[]
}

export interface QuestionnaireRules {
  rulePicture: string
  rulePictureEn: string
  ruleTitle: string
  ruleTitleEn: string
  ruleContent: string[]
  ruleContentEn: string[]
  /** What the red packet for the answers is worth, and the one for a trial lesson. */
  joinAmount: number | string
  connectAmount: number | string
}

/** The title is in Chinese, whatever the language. */
export interface QuestionAnswer {
  questionId: number
  questionTitle: string
  answer: string
}

const ofPartner = { base: 'hbAddress', token: 'header', quiet: true } as const

export const getQuestions = endpoint<{}, Question[]>({ ...ofPartner, get: 'financialInsurance/getQuestionList' })
export const getQuestionnaireRules = endpoint<{}, QuestionnaireRules>({
  ...ofPartner,
  get: 'financialInsurance/getRule',
})
export const saveAnswers = endpoint<{ questionAnswerList: QuestionAnswer[] }>({
  ...ofPartner,
  post: 'financialInsurance/saveAnswerList',
})
