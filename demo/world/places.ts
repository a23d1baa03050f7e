import type { AutocompletePlace } from '@/account/addresses/services'
import type { AddressInfo } from '@/app/place'
import type { Position } from '@/kit/device/position'
import { findCountry } from '../../src/app/place/countries.ts'
import { plain } from '../server/language.ts'

export interface KnownPlace extends AutocompletePlace {
  postalCode: string
  /** The words that find it. */
  words: string
}

type Somewhere = Partial<Position>

type Row = [
  buildingName: string,
  street: string,
  postalCode: string,
  latitude: number,
  longitude: number,
  otherNames?: string,
]

const cities: [city: string, cityCode: string, countryCode: string, Row[]][] = [
  [
    'Singapore',
    'SIN',
    'SG',
    [
      ['', '18 Sago Street', '059017', 1.2821, 103.8441, '硕莪街'],
      ['', '5 Trengganu Street', '058457', 1.2827, 103.844, '丁加奴街'],
      ['Blk 335', '335 Smith Street', '050335', 1.2824, 103.8431, 'Chinatown 史密斯街 牛车水'],
      ['Paper Lantern Hotel', '21 Mosque Street', '059504', 1.2844, 103.8447, '纸灯笼酒店 摩士街'],
      ['Three Herons Hostel', '63 Pagoda Street', '059222', 1.2838, 103.8446, '宝塔街'],
      ['Copper Kettle Centre', '133 New Bridge Road', '059413', 1.285, 103.8447, '铜壶中心 新桥路'],
      ['Blk 1C', '1C Cantonment Road', '085301', 1.2768, 103.8413, '广东民路'],
      ['Blue Tile House', '27 Craig Road', '089675', 1.278, 103.8421, '克力路'],
      ['Granite Tower', '20 Raffles Place', '048620', 1.2842, 103.8515, '花岗岩大厦 莱佛士坊'],
      ['Harbour Slate Building', '68 Shenton Way', '068805', 1.2775, 103.8488, '珊顿道'],
      ['Sandbar Suites', '8 Marina Boulevard', '018981', 1.2795, 103.854, 'Marina Bay 滨海林荫道'],
      ['Nutmeg Mall', '238 Orchard Road', '238851', 1.3021, 103.8372, '豆蔻广场 乌节路'],
      ['Cicada Tower', '150 Orchard Road', '238841', 1.3008, 103.8412, '蝉声大厦 乌节路'],
      ['', '360 Orchard Road', '238869', 1.3057, 103.8307, '乌节路'],
      ['Starling Hotel', '25 Scotts Road', '228220', 1.3085, 103.833, '椋鸟酒店 史各士路'],
      ['', '71 Killiney Road', '239525', 1.2985, 103.8393, '基里尼路'],
      ['Sunbird Court', '400 River Valley Road', '248294', 1.2945, 103.8335, '太阳鸟苑 里峇峇利路'],
      ['Old Ferry Suites', '30 Merchant Road', '058282', 1.2885, 103.8462, 'Clarke Quay 商人路'],
      ['', '91 Waterloo Street', '187961', 1.3001, 103.8519, '滑铁卢街'],
      ['Drum Gate Centre', '200 Victoria Street', '188021', 1.2996, 103.8555, 'Bugis 鼓门中心 维多利亚街 武吉士'],
      ['Saffron Hostel', '46 Arab Street', '199744', 1.3014, 103.8588, 'Kampong Glam 阿拉伯街'],
      ['', '301 Beach Road', '199584', 1.3008, 103.861, '美芝路'],
      ['', '148 Serangoon Road', '218045', 1.3078, 103.8527, 'Little India 实龙岗路 小印度'],
      ['', '208 Jalan Besar', '208894', 1.3098, 103.8573, '惹兰勿刹'],
      ['', '340 Balestier Road', '329774', 1.3252, 103.8512, '马里士他路'],
      ['Quiet Garden Hospital', '38 Irrawaddy Road', '329563', 1.3218, 103.8443, 'Novena 静园医院 诺维娜'],
      ['Blk 109', '109 Lorong 1 Toa Payoh', '310109', 1.3405, 103.8455, '大巴窑'],
      ['Blk 150', '150 Bishan Street 11', '570150', 1.3448, 103.8548, '碧山'],
      ['Blk 712', '712 Ang Mo Kio Avenue 6', '560712', 1.3712, 103.8475, '宏茂桥'],
      ['', '215 Upper Thomson Road', '574349', 1.354, 103.8327, '汤申路上段'],
      ['Blk 262', '262 Serangoon Central Drive', '550262', 1.3518, 103.8722, '实龙岗'],
      ['Blk 682', '682 Hougang Avenue 8', '530682', 1.3725, 103.8868, '后港'],
      ['Blk 255', '255 Compassvale Road', '540255', 1.388, 103.8962, '盛港'],
      ['Blk 168A', '168A Punggol Field', '821168', 1.3985, 103.9085, '榜鹅'],
      ['Quarter Past Offices', '60 Paya Lebar Road', '409051', 1.3182, 103.8927, '巴耶利峇路'],
      ['', '639 Geylang Road', '389572', 1.3138, 103.8842, '芽笼路'],
      ['', '112 Joo Chiat Road', '427401', 1.3135, 103.9003, '如切路'],
      ['Mango Grove Residences', '88 East Coast Road', '428782', 1.3054, 103.9046, 'Katong 芒果园 东海岸路 加东'],
      ['Blk 59', '59 Marine Terrace', '440059', 1.3045, 103.9152, '马林台'],
      ['Blk 216', '216 Bedok North Street 1', '460216', 1.327, 103.933, '勿洛'],
      ['Tin Whistle Mall', '4 Tampines Central 5', '529510', 1.353, 103.945, '淡滨尼'],
      ['Blk 443', '443 Pasir Ris Drive 6', '510443', 1.3695, 103.9575, '巴西立'],
      ['Casuarina Bay Hotel', '1 Changi Village Road', '509896', 1.3893, 103.9873, 'Changi Airport 樟宜村'],
      ['Blk 170', '170 Stirling Road', '140170', 1.2915, 103.803, 'Queenstown 女皇镇'],
      ['', '57 Eng Hoon Street', '169775', 1.2843, 103.8333, 'Tiong Bahru 永云街 中峇鲁'],
      ['Long Pier Mall', '1 HarbourFront Walk', '098585', 1.2643, 103.822, '港湾'],
      ['Green Turtle Resort', '14 Siloso Road', '098970', 1.256, 103.812, 'Sentosa 圣淘沙'],
      ['', '32 Holland Avenue', '278990', 1.311, 103.7955, 'Holland Village 荷兰村'],
      ['Loom and Shuttle Offices', '71 North Buona Vista Road', '138588', 1.3065, 103.7905, '波那维斯达'],
      ['Kent Hill Student Hall', '12 Kent Ridge Drive', '119243', 1.2935, 103.778, '肯特岗 学生宿舍'],
      ['Blk 441', '441 Clementi Avenue 3', '120441', 1.3133, 103.7645, '金文泰'],
      ['Tall Bamboo Condominium', '170 Upper Bukit Timah Road', '588179', 1.3425, 103.776, '高竹苑 武吉知马路上段'],
      ['Second Gate Mall', '50 Jurong Gateway Road', '608549', 1.3335, 103.743, 'Jurong East 裕廊东'],
      ['Blk 662', '662 Jurong West Street 64', '640662', 1.3405, 103.7025, '裕廊西'],
      ['South Point Dormitory', '80 Tuas South Avenue 1', '637262', 1.301, 103.6335, '大士'],
      ['Blk 412', '412 Choa Chu Kang Avenue 4', '680412', 1.3845, 103.744, '蔡厝港'],
      ['Blk 257', '257 Bukit Panjang Ring Road', '671257', 1.379, 103.7705, '武吉班让'],
      ['Blk 3', '3 Woodlands Centre Road', '731003', 1.4432, 103.769, '兀兰'],
      ['Blk 306', '306 Woodlands Street 31', '730306', 1.431, 103.7745, '兀兰'],
      ['Blk 747', '747 Yishun Street 72', '760747', 1.4275, 103.8335, '义顺'],
      ['Blk 353', '353 Sembawang Drive', '750353', 1.449, 103.82, '三巴旺'],
    ],
  ],
  [
    'Kuala Lumpur',
    'KUL',
    'MY',
    [
      ['', '37 Jalan Alor', '50200', 3.1458, 101.7085, '亚罗街'],
      ['Old Tamarind Hotel', '90 Jalan Alor', '50200', 3.1467, 101.7075, '罗望子酒店 亚罗街'],
      ['Silver Drongo Mall', '168 Jalan Bukit Bintang', '55100', 3.1466, 101.711, '武吉免登路'],
      ['Tin Road Hotel', '60 Jalan Sultan Ismail', '50250', 3.152, 101.708, '苏丹依斯迈路'],
      ['Red Shutter Hostel', '84 Jalan Petaling', '50000', 3.144, 101.6975, '茨厂街'],
      ['', '15 Jalan Tun H S Lee', '50000', 3.1478, 101.6965, '李孝式路'],
      ['Clear Spring Hospital', '282 Jalan Ampang', '50450', 3.16, 101.728, '安邦路'],
      ['', '19 Jalan Telawi 3', '59100', 3.1312, 101.6712, '孟沙'],
      ['Hornbill Heights', '28 Jalan Kiara', '50480', 3.169, 101.652, '犀鸟岭 满家乐'],
      ['', '301 Jalan Raja Laut', '50350', 3.156, 101.695],
      ['', '76 Jalan Cerdas', '56100', 3.1065, 101.7345, '蕉赖'],
    ],
  ],
  [
    'Petaling Jaya',
    'PJ',
    'MY',
    [
      ['', '41 Jalan SS 2/24', '47300', 3.118, 101.622, '八打灵再也'],
      ['Rubber Seed Offices', '12 Jalan Gasing', '46000', 3.1, 101.6505],
      ['Weaver Bird Mall', '3 Jalan SS 21/37', '47400', 3.135, 101.623, '白沙罗'],
      ['Fern Valley Condominium', '8 Jalan PJU 7/3', '47810', 3.158, 101.612],
      ['', '22 Jalan Othman', '46000', 3.0845, 101.648],
    ],
  ],
  [
    'Johor Bahru',
    'JHB',
    'MY',
    [
      ['Causeway Lights Mall', '106 Jalan Wong Ah Fook', '80000', 1.461, 103.764, '黄亚福街 新山'],
      ['', '13 Jalan Tan Hiok Nee', '80000', 1.4572, 103.7645, '陈旭年街 新山'],
      ['Straits Breeze Hotel', '18 Jalan Harimau', '80250', 1.479, 103.7655, '新山'],
      ['', '30 Jalan Sutera Tanjung 8/4', '81300', 1.516, 103.67],
      ['Pitcher Plant Residences', '1 Jalan Austin Heights 3', '81100', 1.563, 103.78],
      ['', '55 Jalan Molek 1/5', '81100', 1.528, 103.788],
    ],
  ],
  [
    'Shanghai',
    'SHA',
    'CN',
    [
      ['玉兰广场', '南京西路1038号', '200041', 31.229, 121.459, 'Magnolia Plaza 1038 Nanjing West Road'],
      ['梧桐公寓', '淮海中路1285号', '200031', 31.215, 121.453, 'Plane Tree Apartments 1285 Huaihai Middle Road'],
      ['', '福州路377号', '200001', 31.2335, 121.4815, '377 Fuzhou Road'],
      ['江风大厦', '世纪大道826号', '200120', 31.229, 121.523, 'River Wind Tower 826 Century Avenue'],
      ['白鹭酒店', '四川北路1666号', '200080', 31.256, 121.482, 'White Egret Hotel 1666 Sichuan North Road'],
    ],
  ],
  [
    'Guangzhou',
    'CAN',
    'CN',
    [
      ['', '北京路238号', '510030', 23.125, 113.269, '238 Beijing Road'],
      ['木棉大厦', '天河路365号', '510620', 23.133, 113.323, 'Kapok Tower 365 Tianhe Road'],
      ['荔湾客栈', '第十甫路84号', '510140', 23.116, 113.243, 'Lychee Bay Inn 84 Dishifu Road'],
      ['', '沿江西路145号', '510120', 23.1125, 113.2575, '145 Yanjiang West Road'],
    ],
  ],
  [
    'Ho Chi Minh City',
    'SGN',
    'VN',
    [
      ['', '42 Nguyễn Huệ', '700000', 10.774, 106.7035, '阮惠街'],
      ['Khách sạn Hoa Sứ', '135 Lê Lợi', '700000', 10.7725, 106.6985, '黎利街'],
      ['', '187 Bùi Viện', '700000', 10.7673, 106.6937],
      ['Chung cư Sông Xanh', '61 Xuân Thủy', '713385', 10.8035, 106.7325],
      ['', '694 Nguyễn Trãi', '748000', 10.7535, 106.662, '阮廌街'],
      ['Bệnh viện Sen Trắng', '20 Võ Văn Tần', '722000', 10.7775, 106.6925],
    ],
  ],
  [
    'Hanoi',
    'HAN',
    'VN',
    [
      ['', '74 Hàng Bông', '100000', 21.03, 105.8465],
      ['Khách sạn Cầu Gỗ', '9 Hàng Gai', '100000', 21.032, 105.8505],
      ['Tòa nhà Chim Én', '44 Lý Thường Kiệt', '100000', 21.0245, 105.85],
      ['', '295 Kim Mã', '118000', 21.0308, 105.8195],
      ['Hồ Tây Vườn Sen', '51 Xuân Diệu', '124000', 21.0625, 105.83],
    ],
  ],
  [
    'Phnom Penh',
    'PNH',
    'KH',
    [
      ['', '83 Street 240', '120207', 11.5605, 104.929, '金边'],
      ['Palm Sugar Hotel', '313 Sisowath Quay', '120206', 11.569, 104.9315, '西索瓦码头'],
      ['Silk Reel Tower', '148 Norodom Boulevard', '120102', 11.552, 104.9275, '诺罗敦大道'],
      ['', '12 Street 63', '120102', 11.551, 104.9225],
      ['Lotus Stem Mall', '245 Monivong Boulevard', '120211', 11.565, 104.9185, '莫尼旺大道'],
    ],
  ],
  [
    'Yangon',
    'RGN',
    'MM',
    [
      ['', '47 19th Street', '11131', 16.7755, 96.149, '仰光唐人街'],
      ['Teak Leaf Hotel', '223 Pansodan Street', '11182', 16.774, 96.1605],
      ['Thanaka Centre', '380 Bogyoke Aung San Road', '11141', 16.7805, 96.1545],
      ['', '18 Inya Road', '11041', 16.813, 96.14],
      ['Golden Oriole Condominium', '65 Pyay Road', '11201', 16.806, 96.137],
    ],
  ],
  [
    'Jakarta',
    'JKT',
    'ID',
    [
      ['', 'Jalan Sabang 21', '10340', -6.187, 106.8245, '雅加达'],
      ['Menara Kenari', 'Jalan M. H. Thamrin 51', '10310', -6.1905, 106.823],
      ['Wisma Cempaka', 'Jalan Jenderal Sudirman 86', '12190', -6.22, 106.813],
      ['', 'Jalan Kemang Raya 30', '12730', -6.26, 106.814],
      ['Hotel Pintu Merah', 'Jalan Gajah Mada 112', '11130', -6.156, 106.818],
      ['', 'Jalan Pancoran 43', '11120', -6.143, 106.813, '雅加达唐人街'],
    ],
  ],
]

