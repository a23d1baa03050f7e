import type { InviteStep, SentStep } from './services'

/** Reads a step of the operator's. The names of its fields may end with a colon. */
export function readStep(sent: SentStep): InviteStep {
  const step: Partial<InviteStep> = Object.fromEntries(
    Object.entries(sent).map(([name, value]) => [name.replace(/:$/, ''), value]),
  )
  return { title: '', process: [], images: [], ...step }
}
