import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { formatOneDecimal } from '#kit/format.ts'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { tutorSessionsApi } from '#service/api/tutorSessionsApi.ts'
import { continueTarget, type Practised } from '../practised.ts'

const MOST_CANDIDATES = 5

interface KnowledgePointCardProps {
  practised: Practised
  /** The page's, which shows its failure. */
  action: Action
}

/** Offers another knowledge point once this one is mastered well enough. */
export function KnowledgePointCard({ practised, action }: KnowledgePointCardProps) {
  const { progress, sessionId, nodeName } = practised
  const navigate = useNavigate()
  const busy = action.busy('switch')
  if (!sessionId || !progress || !(progress.improveThresholdHit || progress.masteryFull)) return null

  const endAndChoose = async () => {
    const target = await weakRequirementUrl(practised).catch(() => null)
    await tutorSessionsApi.end(sessionId)
    return target ?? '/'
  }
  const switchPoint = () =>
    action.run(endAndChoose, { id: 'switch', failed: '操作失败: ', onDone: (target) => navigate(target) })
  const isFull = progress.masteryFull === true
  return (
    <section className="card">
      <h2>{isFull ? '知识点已达成满分' : '知识点掌握良好'}</h2>
      <p>
        本会话绑定知识点「{nodeName || '当前知识点'}」当前掌握度
        <b> {formatOneDecimal(progress.currentMastery)}% </b>
        (会话开始时{formatOneDecimal(progress.startMastery)}%)。
      </p>
      <p className="muted">
        {isFull
          ? '已达到满分,系统将结束当前会话并自动更换知识点。'
          : '掌握度已超过 90%,或相对会话开始提升超过 20%;可选择继续训练(直至满分)或更换到新知识点。'}
      </p>
      <div className="row">
        {!isFull && <Button onClick={() => navigate(continueTarget(practised))}>继续训练</Button>}
        <Button tone="soft" busy={busy} onClick={switchPoint}>
          {busy ? '处理中...' : isFull ? '更换知识点(系统选点)' : '结束并更换知识点'}
        </Button>
      </div>
    </section>
  )
}

/** The practice of the pupil's weakest item of the curriculum, save the one just practised. */
async function weakRequirementUrl(practised: Practised): Promise<string | null> {
  const { studentId, requirementContext, sessionFrom } = practised
  if (!studentId) return null
  const scope = requirementContext?.scope
  const points = await capabilityApi.requirementWeakPoints(studentId, {
    limit: MOST_CANDIDATES,
    subject: scope?.subject,
    exclude: scope?.scopeType === 'req' && scope.reqId ? [scope.reqId] : [],
  })
  const weakest = points?.[0]
  if (!weakest) return null
  const { reqId, subject, shortName, text } = weakest
  return buildRequirementSessionUrl(
    { scope: { scopeType: 'req', reqId, subject }, label: shortName || text || reqId },
    { from: sessionFrom },
  )
}
