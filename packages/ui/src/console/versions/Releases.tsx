import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { AppRelease, AppVersion } from '#service/api/appVersionApi.ts'
import { formatRawTime } from '../shared/times.ts'
import { serverVersionLabel } from '../shared/versions.ts'
import styles from './versions.module.css'

const COLUMNS: Column<AppRelease>[] = [
  { title: '环境', nowrap: true, cell: ({ env }) => env },
  { title: '客户端版本', nowrap: true, cell: ({ version }) => <b>v{version}</b> },
  { title: '服务器版本', nowrap: true, cell: ({ serverVersion }) => serverVersionLabel(serverVersion) },
  { title: '状态', cell: ({ inPool }) => (inPool ? <Chip tone="ok">池内服务中</Chip> : <Chip>历史/出池</Chip>) },
  { title: '定版日期', nowrap: true, cell: ({ releasedAt }) => releasedAt?.slice(0, 10) || '—' },
  {
    title: '更新说明(CHANGELOG 摘要)',
    cell: ({ releaseNotes }) => <div className={styles.notes}>{releaseNotes || '—'}</div>,
  },
  {
    title: '下载地址(回退用)',
    cell: ({ downloadUrl }) =>
      downloadUrl ? (
        <a
          className={classes('mono', styles.address)}
          href={downloadUrl}
          target="_blank"
          rel="noreferrer"
          title={downloadUrl}
        >
          {downloadUrl.replace(/^https?:\/\//, '').slice(0, 40)}
        </a>
      ) : (
        '—'
      ),
  },
]

interface ReleasesProps {
  /** Absent until the list has arrived. */
  releases?: AppRelease[]
  isSyncing: boolean
  onSync: () => void
}

export function Releases({ releases, isSyncing, onSync }: ReleasesProps) {
  return (
    <Card
      title="③ 发布登记(app_releases)"
      note="每次配套发布自动登记并同步 inPool;此按钮用于编排器/登记不同步时纠偏(幂等,对齐云端 prod mobile)"
      actions={
        <Button small busy={isSyncing} onClick={onSync}>
          {isSyncing ? '对齐中...' : '手动对齐 inPool(按当前池)'}
        </Button>
      }
    >
      {releases?.length ? (
        <Table
          className={styles.tight}
          columns={COLUMNS}
          rows={releases}
          rowKey={({ app = 'mobile', env, version }) => `${app} ${env} ${version}`}
        />
      ) : (
        <p className="muted">{releases ? '暂无发布登记(首次配套发布后可见)。' : '加载中...'}</p>
      )}
    </Card>
  )
}

/** The Android records of production and test, in this order. */
export function Registrations({ records }: { records: (AppVersion | null)[] }) {
  return (
    <Card title="④ 客户端最新登记(app_versions)">
      <div className="grid">
        <Registration heading="生产 (android)" record={records[0]} />
        <Registration heading="测试 (android-test)" record={records[1]} />
      </div>
      <p className="small">单记录=最新版登记(旧 APK 无版本头时按池内最低槽位兼容回源);历史各版本见 ③ app_releases。</p>
    </Card>
  )
}

function Registration({ heading, record }: { heading: string; record?: AppVersion | null }) {
  return (
    <div className={styles.registration}>
      <h3>{heading}</h3>
      {record ? (
        <>
          <p>
            {`latest v${record.latestVersion}`}
            {record.forceMinVersion && ` · 强制下限 v${record.forceMinVersion}`}
          </p>
          <p className="small" title={record.downloadUrl}>
            下载:{record.downloadUrl?.slice(0, 56) || '—'}
          </p>
          {record.updatedAt && <p className="small">更新 {formatRawTime(record.updatedAt)}</p>}
        </>
      ) : (
        <p className="muted">未登记/读取失败</p>
      )}
    </div>
  )
}
