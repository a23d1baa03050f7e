const agent = navigator.userAgent

export const platform = () => (/iPhone|iPad|iPod/.test(agent) ? 'ios' : 'android')

/** The phone's model, system and language, as its browser names them. */
export function systemInfo() {
  const [, system = '', model = ''] = /\(([^;)]*;?[^;)]*);?\s*([^;)]*)/.exec(agent) ?? []
  return { model: model.trim() || platform(), system: system.trim(), language: navigator.language }
}
