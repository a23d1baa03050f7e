import { ref, watch } from 'vue'
import { usePlace } from '@/app/place'
import { pictureAddress } from '@/app/services/hostConfig'
import { FIRST_LOGIN, useSession } from '@/app/session'
import { readStored } from '@/kit/device/storage'
import { open, usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { newcomerRedPacketsPage } from '@/wallet/routes'
import { homePage } from '../routes'
import { loadPicture } from './loadPicture'
import { claimRedPackets } from './redPackets'

/** Links of the campaign for new users open home with this scene. */
const CAMPAIGN = 'a_1'

/** Visitors are invited to sign in once per run of the app. */
let wasInvited = false

/** Whether a gift was shown in this run of the app. */
const hadGift = ref(false)

const pictureOf = (name: string) => loadPicture(pictureAddress(`resource/${name}.png`))

/** The pictures of gifts for new users and visitors. Each is set once it has loaded. */
export function useWelcomeGifts() {
  const session = useSession()
  const place = usePlace()
  const {
    query: { scene },
    shown,
  } = usePage(homePage)
  const firstLoginPicture = ref<string>()
  const newUserPicture = ref<string>()

  async function getRedPackets() {
    const packets = await claimRedPackets()
    if (scene === CAMPAIGN && packets.length && shown.value) void open(newcomerRedPacketsPage, { scene }, packets)
  }

  async function welcomeUser() {
    void getRedPackets()
    if (!readStored(FIRST_LOGIN, Boolean)) return
    const language = locale.value === 'zh-CN' ? 'zh_CN' : 'en'
    firstLoginPicture.value = await pictureOf(`newuser/${place.countryCode}/${language}`)
  }

  async function inviteVisitor() {
    if (wasInvited) return
    wasInvited = true
    newUserPicture.value = await pictureOf(`users/newUserWindow20220425${locale.value === 'en' ? '-en' : ''}`)
  }

  watch([firstLoginPicture, newUserPicture], (pictures) => {
    if (pictures.some(Boolean)) hadGift.value = true
  })

  function loadGift() {
    if (session.isSignedIn) void welcomeUser()
    else if (session.isVisitor) void inviteVisitor()
  }

  return { firstLoginPicture, newUserPicture, hadGift, loadGift }
}
