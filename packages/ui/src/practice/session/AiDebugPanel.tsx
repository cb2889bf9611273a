import { useEffect, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { practiceApi } from '#service/api/practiceApi.ts'
import { type ApiTrafficRecord, clearApiTraffic, subscribeApiTraffic } from '#service/trafficLog.ts'
import styles from './AiDebugPanel.module.css'
import { type LogLine, practiceTraffic, questionIdOf, requestLines, responseLines } from './requestLog.ts'

/** As many as the log itself holds. */
const KEPT = 60
const SHOWN = 12

const SIDES = {
  requests: { caption: '📤 发给 AI 的请求 ', title: '📤 发给 AI 的请求(全量)', empty: '暂无提问' },
  responses: { caption: '📥 AI 的原始回复 ', title: '📥 AI 的原始回复(全量)', empty: '暂无回答' },
}
type Side = keyof typeof SIDES

/** For operators who watch a practice: what goes to the AI, and what comes back. */
export function AiDebugPanel({ studentId, topic }: { studentId: string; topic: string }) {
  const { requests, responses } = useTraffic()
  const prompts = usePrompts(studentId, responses)
  const [zoomed, setZoomed] = useState<Side | null>(null)
  const lines: Record<Side, LogLine[]> = {
    requests: requestLines(requests, responses, prompts, topic),
    responses: responseLines(responses),
  }
  return (
    <Card
      title="🔧 AI 对话调试"
      actions={
        <Button small onClick={clearApiTraffic}>
          清空
        </Button>
      }
    >
      <div className={styles.sides}>
        {(['requests', 'responses'] as const).map((side) => (
          <section key={side} className={styles.side}>
            <h3>
              {SIDES[side].caption}
              <span className="small">(双击放大/还原)</span>
            </h3>
            {/* biome-ignore lint/a11y/noStaticElementInteractions: a tool for operators at a mouse */}
            <div
              className={boxClass(side)}
              title="双击放大/还原"
              onDoubleClick={() => setZoomed(zoomed === side ? null : side)}
            >
              <Lines lines={lines[side].slice(-SHOWN)} empty={SIDES[side].empty} />
            </div>
          </section>
        ))}
      </div>
      {zoomed && (
        <Modal label={SIDES[zoomed].title} width={1080} onMask={() => setZoomed(null)} onEscape={() => setZoomed(null)}>
          <header className="row spread">
            <h2>{SIDES[zoomed].title}</h2>
            <Button small onClick={() => setZoomed(null)}>
              ✕ 关闭
            </Button>
          </header>
          {/* biome-ignore lint/a11y/noStaticElementInteractions: as above */}
          <div className={boxClass(zoomed)} title="双击内容区还原" onDoubleClick={() => setZoomed(null)}>
            <Lines lines={lines[zoomed]} empty={SIDES[zoomed].empty} />
          </div>
        </Modal>
      )}
    </Card>
  )
}

/** Replies hold questions, which stay in the program. */
const boxClass = (side: Side) => (side === 'responses' ? withNoCopy(styles.box) : styles.box)

function Lines({ lines, empty }: { lines: LogLine[]; empty: string }) {
  if (!lines.length) return <p className="small">{empty}</p>
  return lines.map(({ seq, at, tag, text }) => (
    <article key={seq}>
      <p className="small">
        {at} · {tag}
      </p>
      {text && <pre>{text}</pre>}
    </article>
  ))
}

/** The practice's own records; kept here, since the log is soon full of others. */
function useTraffic() {
  const [kept, setKept] = useState<ApiTrafficRecord[]>([])
  useEffect(
    () =>
      subscribeApiTraffic((records) => {
        if (!records.length) return setKept([])
        const { requests, responses } = practiceTraffic(records)
        setKept((last) => {
          const known = last.at(-1)?.seq ?? 0
          const fresh = [...requests, ...responses].filter(({ seq }) => seq > known)
          return fresh.length ? [...last, ...fresh].sort((a, b) => a.seq - b.seq).slice(-KEPT) : last
        })
      }),
    [],
  )
  return practiceTraffic(kept)
}

/** What the AI was told for each question, by the number of the response that brought it. */
function usePrompts(studentId: string, responses: ApiTrafficRecord[]) {
  const [prompts, setPrompts] = useState<Record<number, string>>({})
  const asked = useRef(new Set<number>())
  useEffect(() => {
    for (const response of responses) {
      const questionId = questionIdOf(response)
      if (!questionId || asked.current.has(response.seq)) continue
      asked.current.add(response.seq)
      practiceApi.promptUsed(studentId, questionId).then(
        ({ promptUsed }) => promptUsed && setPrompts((known) => ({ ...known, [response.seq]: promptUsed })),
        () => {},
      )
    }
  }, [studentId, responses])
  return prompts
}
