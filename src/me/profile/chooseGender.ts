import { showActionSheet } from '@/kit/dialogs'
import { list, t } from '@/locale'

/** Asks for one of the genders that a profile can name; nothing comes back from who keeps his. */
export const chooseGender = (chosen?: number) =>
  showActionSheet({ title: t('my.gender'), actions: [...list('my.sexs')], chosen })
