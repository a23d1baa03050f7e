import { shallowReactive, shallowRef, watch } from 'vue'
import type { LoadState } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { getGoodsCategories, getGoodsOfCategory, type GoodsCategory, type MallGoods } from '../services'

/** A category of a shop, whose goods may not have been loaded yet. */
export interface GoodsSection {
  category: GoodsCategory
  goods: MallGoods[]
  /** `idle`: the goods have to be loaded, or loaded again. */
  state: LoadState
}

export type ShopGoods = ReturnType<typeof useShopGoods>

/** The goods of a shop. Those of the first category come at once, others when `load` is called for their section. */
export function useShopGoods(shopId: number | string) {
  const { data, state } = useLoaded(() => getGoodsCategories({ shopId: Number(shopId), locale: locale.value }), {
    after: 'sessionIfSoon',
  })
  const sections = shallowRef<GoodsSection[]>([])
  const loading = new Map<GoodsSection, Promise<void>>()

  /** Services don't always say in which category goods are. */
  function fill(section: GoodsSection, goods: MallGoods[] = []) {
    const { categoryId } = section.category
    section.goods = goods.map((one) => ({ ...one, categoryId: one.categoryId ?? categoryId }))
    section.state = 'done'
  }

  watch(data, (categories) => {
    sections.value = categories!.map((category, index) => {
      const known = sections.value.find((section) => section.category.categoryId === category.categoryId)
      const section = known ?? shallowReactive<GoodsSection>({ category, goods: [], state: 'idle' })
      section.category = category
      if (!index || category.content?.goodsList?.length) fill(section, category.content?.goodsList)
      return section
    })
  })
  usePage().onRefresh(() => {
    for (const section of sections.value.slice(1)) section.state = 'idle'
  })

  async function ask(section: GoodsSection) {
    section.state = 'loading'
    const reply = await getGoodsOfCategory({
      categoryType: 'other',
      shopId: Number(shopId),
      locale: locale.value,
      goodsCategoryId: section.category.categoryId,
    })
    if (reply.ok) fill(section, reply.data?.content?.goodsList)
    else section.state = 'failed'
  }

  /** Loads the goods of a section, unless they are there. */
  async function load(section: GoodsSection) {
    if (section.state === 'done') return
    if (!loading.has(section))
      loading.set(
        section,
        ask(section).finally(() => loading.delete(section)),
      )
    await loading.get(section)
  }

  return { sections, state, load }
}
