import { computed, nextTick } from 'vue'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { t } from '@/locale'
import { useSectionScroll } from '@/restaurant/menu/useSectionScroll'
import type { GoodsSection, ShopGoods } from './useShopGoods'

const isThere = (section?: GoodsSection) =>
  section !== undefined && (section.goods.length > 0 || section.state === 'done')

/**
 * Connects the categories of a shop with the bar above them. `current` is the one that the user has scrolled to, and
 * `choose` scrolls to another one, which is loaded for that.
 */
export function useCategoryJump({ sections, load }: ShopGoods, ...parts: Parameters<typeof useSectionScroll>) {
  const { scroller } = usePage()
  const { current, goTo } = useSectionScroll(...parts)
  let endJump = () => {}

  /** The signal says that the user has chosen another category, or has scrolled away. */
  function startJump() {
    endJump()
    const jump = new AbortController()
    const { signal } = jump
    endJump = () => jump.abort()
    for (const move of ['wheel', 'touchmove']) scroller()!.addEventListener(move, endJump, { passive: true, signal })
    return signal
  }

  async function choose(index: number) {
    const section = sections.value[index]!
    const jump = startJump()
    const { scrollTop } = scroller()!
    // The category above comes near, too. When it has its full height, this one has to be put in its place again.
    const near = sections.value.slice(Math.max(index - 1, 0), index + 1)
    const isComplete = near.every(isThere)
    const loaded = Promise.all(near.map(load))
    await nextTick()
    if (section.goods.length || section.state !== 'done') goTo(index)
    await loaded
    if (jump.aborted) return
    if (section.state === 'done' && !section.goods.length) {
      showToast(t('mallShop.emptyCategory'), { duration: 1200 })
      scroller()!.scrollTop = scrollTop
    } else if (!isComplete) goTo(index)
  }

  return {
    current,
    choose,
    /**
     * Between categories that haven't been loaded, only those beside a loaded one are shown. So a user who scrolls fast comes
     * to the next category, not past it.
     */
    isShown: (index: number) =>
      sections.value[index]!.state !== 'idle'
      || [index - 1, index, index + 1].some((near) => isThere(sections.value[near])),
    /** All categories have been loaded. */
    isComplete: computed(() => sections.value.every(isThere)),
  }
}
