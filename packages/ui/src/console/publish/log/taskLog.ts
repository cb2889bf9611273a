import type { PublishTask } from '../protocol.ts'

export type LogKind = 'deploy' | 'desktop' | 'pool' | 'harmony'

/** Backend deploys and mobile builds share one log: that of the later one. */
export function mainLogOf(deploy: PublishTask | null, mobile: PublishTask | null) {
  const [deployed, built] = [deploy, mobile].map((task) => (task?.log.length ? task : null))
  const isBuild = Boolean(built && (!deployed || (built.startedAt ?? '') > (deployed.startedAt ?? '')))
  return { task: (isBuild ? built : deployed) ?? null, isBuild, name: isBuild ? '出包' : '部署' }
}

/** What is said of a task that runs or has ended. */
export function taskStateText(task: PublishTask | null, running: string): string | undefined {
  if (task?.running) return running
  if (task?.done) return '✅ 已完成'
  return task?.failed ? '❌ 失败' : undefined
}
