declare module 'virtual:messages/*' {
  const table: Record<string, string | string[]>
  export default table
}

declare const __APP_VERSION__: string

/**
 * The operator's settings. Read each by its whole name, as in `import.meta.env.VITE_BANK`: the build then puts in that value
 * alone, and not the whole table.
 */
interface ImportMetaEnv {
  /** The riders' app in the store for Android. */
  readonly VITE_RIDER_APP?: string
  /** The partner whose questionnaire the app has, in Chinese and in English. */
  readonly VITE_PARTNER_CN?: string
  readonly VITE_PARTNER_EN?: string
  /** Restaurants in Singapore that take the vouchers for invited friends, with commas between them. */
  readonly VITE_INVITE_RESTAURANTS?: string
  /** The web page that explains group orders. */
  readonly VITE_GROUP_GUIDE?: string
  /** Where links of campaigns pass through. The link is put at its end. */
  readonly VITE_GUIDE_VISIT?: string
  /** The environment whose services the build talks to. */
  readonly VITE_ENVIRONMENT?: string
  /** The operator's service domain. Without it the app talks to the demo services it was loaded from. */
  readonly VITE_SERVICE_DOMAIN?: string
  readonly VITE_SOCKET_HOST?: string
  /** The app's token with the host that tells users what is new. */
  readonly VITE_CHANNEL_TOKEN?: string
  readonly VITE_IMAGE_HOST?: string
  readonly VITE_MAP_HOST?: string
  /** The app's key with the map services. */
  readonly VITE_MAP_KEY?: string
  /** Where maps are laid from: an address with `{z}`, `{x}` and `{y}`. Without it the demo services draw them. */
  readonly VITE_TILE_ADDRESS?: string
  /** Whom to thank for them, as HTML. */
  readonly VITE_TILE_ATTRIBUTION?: string
  /** The web page with the privacy policy, which users have to accept. */
  readonly VITE_PRIVACY_POLICY?: string
  /** Further domains whose pages open inside the app. */
  readonly VITE_WEB_DOMAIN?: string
  readonly VITE_CARD_PAYMENT_DOMAIN?: string
  /** The hosts of the operator's pages for regular card payments: the real one, and that of other environments. */
  readonly VITE_PAYMENT_HOST?: string
  readonly VITE_TEST_PAYMENT_HOST?: string
  /** The partner who keeps money that users can withdraw. */
  readonly VITE_WITHDRAWAL_HOST?: string
  /** What the operator's page for cards calls the app. */
  readonly VITE_PAYMENT_CLIENT?: string
  /** Where links may lead to pay with Alipay. */
  readonly VITE_ALIPAY_DOMAIN?: string
  /** Orders with which staff try Alipay: one in Singapore, two in Malaysia. */
  readonly VITE_ALIPAY_TEST_SG?: string
  readonly VITE_ALIPAY_TEST_MY?: string
  readonly VITE_ALIPAY_TEST_MY_2?: string
  /** The domain of the operator's platform for merchants. */
  readonly VITE_MERCHANT_DOMAIN?: string
  /** The web app of the second brand. Without it its page says that it is coming. */
  readonly VITE_SECOND_BRAND_HOST?: string
  /** The web app of the sister product, and what it calls visitors from this app. */
  readonly VITE_BOXAROO_HOST?: string
  readonly VITE_BOXAROO_SOURCE?: string
  /** The operator's account for transfers. Without it they aren't offered. */
  readonly VITE_BANK?: string
  readonly VITE_BANK_ACCOUNT?: string
  readonly VITE_BANK_ACCOUNT_NAME?: string
  /** Where analytics events go. Without it a build for the operator's services sends none. */
  readonly VITE_ANALYTICS_URL?: string
  /** The app's id with the chat app, which visitors' tokens are asked with. */
  readonly VITE_CHAT_APP_ID?: string
  /** The operator's account in the chat app, which users can befriend, and that of the second brand. */
  readonly VITE_CHAT_ACCOUNT?: string
  readonly VITE_SECOND_BRAND_CHAT_ACCOUNT?: string
  /** The operator's official account there, which everybody can follow. */
  readonly VITE_OFFICIAL_ACCOUNT?: string
  /** What China visas cost with a Singapore passport and with others: "S$100/S$200". */
  readonly VITE_VISA_PRICES?: string
  /** Whose copyright it is, and since when: "2015-2025". */
  readonly VITE_COMPANY?: string
  readonly VITE_COPYRIGHT_YEARS?: string
}
