import { back, pageBelow, replace, type Page } from '@/kit/pages'

/** Opens another page of the group in place of this one, or goes back if the user came from there. */
export const returnTo = (page: Page) => (pageBelow.value?.path === page.path ? back() : replace(page))
