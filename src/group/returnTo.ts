import { back, pageBelow, replace, type Page } from '@/kit/pages'

/** Leads on to a page of the group. If the user came from there, that is the way back. */
export const returnTo = (page: Page) => (pageBelow.value?.path === page.path ? back() : replace(page))
