import type { attachToVersionPool, controlPoolSlot, PoolSlot, saveVersionPool } from '#service/api/versionPoolApi.ts'
import { serverVersionLabel, slotClientVersions, versionCore } from '../shared/versions.ts'

type AnswerOf<Operation extends (...args: never[]) => unknown> = Awaited<ReturnType<Operation>>
type Outcome = [text: string, tone: 'ok' | 'bad']

export type SlotCommand = 'stop' | 'start'

export const clientVersionsText = (slot: PoolSlot): string => slotClientVersions(slot).join(', ') || '—'

/** The version that was typed for attaching, or null when it is none. */
export function attachedCore(entry: string): string | null {
  const core = versionCore(entry.trim())
  return /^\d+\.\d+\.\d+$/.test(core) ? core : null
}

/** As they stand: the backend matches them against its register. */
export const poolVersionsOf = (slots: PoolSlot[]): string[] =>
  slots.flatMap(({ version, aliasVersions }) => [...(version ? [version] : []), ...(aliasVersions ?? [])])

export function slotQuestion(slot: PoolSlot, command: SlotCommand): string {
  const which = `${slot.slot}（${serverVersionLabel(slot.version)}）？`
  const lines =
    command === 'stop'
      ? [
          `停止队列号 #${which}`,
          '',
          '· 容器执行 docker stop（释放内存），该槽立即从路由摘除；',
          `· 服务 ${clientVersionsText(slot)} 的客户端下一次请求即被判为未命中，会被引导强更到池内最低在服务版本；`,
          '· 槽位信息仍保留在池内，随时可「启动」原样恢复（不必重新发布）。',
          '',
          '确认停止？',
        ]
      : [
          `启动队列号 #${which}`,
          '',
          '· 执行 docker start 并轮询探活（最长 30s），探活通过才重新纳入路由；',
          '· 若它是版本最高槽，恢复后自动接管最新槽（3001 管理转发 + 定时/批量/JOBS）。',
          '',
          '确认启动？',
        ]
  return lines.join('\n')
}

export function saveOutcome({ size, allowRollback, edge }: AnswerOf<typeof saveVersionPool>): Outcome {
  if (edge?.reachable === false) {
    const cause = edge.message || 'resize 不可达'
    return [
      `配置已保存(本地持久化),但未同步到编排器:${cause}。请稍后重试 size 变更,或在宿主侧确认 vellora-edge 运行中。`,
      'bad',
    ]
  }
  if (edge?.ok === false) return [`配置已保存,但编排器 resize 失败:${edge.message ?? ''}`, 'bad']
  return [`池配置已保存并生效:size=${size}、回退${allowRollback ? '开' : '关'}${edge ? '(已同步编排器)' : ''}`, 'ok']
}

export function slotOutcome({ ok, message = '', warning, dockerNote }: AnswerOf<typeof controlPoolSlot>): Outcome {
  const notes = [warning, dockerNote].filter(Boolean).join(' · ')
  return [`${ok ? '✅ ' : '⚠ '}${message}${notes && `（${notes}）`}`, ok ? 'ok' : 'bad']
}

export function attachOutcome(answer: AnswerOf<typeof attachToVersionPool>): Outcome {
  const { attached, message = '', slot, serverVersion, mode } = answer
  if (!attached) return [`未挂靠:${message}`, 'bad']
  return [`✅ ${message}(slot=${slot ?? '?'}, serverVersion=${serverVersion ?? '?'}, mode=${mode ?? '?'})`, 'ok']
}
