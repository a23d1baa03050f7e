/** Lower case without accents, so that "pho" fits "Phở". The length stays the same. */
const plain = (text: string) =>
  text
    .normalize('NFC')
    .replace(/./gu, (letter) =>
      letter === 'đ' || letter === 'Đ' ? 'd' : letter.normalize('NFD').charAt(0).toLowerCase(),
    )

/** Where the typed letters begin in a text, or -1. Latin letters have to begin a word. */
export function placeOf(typed: string, text: string) {
  const [letters, where] = [plain(typed.trim()), plain(text)]
  let place = letters ? where.indexOf(letters) : -1
  while (place > 0 && /\p{Script=Latin}/u.test(letters[0]!) && /[\p{Script=Latin}'’]/u.test(where[place - 1]!)) {
    place = where.indexOf(letters, place + 1)
  }
  return place
}

export const fits = (typed: string, ...texts: string[]) => texts.some((text) => placeOf(typed, text) >= 0)
