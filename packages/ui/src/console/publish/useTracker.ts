import { useEffect, useEffectEvent, useState } from 'react'
import { useLatest } from '#kit/data/latest.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { type PublishTask, readTask, type TaskKind } from './protocol.ts'

interface Listeners {
  onRead?: (task: PublishTask | null) => void
  onEnd: () => void
  /** Given for the kinds whose task dies with the service; the others read on through a failure. */
  onLost?: () => void
}

/** A log only grows, so its length and last line tell whether it has changed. */
const gistOf = (task: PublishTask | null) =>
  task && JSON.stringify({ ...task, log: [task.log.length, task.log.at(-1)] })

/** Follows the service's task of one kind: from `follow`, or from the start when it is found running. */
export function useTracker(kind: TaskKind, { onRead, onEnd, onLost }: Listeners) {
  const [task, setTask] = useState<PublishTask | null>(null)
  const [isFollowing, setFollowing] = useState(false)
  const latest = useLatest()

  async function look() {
    const isLatest = latest()
    const found = await readTask(kind).catch(() => undefined)
    if (!isLatest()) return
    if (found === undefined) return lose()
    setTask((last) => (gistOf(last) === gistOf(found) ? last : found))
    onRead?.(found)
    if (!found || found.running || !(found.done || found.failed)) return
    setFollowing(false)
    onEnd()
  }

  function lose() {
    if (!onLost) return
    setFollowing(false)
    setTask((last) => (last?.running ? { ...last, running: false, done: false, failed: true } : last))
    onLost()
  }

  function follow() {
    setFollowing(true)
    void look()
  }

  async function followIfRunning() {
    const isLatest = latest()
    const found = await readTask(kind).catch(() => null)
    const isRunning = Boolean(found?.running) && isLatest()
    if (isRunning) follow()
    return isRunning
  }
  const onOpen = useEffectEvent(followIfRunning)
  useEffect(() => void onOpen(), [])
  usePoll(look, isFollowing ? 3000 : null)

  return { task, follow, followIfRunning }
}
