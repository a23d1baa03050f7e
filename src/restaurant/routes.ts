import { definePage } from '@/kit/pages'

export const storefrontPage = definePage({ path: 'pages/restaurant/index', ownBar: true })
export const categoryStorefrontPage = definePage({ path: 'pages/restaurant/resIndex/index', ownBar: true })

export const reportReviewPage = definePage({ path: 'pages/restaurant/report', title: 'titles.reportReview' })
