import { expect, it, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { startApp } from '../../../tests/startApp'
import type { RestaurantReview } from '../services'

const review = (nickName: string, more: Partial<RestaurantReview>): RestaurantReview => ({
  avatarUrl: '',
  nickName,
  commentDate: '2026-12-30',
  commentScore: 5,
  ...more,
})

const reviews = [
  review('Scored only', {}),
  review('Said much', { commentText: `Best noodles ${'ever '.repeat(100)}` }),
  review('Without a score', { commentScore: 0, commentText: 'Closed' }),
  review('Showed it', { commPicList: ['noodles.png'] }),
]

async function showReviews() {
  const app = await startApp()
  const { default: ReviewsTab } = await import('./ReviewsTab.vue')
  app.show(defineComponent(() => () => h(ReviewsTab, { restaurantId: 101, reviews, state: 'done' })))
  await app.screen.findByText('Said much')
  return app
}

it('a review with a score and a text or picture can be reported', async () => {
  const { demo, screen, user } = await showReviews()
  const links = screen.getAllByRole('button', { name: 'Report' })
  const reviewers = links.map((link) => link.closest('article')?.querySelector('h3')?.textContent)
  expect(reviewers).toEqual(['Said much', 'Showed it'])
  await user.click(links[0]!)
  await user.click(await screen.findByRole('radio', { name: 'Political agitation' }))
  await user.click(screen.getByRole('button', { name: 'Submit' }))
  await vi.waitFor(() =>
    expect(demo.world.reports.feedback).toEqual([
      expect.objectContaining({
        feedback: expect.stringMatching(
          /^Political agitation\n.*101\n.*Said much\n.*2026-12-30\n.*Best noodles ever .{0,90}$/,
        ),
      }),
    ]),
  )
})

it("reviews can't be reported on iPhones", async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)')
  const { screen } = await showReviews()
  expect(screen.queryByText('Report')).toBeNull()
})
