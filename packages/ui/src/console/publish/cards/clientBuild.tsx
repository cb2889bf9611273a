// What the desktop and the HarmonyOS card share: a target version, a local build, then an upload of that build.
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field, Input } from '#kit/controls/Field.tsx'
import { formatLocalDateTime } from '../../shared/times.ts'
import { ask, type CloudAppVersion, type PublishTask, type Reading, Refusal, trigger } from '../protocol.ts'
import styles from '../publish.module.css'
import { Badge, type CardProps, LogRow } from './pieces.tsx'

type BuildMode = 'local' | 'cloud'

/**
 * Holds what differs between the two clients. `BuildControls` derives the request paths, the
 * tracker, the log and the state field from `app`, so those names must keep their common pattern.
 */
export interface ClientBuild {
  app: 'desktop' | 'harmony'
  /** As it stands in "已保存桌面端版本". */
  name: string
  /**
   * This is what gets saved and built; the field itself shows the raw input from the state, which
   * may differ from it.
   */
  version: string
  field: { label: string; placeholder: string; saveTitle: string }
  /** Why this version can't be saved, or built in a mode. */
  saveError: string | null
  /**
   * Null lets the build go ahead. It is asked at the click, once per mode, after the check for a
   * running task.
   */
  buildError: (mode: BuildMode) => string | null
  /**
   * `question` is spread into the confirmation, and `started` is the message shown once the
   * service has accepted the task.
   */
  modes: Record<BuildMode, { label: string; busyLabel: string; title: string; question: string[]; started: string }>
}

/**
 * Running wins over failed, and failed over done. A null task counts as idle, which is drawn in
 * the good tone. `uploading` replaces the building text for a task in cloud mode.
 */
export function TaskBadge({ task, uploading }: { task: PublishTask | null; uploading: string }) {
  if (task?.running) return <Chip tone="warn">{task.mode === 'cloud' ? uploading : '🔄 构建中'}</Chip>
  if (task?.failed) return <Chip tone="bad">❌ 失败</Chip>
  return <Badge good>{task?.done ? '✅ 已完成' : '⚪ 空闲'}</Badge>
}

/**
 * A null reading means the answer is still awaited. An old service gets a hint to restart it, and
 * the remaining failures, 'fail' and 'offline', show their error. A successful read without a
 * version shows a dash.
 */
export function RegisteredVersion({ label, reading }: { label: string; reading: Reading<CloudAppVersion> | null }) {
  let told: ReactNode = '读取中...'
  if (reading?.kind === 'old') told = '⚠️ 发布服务(8090)版本过旧,缺少该端点——请重启发布服务后自动恢复'
  else if (reading?.kind === 'read') {
    const { latestVersion, updatedAt } = reading.body
    told = (
      <>
        <b>v{latestVersion || '—'}</b>
        {updatedAt && ` · 登记于 ${formatLocalDateTime(updatedAt)}`}
      </>
    )
  } else if (reading) told = `读取失败(${reading.error})`
  return (
    <p>
      {label} {told}
    </p>
  )
}

/**
 * Saving and building both go through guard, refusal and `run`, but under different names: saving
 * runs as the input's name and building as the app's. The version field is therefore locked only
 * while it is being saved, while a running task disables the two build buttons.
 */
export function BuildControls({ publisher, build }: CardProps & { build: ClientBuild }) {
  const { state, change, isUp, serviceGuard, refuse, confirm, run, action, reread, lookAfterLostReply, setOpenLog } =
    publisher
  const { app, name, version: clientVersion, field, modes } = build
  const { task, follow } = publisher.trackers[app]
  // For 'desktop' this is 'desktopInput', which serves as the state field, the name of the save
  // action and the name of the read. The `as const` keeps the literal type those uses need.
  const input = `${app}Input` as const
  const isSaving = action.busy(input)

  function save() {
    if (!serviceGuard('发布服务未运行,无法保存')) return
    if (build.saveError) return refuse(build.saveError)
    async function store() {
      const { body } = await ask(`/${app}-version`, { method: 'POST', body: { clientVersion } })
      // `ask` doesn't fail on an error status, so the answer's own flag has to be checked here.
      // Without the throw, `run` would report a refused version as saved.
      if (body.ok !== true) throw new Refusal(body.error || '保存失败')
    }
    run(input, store, { done: `已保存${name}版本 v${clientVersion}`, failed: '保存失败: ' })
  }

  async function start(mode: BuildMode) {
    if (!serviceGuard()) return
    // A running task is reported before any fault of the version, since no version could be built
    // until it ends.
    const error = task?.running ? `已有${name}出包任务进行中,请等待完成` : build.buildError(mode)
    if (error) return refuse(error)
    if (!(await confirm(...modes[mode].question))) return
    run(app, () => trigger(`/${app}-publish`, { clientVersion, mode }), {
      done: modes[mode].started,
      failed: '触发失败: ',
      onDone() {
        setOpenLog(app)
        // Puts the service's saved version back into the field, or the default when none is saved.
        // It isn't awaited, so a slow answer doesn't hold up following the task.
        void reread(input)
        follow()
      },
      onLost: () => void lookAfterLostReply(app),
    })
  }

  // A running task with any mode but 'cloud', even a missing one, counts as local. When nothing
  // runs the value is falsy and equals neither mode, so neither button looks busy.
  const runningMode = task?.running && (task.mode === 'cloud' ? 'cloud' : 'local')
  return (
    <>
      <Field label={field.label}>
        <Input
          className={styles.short}
          placeholder={field.placeholder}
          value={state[input]}
          disabled={isSaving}
          onChange={({ target }) => change({ [input]: target.value })}
        />
      </Field>
      <div className="row">
        <Button title={field.saveTitle} busy={isSaving} disabled={!isUp} onClick={save}>
          {isSaving ? '保存中...' : '保存版本'}
        </Button>
        {(['local', 'cloud'] as const).map((mode) => (
          <Button
            key={mode}
            tone="soft"
            title={modes[mode].title}
            busy={runningMode === mode}
            disabled={task?.running || !isUp}
            onClick={() => start(mode)}
          >
            {runningMode === mode ? modes[mode].busyLabel : modes[mode].label}
          </Button>
        ))}
      </div>
      <div className={styles.foot}>
        <LogRow
          label={`📄 查看${name}出包日志`}
          task={task}
          empty="尚未产生日志,触发出包后自动弹出"
          onOpen={() => setOpenLog(app)}
        />
      </div>
    </>
  )
}
