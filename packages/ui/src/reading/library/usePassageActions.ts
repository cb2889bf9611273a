import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useAction } from '#kit/data/useAction.tsx'
import { type ReadingPassage, readingApi } from '#service/api/readingApi.ts'

export type PassageActions = ReturnType<typeof usePassageActions>

/** What can be done with a passage of the library; all of it shares the page's one message. */
export function usePassageActions(studentId: string | null) {
  const navigate = useNavigate()
  const action = useAction(studentId)
  const [pinned, setPinned] = useState<ReadonlySet<string>>(new Set())
  const [lastPin, setLastPin] = useState<string | null>(null)
  const [preview, setPreview] = useState<(ReadingPassage & { paragraphs: string[] }) | null>(null)

  function enter(id: string) {
    if (!studentId) return
    action.run(() => readingApi.createSession(studentId, id), {
      id: `enter ${id}`,
      onDone: ({ sessionId }) => navigate(`/reading/session/${encodeURIComponent(sessionId)}`),
    })
  }

  function pin(id: string) {
    if (!studentId || action.busy('pin')) return
    setLastPin(id)
    action.run(() => readingApi.pinToPlan(studentId, id), {
      id: 'pin',
      keepsNotice: true,
      done: (answer) => (answer?.duplicate ? '这篇已在学习计划里' : '已排入今日学习计划'),
      onDone: () => setPinned((before) => new Set(before).add(id)),
    })
  }

  return {
    notice: action.notice,
    enter,
    isEntering: (id: string) => action.busy(`enter ${id}`),
    pin,
    pinned,
    isPinning: (id: string) => action.busy('pin') && id === lastPin,
    preview,
    isPreviewLoading: action.busy('preview'),
    openPreview: (id: string) =>
      action.run(() => readingApi.passage(id), { id: 'preview', reads: true, keepsNotice: true, onDone: setPreview }),
    closePreview: () => setPreview(null),
  }
}
