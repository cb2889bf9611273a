/*
 * Runs pretended publishing jobs by writing their steps to a log at a set pace. Starting a job
 * records it under its kind and returns at once; the walk through the steps goes on in the
 * background, then the job's finish is called and the record is marked done or failed. Callers
 * follow progress by asking for the status.
 */
import { setTimeout as pause } from 'node:timers/promises'
import type { PublishTask, TaskKind } from '#page/console/publish/protocol.ts'

const LINES = 100
const paint = (codes: string, text: string) => `\u001b[${codes}m${text}\u001b[0m`

export interface Job extends Pick<PublishTask, 'env' | 'mode' | 'version'> {
  /** What the real service would be doing. */
  steps: string[]
  /** Books the outcome; the task fails when this does. */
  finish: () => unknown
}

export interface Pace {
  msPerLine: number
  /** Tasks stop halfway with an error. */
  fails: boolean
}

/** The tasks of one instance. They only go through their steps in the log, and one runs at a time. */
export class Tasks {
  /**
   * Holds the latest task of each kind; starting a kind again replaces its former record.
   */
  private readonly known = new Map<TaskKind, PublishTask>()
  private readonly stopped = new AbortController()

  constructor(private readonly pace: Pace) {}

  get isBusy(): boolean {
    return [...this.known.values()].some(({ running }) => running)
  }

  statusOf(kind: TaskKind) {
    const task = this.known.get(kind) ?? null
    return { task, tail: task?.log.slice(-20) ?? [] }
  }

  start(kind: TaskKind, { steps, finish, ...about }: Job) {
    if (this.isBusy) return { ok: false, error: '已有任务在执行,请等它结束后再试' }
    const log = [paint('1;33', '这是本地的演示发布服务:下面的步骤只写日志,不构建、不上传、不部署任何东西。')]
    const task: PublishTask = {
      ...about,
      running: true,
      done: false,
      failed: false,
      log,
      startedAt: new Date().toISOString(),
    }
    this.known.set(kind, task)
    const end = (outcome: 'done' | 'failed', line: string) => {
      log.push(line)
      Object.assign(task, { running: false, [outcome]: true })
    }
    // finish runs only after a complete walk. An error from either of them, including the abort
    // that stop causes during a pause, ends in the second callback and marks the task failed.
    this.walk(steps, log)
      .then(finish)
      .then(
        () => end('done', paint('1;32', '✔ 演示结束:只更新了记录,没有产生任何安装包或镜像。')),
        (failure: Error) => end('failed', paint('1;31', `✘ ${failure.message}`)),
      )
    return { ok: true, message: '任务已启动' }
  }

  stop(): void {
    this.stopped.abort()
  }

  private async walk(steps: string[], log: string[]): Promise<void> {
    // Four steps get 25 lines each: a heading and 24 lines of progress. The last of these has line
    // = 24 and shows 100%.
    const linesPerStep = Math.round(LINES / steps.length)
    for (const [at, step] of steps.entries()) {
      log.push(`${paint('1;36', `[${at + 1}/${steps.length}]`)} ${step}`)
      for (let line = 1; line < linesPerStep; line++) {
        await pause(this.pace.msPerLine, null, { signal: this.stopped.signal })
        // The length includes the opening notice and the headings. With four steps it is 52 when
        // the first line of step 3 is due, so the failure names step 3.
        if (this.pace.fails && log.length > LINES / 2) throw new Error(`演示失败:${step}`)
        log.push(`  ${paint('2', '演示')} ${paint('32', `${Math.round((100 * line) / (linesPerStep - 1))}%`)}`)
      }
    }
  }
}
