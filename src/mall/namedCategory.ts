import type { NamedPicture } from '@/home/services'
import type { GoodsCategory } from './services'

/** A category as strips of pictures show it. */
export const namedCategory = ({
  categoryName,
  categoryNameEn,
  image,
}: Omit<GoodsCategory, 'content'>): NamedPicture => ({
  name: categoryName,
  nameEn: categoryNameEn,
  image: image || 'resource/local/shop/defaultCategory.png',
})
