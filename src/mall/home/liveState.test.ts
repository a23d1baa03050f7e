import { expect, test } from 'vitest'
import { liveStateOf } from './liveState'

const [liveStartTime, liveEndTime] = ['2025-03-05 20:00:00', '2025-03-05 21:00:00']

test.each([
  ['two hours before', '2025-03-05T18:00+08:00', { phase: 'upcoming', seconds: undefined }],
  ['a second later', '2025-03-05T18:00:01+08:00', { phase: 'upcoming', seconds: 7199 }],
  ['in the last second', '2025-03-05T19:59:59.200+08:00', { phase: 'upcoming', seconds: 1 }],
  ['when it begins', '2025-03-05T20:00+08:00', { phase: 'live' }],
  ['after its end', '2025-03-05T21:00:01+08:00', { phase: 'over' }],
])('a live room in Singapore, %s', (_, now, state) => {
  expect(liveStateOf({ liveStartTime, liveEndTime, roomStatus: 101 }, new Date(now), 'SG')).toEqual(state)
})

test.each([
  ['without times', {}],
  ['without its end', { liveStartTime }],
  ['with a time that makes no sense', { liveStartTime: 'tonight', liveEndTime }],
])('the services say whether a room is open %s', (_, times) => {
  const stateFor = (roomStatus: number) => liveStateOf({ ...times, roomStatus }, new Date('2025-03-06')).phase
  expect([101, 102, 103, 0].map(stateFor)).toEqual(['live', 'upcoming', 'over', undefined])
})