function countryName(countryCode: string) {
  const { en, searchName = en } = findCountry(countryCode)!
  return searchName
}

/** The known places in all cities. */
export const places: readonly KnownPlace[] = cities.flatMap(([city, cityCode, countryCode, rows]) =>
  rows.map(([buildingName, street, postalCode, latitude, longitude, otherNames]) => {
    const address = `${street}, ${city} ${postalCode}`
    return {
      buildingName,
      address,
      desc: street,
      latitude,
      longitude,
      city,
      cityCode,
      country: countryName(countryCode),
      countryCode,
      postalCode,
      words: plain([buildingName, address, otherNames].join('|')).replace(/\s/g, ''),
    }
  }),
)

const singapore = places.filter(({ countryCode }) => countryCode === 'SG')
const sectorOf = (postalCode: string) => Number(postalCode.slice(0, 2))

/**
 * The places with a postal code of Singapore. Its first two digits name a part of the city, so that a code that isn't known
 * is a place in the known street that is nearest by these digits.
 */
export function placesAtPostcode(postalCode: string): KnownPlace[] {
  const known = singapore.filter((place) => place.postalCode === postalCode)
  const sector = sectorOf(postalCode)
  if (known.length || !/^\d{6}$/.test(postalCode) || sector < 1 || sector > 82) return known
  const distanceTo = (place: KnownPlace) => Math.abs(sectorOf(place.postalCode) - sector)
  const neighbour = singapore.reduce((best, place) => (distanceTo(place) < distanceTo(best) ? place : best))
  const street = neighbour.desc.replace(/^\d+\w? /, '')
  return [
    { ...neighbour, postalCode, buildingName: '', desc: street, address: `${street}, ${neighbour.city} ${postalCode}` },
  ]
}

