const agent = navigator.userAgent

export const platform = () => (/iPhone|iPad|iPod/.test(agent) ? 'ios' : 'android')

/** The phone in the words of its browser: model, system and language. */
export function systemInfo() {
  const [, system = '', model = ''] = /\(([^;)]*;?[^;)]*);?\s*([^;)]*)/.exec(agent) ?? []
  return { model: model.trim() || platform(), system: system.trim(), language: navigator.language }
}
