import { ButtonLink } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { syncCaption } from '#kit/data/progressCopy.ts'
import type { TheoremProgress } from '../progress/entries.ts'
import type { TheoremProgressMeta, TheoremSyncState } from '../progress/storage.ts'
import { LEVEL_COUNTS, THEOREMS } from '../theoremCatalogue.ts'
import styles from './list.module.css'
import { progressFigures } from './listing.ts'

interface ListHeadProps {
  progress: TheoremProgress
  meta: TheoremProgressMeta | null
  sync: TheoremSyncState
  today: string
}

export function ListHead({ progress, meta, sync, today }: ListHeadProps) {
  const { started, mastered } = progressFigures(progress, today)
  const isSynced = sync.kind === 'ok'
  const tooltip = isSynced
    ? '进度存在本机并已同步到云端：换设备、或清了浏览器数据，用同一账号登录即可恢复'
    : '进度只存在本机：清浏览器数据、无痕窗口关闭、系统清理都会带走它，且无法恢复'
  return (
    <>
      <div className={styles.head}>
        <PageHead
          above={
            <ButtonLink tone="quiet" small to="/training">
              ← 专项训练
            </ButtonLink>
          }
          title="数学 · 定理专项训练"
          note={
            <>
              初高中课外定理 <b>{THEOREMS.length}</b>
              {` 条 · A 精训 ${LEVEL_COUNTS.A} / B 识别 ${LEVEL_COUNTS.B} / C 了解 ${LEVEL_COUNTS.C} · 已开始 `}
              <b>{started}</b> 条、达 L3 以上 <b>{mastered}</b> 条
            </>
          }
        />
        <em className="small" title={tooltip}>
          {syncCaption(sync, meta?.lastSaved)}
        </em>
      </div>
      {isSynced && sync.restored > 0 && (
        <Notice tone="ok" className={styles.lines}>
          <b>已从云端恢复 {sync.restored} 条进度</b>
          <p>
            {
              '这台设备上原本没有这些记录（可能换了设备、重装了客户端，或清过浏览器数据）。 已按云端备份补回来，掌握等级与复习排期都在。'
            }
          </p>
        </Notice>
      )}
      {sync.kind !== 'loading' && meta && meta.count > 0 && Object.keys(progress).length === 0 && (
        <Notice tone="warn" className={styles.lines}>
          <b>本机进度读不到了</b>
          <p>
            {`这台设备上曾记录过 ${meta.count} 条定理进度（上次保存 ${meta.lastSaved}），现在读不到了。 常见原因是清理工具只清掉了一部分站点数据，或手动清了存储。`}
            {isSynced ? '已向云端要过备份，云端这边也没有这些记录。' : '当前没连上云端，本机记录恢复不了。'}
            重新开始练不会影响其它记录。
          </p>
          <p>
            {
              '这条提示只在「进度被单独删掉」时出现。如果浏览器把整站数据一起清空，连它也不会显示 —— 那时进度归零，看起来和"从没练过"一模一样。'
            }
            {isSynced ? '好在进度已同步云端，下次登录会自动恢复。' : '所以别指望它兜底，也别随手清浏览器数据。'}
          </p>
        </Notice>
      )}
    </>
  )
}
