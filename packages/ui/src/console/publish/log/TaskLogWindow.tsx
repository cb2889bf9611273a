/*
 * Shows the open log in a modal, or nothing while `openLog` is null. The open kind selects both
 * the tracker's task and the texts, and `LogBlock` draws the lines. A task without any lines shows
 * its hint in place of the log.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import type { CardProps } from '../cards/pieces.tsx'
import { LogBlock } from './LogBlock.tsx'
import { mainLogOf, taskStateText } from './taskLog.ts'

/**
 * `mobile` is no log kind of its own: its texts are used when the shared 'deploy' log currently
 * belongs to a mobile build.
 */
const WINDOWS = {
  deploy: { title: '部署日志', hint: '点击「部署后端」开始部署,日志将实时显示在这里。' },
  mobile: { title: '出包日志', hint: '点击「出包并挂载到槽N」开始出包,日志将实时显示在这里。' },
  desktop: {
    title: '桌面端出包日志',
    hint: '设置「桌面端版本号」(默认最新槽客户端版本)后:「🖥 本地出包」经发布服务调用 scripts/publish-desktop 构建(注入 X-Client-Version 命中最新槽),仅产物落本地;验证通过后「☁ 上传云端」把最近产物上传 8080 并登记 app_versions(desktop)/挂靠版本池。日志将实时显示在这里。',
  },
  pool: {
    title: '配套发布日志',
    hint: '点击「🚀 配套发布(V+1)」发起一次无停机服务器发布(sv 独立定版;需先在 CHANGELOG.md 编辑 Unreleased 修改记录);客户端版本经上方「出包并挂载到槽N」产生并自动挂靠。日志将实时显示在这里。',
  },
  harmony: {
    title: '鸿蒙出包日志',
    hint: '设置「鸿蒙版本号」(x.y.z,写入 AppScope/app.json5 并换算 versionCode)后:「🐻 本地出包」经发布服务调用 scripts/publish-harmony prod —— 构建 web → 同步 rawfile/www → hvigorw 出 .hap/.app → 归档 apps/harmony/release/,不上传、不登记;验证通过后「☁ 上传登记」把产物存档云端、登记 app_versions(harmony) 并挂靠版本池,安装来源仍是华为应用市场(AppGallery)。日志将实时显示在这里。',
  },
}

export function TaskLogWindow({ publisher: { trackers, openLog, setOpenLog } }: CardProps) {
  if (!openLog) return null
  const main = mainLogOf(trackers.deploy.task, trackers.mobile.task)
  // 'deploy' stands for the shared log, so its task comes from `mainLogOf` and may be the mobile
  // one; the other kinds read their own tracker.
  const task = openLog === 'deploy' ? main.task : trackers[openLog].task
  const { title, hint } = WINDOWS[openLog === 'deploy' && main.isBuild ? 'mobile' : openLog]
  // The counts go into `progress`, which makes `LogBlock` scroll to its end when it changes.
  // Counts of 12 and 40 give "deploy,12,40", and one more line makes it "deploy,13,40"; opening
  // another log changes it as well.
  const lineCounts = Object.values(trackers).map(({ task }) => task?.log.length)
  const close = () => setOpenLog(null)
  return (
    <Modal label={title} width={920} onMask={close}>
      <header className="modal-head">
        <div>
          <h2>{title}</h2>
          <p className="small" role="status">
            {taskStateText(task, '🔄 进行中,实时向下滚动...') ?? '空闲(触发任务后自动打开本窗口)'}
          </p>
        </div>
        <Button small onClick={close}>
          关闭
        </Button>
      </header>
      <LogBlock lines={task?.log.length ? task.log : [hint]} progress={[openLog, ...lineCounts].join()} />
    </Modal>
  )
}
