// @vitest-environment node
import { expect, it } from 'vitest'
import { createDemo } from '../createDemo.ts'

it.each(['resource/newyear-banner1.png', 'resource/newyear-activity-main.png', 'mid-autumn/main.png'])(
  'readers of all languages see %s, so there are no words in it',
  async (name) => {
    const drawn = await (await createDemo().fetch(`http://demo/images/${name}`)).text()
    // Checked first, because an error page has no text element either and would pass the second
    // check alone.
    expect(drawn).toContain('<svg')
    expect(drawn).not.toContain('<text')
  },
)
