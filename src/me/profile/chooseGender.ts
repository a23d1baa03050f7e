import { showActionSheet } from '@/kit/dialogs'
import { list, t } from '@/locale'

/** Answers the index of the gender in `my.sexs`, or nothing if the user keeps the old one. */
export const chooseGender = (chosen?: number) =>
  showActionSheet({ title: t('my.gender'), actions: [...list('my.sexs')], chosen })
