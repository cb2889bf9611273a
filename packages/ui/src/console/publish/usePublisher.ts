/*
 * Holds the publishing page's state and hands its operations one shared set of tools: rereading,
 * task trackers, guards and a runner for actions. Data enters through `reread`, which feeds each
 * answer to the `changed` reducer; it runs on opening, on two timers and whenever a tracked task
 * ends. The guards show their own notice and return whether the work may go on, so an operation
 * calls them before it starts anything.
 */
import { useCallback, useEffect, useReducer, useRef, useState } from 'react'
import { type RunOptions, useAction } from '#kit/data/useAction.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import { latestPoolSlot } from '../shared/versions.ts'
import type { LogKind } from './log/taskLog.ts'
import { ask, type PublishServiceHealth, Refusal } from './protocol.ts'
import { ALL_READS, changed, NOTHING_READ, READS, type ReadName } from './publishState.ts'
import { useTracker } from './useTracker.ts'

const NOT_RUNNING = '发布服务未运行,请先在宿主机启动 scripts/start-publish-server.bat'
const STALE =
  '⚠️ 发布服务(8090)跑的是旧代码,本次所选定版段位会被忽略并回落 x3 修订。请先点「🔄 重启发布服务」(页面顶部「发布链路健康」条,或云端环境卡的红色提示里),再重新操作。'
const BUILD_LOST =
  '⚠️ 发布服务(8090)已断开 —— 出包任务是发布服务的子进程,任务已随之中断,任务日志同时丢失。请先重启发布服务(页面顶部「一键启动/重启发布服务」,或双击 scripts/start-publish-server.bat),再重新出包。'
const DEPLOY_LOST =
  '⚠️ 发布服务(8090)已断开 —— 部署任务是发布服务的子进程,任务已随之中断,任务日志同时丢失。请先重启发布服务,再重新部署。'

/**
 * `currentAction` takes the first of these that is busy, so their order decides if several are.
 */
const BACKEND_ACTIONS = ['deploy', 'restart', 'stop', 'start'] as const
export type BackendAction = (typeof BACKEND_ACTIONS)[number]

export type Publisher = ReturnType<typeof usePublisher>

/** The state of the publishing page, and what all its operations are made of. */
export function usePublisher(confirm: (...lines: string[]) => Promise<boolean>) {
  const [state, change] = useReducer(changed, NOTHING_READ)
  const [busyEnv, setBusyEnv] = useState<string | null>(null)
  const [openLog, setOpenLog] = useState<LogKind | null>(null)
  const action = useAction()
  // A ref, so that work still waiting when the page closes sees the present value and not the one
  // from its own render.
  const isOpen = useRef(false)

  // Each answer goes into the state as soon as it arrives, so a slow read doesn't hold up the
  // others. The empty dependency list keeps the function the same between renders; otherwise the
  // effect below would read everything again each time.
  const reread = useCallback(async (...names: ReadName[]) => {
    if (isOpen.current) await Promise.all(names.map(async (name) => change(await READS[name]())))
  }, [])
  useEffect(() => {
    // Set here and not only as the initial value, because React's strict mode runs the cleanup and
    // then the effect again in development.
    isOpen.current = true
    void reread(...ALL_READS)
    return () => {
      isOpen.current = false
    }
  }, [reread])
  usePoll(() => reread('deployState'), 10_000)
  usePoll(() => reread('poolStatus'), 30_000)

  const refuse = (text: string) => action.tell(text, 'bad')
  function tellLost(text: string) {
    refuse(text)
    void reread('health')
  }

  const trackers = {
    mobile: useTracker('mobile', {
      // A running task without an `env` keeps the environment marked before it, so a mark set at
      // the click survives the first reads. A task that isn't running, or none at all, clears it.
      onRead: (task) => setBusyEnv((before) => (task?.running ? (task.env ?? before) : null)),
      onEnd: () => reread('mobileVersion', 'cloudDownload', 'poolStatus'),
      onLost() {
        setBusyEnv(null)
        tellLost(BUILD_LOST)
      },
    }),
    deploy: useTracker('deploy', {
      onEnd: () => reread('poolStatus', 'deployState'),
      onLost: () => tellLost(DEPLOY_LOST),
    }),
    pool: useTracker('pool', { onEnd: () => reread('poolStatus', 'mobileVersion') }),
    desktop: useTracker('desktop', { onEnd: () => reread('poolStatus', 'cloudDesktop') }),
    harmony: useTracker('harmony', { onEnd: () => reread('toolchain', 'cloudHarmony') }),
  }
  // Health that hasn't been read yet counts as down, so `serviceGuard` refuses until the first
  // answer is in.
  const isUp = state.health?.ok === true

  /** The task may have begun all the same, and may even have ended. */
  async function lookAfterLostReply(kind: keyof typeof trackers) {
    // Covers a task that has already ended, which `followIfRunning` wouldn't pick up.
    void reread('poolStatus')
    // Then it hasn't failed, whatever the notice says.
    if (await trackers[kind].followIfRunning()) action.tell(null)
  }

  return {
    state,
    change,
    reread,
    /** For what the service needs a moment to show. */
    rereadSoon: (...names: ReadName[]) => void setTimeout(() => reread(...names), 1500),
    isOpen: () => isOpen.current,
    isUp,
    latestSlot: latestPoolSlot(state.poolStatus),
    trackers,
    lookAfterLostReply,
    busyEnv,
    setBusyEnv,
    openLog,
    setOpenLog,
    action,
    /** One for both environment cards. */
    currentAction: BACKEND_ACTIONS.find((name) => action.busy(name)),
    refuse,
    confirm,

    run: <T>(id: string, work: () => Promise<T>, { failed, ...options }: RunOptions<T> & { failed: string }) =>
      action.run(work, {
        id,
        ...options,
        // A `Refusal` carries a message that can stand alone. Other failures get the caller's
        // words with the reason appended.
        failed: (reason, failure) => (failure instanceof Refusal ? failure.message : failed + reason),
      }),

    serviceGuard(text = NOT_RUNNING): boolean {
      if (!isUp) refuse(text)
      return isUp
    },

    async staleGuard(): Promise<boolean> {
      // Asks afresh, since the health in the state may be old. A request that fails gives null and
      // lets the work pass: only an explicit `stale: true` stops it, and being down is the matter
      // of `serviceGuard`.
      const health = await ask<PublishServiceHealth>('/health', { seconds: 5 }).catch(() => null)
      if (health?.body.stale === true) refuse(STALE)
      return health?.body.stale !== true
    },
  }
}
