import { computed } from 'vue'
import { onNews } from '@/app/news'
import { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { useSession } from '@/app/session'
import { drawPoster } from '@/app/share/drawPoster'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { inviteLanguage } from './folder'
import { invitePoster } from './invitePoster'
import { readStep } from './readStep'
import { getInvitedFriends, getInviteLink, getInvitePage } from './services'

interface OwnLink {
  link: string
  /** Empty if it couldn't be drawn. */
  poster: string
}

/** The page that invites friends: its texts, the friends who have joined, and the user's own link with its poster. */
export function useInvite() {
  const session = useSession()
  const page = useLoaded(() => getInvitePage(), { after: 'place' })
  const friends = useLoaded(() => getInvitedFriends({ userId: session.userId }), {
    after: ['signIn', 'place'],
    onReturn: true,
  })
  onNews(friends.load)

  const own = useLoaded(
    async (): Promise<Outcome<OwnLink>> => {
      const reply = await getInviteLink({ userId: session.userId })
      if (!reply.ok) return reply
      const { filePath, h5indexpage: link } = reply.data ?? {}
      if (!link) return { ok: false }
      const board = filePath && invitePoster(pictureAddress(filePath), usePlace().countryCode)
      return { ok: true, data: { link, poster: board ? await drawPoster(board).catch(() => '') : '' } }
    },
    { after: ['signIn', 'place'], isExtra: true },
  )

  /** Nothing where friends can't be invited yet. */
  const info = computed(() => page.data.value?.activity?.[inviteLanguage()])
  return {
    state: page.state,
    load: page.load,
    info,
    steps: computed(() => info.value?.processList?.map(readStep) ?? []),
    friends: computed(() => friends.data.value?.dataList ?? []),
    friendCount: computed(() => friends.data.value?.total ?? 0),
    friendsState: friends.state,
    loadFriends: friends.load,
    own: own.data,
    loadOwn: own.load,
  }
}
