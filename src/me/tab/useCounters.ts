import { computed } from 'vue'
import { billed } from '@/app/money'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { myFlashItemsPage } from '@/campaigns/routes'
import { useLoaded } from '@/components/list/useLoaded'
import { locale, t } from '@/locale'
import { getBoughtItems } from '@/restaurant/flashSale/services'
import { redPacketsPage, voucherOrdersPage, walletPage } from '@/wallet/routes'
import { useFreshWallet } from '@/wallet/useFreshWallet'
import { getVoucherCount } from '@/wallet/vouchers/services'

const onReturn = { onReturn: true } as const

/** The user's red packets, balance, vouchers and flash sale items. */
export function useCounters() {
  const session = useSession()
  const place = usePlace()

  const { wallet, state, load } = useFreshWallet(onReturn)
  // A membership, for instance, begins with coupons, and they end with it.
  onNews(load)
  const packets = computed(
    () =>
      wallet.redPackets && (wallet.redPackets.filter(({ status }) => status === 'A').length || t('wallet.noAvailable')),
  )
  const balance = computed(() => (wallet.balance === undefined ? undefined : billed(wallet.balance, wallet.currency)))

  const vouchers = useLoaded(() => getVoucherCount({ userId: session.userId, locale: locale.value }), onReturn)
  const flashItems = useLoaded(
    async () =>
      mapReply(await getBoughtItems({ userId: session.userId }), (items) =>
        items
          .filter(({ status }) => status === 1)
          .reduce((count, { dishCount, usedCount }) => count + dishCount - usedCount, 0),
      ),
    onReturn,
  )

  return computed(() => [
    { name: t('my.coupon'), page: redPacketsPage, value: packets.value, state: state.value },
    { name: t('my.wallet'), page: walletPage, value: balance.value, state: state.value },
    { name: t('my.vouchers'), page: voucherOrdersPage, value: vouchers.data.value, state: vouchers.state.value },
    ...(place.countryCode === 'SG'
      ? [
          {
            name: t('my.seckill'),
            page: myFlashItemsPage,
            value: flashItems.data.value,
            state: flashItems.state.value,
          },
        ]
      : []),
  ])
}
