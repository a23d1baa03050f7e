/*
 * Answers place searches, postcode lookups and a distance matrix from the known places. It keeps
 * no state and needs no user. Searches map each place to the shape the app expects, while the
 * matrix parses two lists of positions and turns each straight distance into a ride.
 */
import { Hono } from 'hono'
import type { AutocompletePlace, findPlaces, findPostcode, PostcodePlace } from '@/account/addresses/services'
import type { DistanceMatrix } from '@/orders/map/riderDistance'
import { answer } from '../../server/answer.ts'
import { queryOf } from '../../server/request.ts'
import { type KnownPlace, metresBetween, placesAtPostcode, placesWith } from '../../world/places.ts'

/** How many places a search finds at most. */
const LIMIT = 20

const suggestionOf = ({ postalCode, words, ...place }: KnownPlace): AutocompletePlace => place

function postcodeOf({ postalCode, buildingName, desc, latitude, longitude }: KnownPlace): PostcodePlace {
  // "18 Sago Street" gives the number "18" and, from the fourth character on, the street "Sago
  // Street". A text without a space is all number, and the street stays empty.
  const [streetNumber = ''] = desc.split(' ')
  return {
    postalCode,
    buildingName,
    streetNumber,
    streetName: desc.slice(streetNumber.length + 1),
    shortF: desc,
    latitude,
    longitude,
    buildingType: buildingName.startsWith('Blk') ? 'HDB' : 'No',
  }
}

const positionsIn = (text = '') =>
  text.split('|').map((position) => {
    // "1.28,103.84|1.3,103.8" gives two positions. A missing text becomes one position without a
    // longitude, which is NaN.
    const [latitude = NaN, longitude = NaN] = position.split(',').map(Number)
    return { latitude, longitude }
  })

/** The way through the streets, and how long a scooter takes for it. */
function ride(straight: number) {
  // 1000 metres in a straight line become 1300 on the road, shown as "1.3 km", and 1 + 5 = 6
  // minutes, with a value of 360 seconds. No distance at all still takes one minute.
  const metres = Math.round(straight * 1.3)
  const minutes = 1 + Math.floor(metres / 250)
  return {
    distance: { text: `${(metres / 1000).toFixed(1)} km`, value: metres },
    duration: { text: `${minutes} ${minutes === 1 ? 'min' : 'mins'}`, value: minutes * 60 },
  }
}

/** Places by name, by postcode, and the distances between them. */
export const placeServices = new Hono()
  .get('/divudodu/wxapi/v2/address/autocomplete', (c) => {
    const { input = '', country = '' } = queryOf<typeof findPlaces>(c)
    return answer<typeof findPlaces>(c, placesWith(input, country).slice(0, LIMIT).map(suggestionOf))
  })
  .get('/divudodu/wxapi/order/address/by/postcode', (c) => {
    const { postcode = '' } = queryOf<typeof findPostcode>(c)
    return answer<typeof findPostcode>(c, placesAtPostcode(postcode.trim()).map(postcodeOf))
  })
  .get('/maps/maps/api/distancematrix/json', (c) => {
    const [origins, destinations] = [c.req.query('origins'), c.req.query('destinations')].map(positionsIn)
    // One row for each origin, with one distance for each destination. A single NaN among them
    // turns the whole answer into an invalid request.
    const ways = origins!.map((from) => destinations!.map((to) => metresBetween(from, to)))
    return c.json<DistanceMatrix>(
      ways.flat().some(Number.isNaN)
        ? { rows: [], status: 'INVALID_REQUEST' }
        : { rows: ways.map((metres) => ({ elements: metres.map(ride) })), status: 'OK' },
    )
  })