/** The places in a country that have all words of a text, in any order, with or without blanks. */
export function placesWith(text: string, country: string) {
  if (country === 'Singapore' && /^\s*\d{6}\s*$/.test(text)) return placesAtPostcode(text.trim())
  const words = plain(text).match(/\p{L}+|\d+/gu)
  if (!words) return []
  // Numbers match from their first digit: 18 doesn't find 218.
  const patterns = words.map((word) => new RegExp(/\d/.test(word) ? `(?<!\\d)${word}` : word))
  return places.filter((place) => place.country === country && patterns.every((pattern) => pattern.test(place.words)))
}

/** The distance, or `NaN` where one of the two has no position. */
export function metresBetween(from: Somewhere, to: Somewhere) {
  const degree = 111_195
  const [latitude, longitude] = [Number(from.latitude), Number(from.longitude)]
  const north = (Number(to.latitude) - latitude) * degree
  const east = (Number(to.longitude) - longitude) * degree * Math.cos((latitude * Math.PI) / 180)
  return Math.hypot(north, east)
}

/** The items within a distance, the nearest first. */
export const nearby = <Item extends Somewhere>(items: readonly Item[], here: Somewhere, metres: number) =>
  items
    .filter((item) => metresBetween(here, item) <= metres)
    .sort((one, other) => metresBetween(here, one) - metresBetween(here, other))

/** The position that the app sends for phones that don't know theirs. */
const CHINATOWN = { latitude: 1.283702, longitude: 103.84365 }

/**
 * The position that counts for a phone. Phones far from all known places count as being in Singapore, and phones whose user
 * looks at another city as being there.
 */
export function countedAt(phone: Position, { countryCode = '', city = '' } = {}): Position {
  const there = places.filter((place) => place.countryCode === countryCode && place.city === city)
  const isNear = nearby(there.length ? there : places, phone, 50_000).length > 0
  return isNear ? phone : (there[0] ?? CHINATOWN)
}

/** The place at a street and number. */
export function placeAt(street: string) {
  const place = places.find(({ desc }) => desc === street)
  if (!place) throw new RangeError(`No known place: ${street}`)
  return place
}

/** A place as an address. */
export const addressOf = (place: KnownPlace): AddressInfo => {
  const { buildingName, address, latitude, longitude, city, cityCode, country, countryCode } = place
  return { buildingName, addressDetail: address, latitude, longitude, city, cityCode, country, countryCode }
}
