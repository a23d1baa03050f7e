/** The envelope of every answer. */
interface Reply<Data> {
  code: string | number
  data: Data
  message: string
}

export const ok = <Data>(data: Data): Reply<Data> => ({ code: '1', data, message: '' })

/**
 * The code is '0' unless a caller gives another; the data is always null.
 */
export const refused = (message: string, code: string | number = '0'): Reply<null> => ({ code, data: null, message })
