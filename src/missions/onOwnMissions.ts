import type { Reactions } from '../framework/AppFacade'
import type { TaskNotification } from './TaskNotification'

type TaskReactions = { readonly [Name in keyof typeof TaskNotification]?: () => void }

/** What somebody does on news of his own missions: those of all modules come by the same names. */
export function onOwnMissions(isOwn: (module: number) => boolean, reactions: TaskReactions): Reactions {
  const listen = (react: () => void) => (body: number | { readonly moduleType: number }) => {
    if (isOwn(typeof body === 'number' ? body : body.moduleType)) react()
  }
  return Object.fromEntries(Object.entries(reactions).map(([name, react]) => [name, listen(react)]))
}
