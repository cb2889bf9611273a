import { Link } from 'react-router'
import { Card } from '#kit/controls/Card.tsx'
import { ADMIN_TARGET } from '#service/identity.ts'
import styles from './versions.module.css'

/** A text whose names, between back quotes, are set in fixed-width type. */
const withNames = (text: string) => text.split('`').map((piece, at) => (at % 2 ? <code key={at}>{piece}</code> : piece))

const SECTIONS: { heading: string; items: { text: string; stressed?: string }[] }[] = [
  {
    heading: '架构与端口',
    items: [
      {
        text: '接入编排器 `vellora-edge` 是宿主上的独立程序,监听 3000(接入路由)、3001(管理转发)和 3005(池编排,仅回环)。各槽实例只在回环地址提供服务:业务口 330x,管理口 400x(设置项 `BIND_HOST`、`ADMIN_PORT`)。',
      },
      {
        text: '自 2026-09-08 起发布分两条通道。服务端通道 `publish-pool`:CHANGELOG 门禁 → 定版(取池内最高服务器版本与最新客户端版本中较高者再加一)→ 构建镜像 → 环形顶替入池 → 健康检查 → 清理 → 同步 `inPool`,不登记客户端版本。客户端通道 `publish-apk`:移动端出包后自动挂靠到当前服务器版本(POST `/admin/version-pool/attach`,中继到编排器 3005 的 `/attach`;同芯作主配,异芯作 alias),并在 `app_releases` 登记 `serverVersion`、`downloadUrl` 与 `inPool`。',
      },
      {
        text: `当前接口目标:${ADMIN_TARGET === 'cloud' ? '云端(经本地中继)' : '本地'}:池数据源=所连后端(云端/测试容器共用 MongoDB 时登记互通)。`,
      },
    ],
  },
  {
    heading: '匹配与更新规则',
    items: [
      {
        text: '版本标识:服务器版本带前缀 `sv`(镜像标签、`SERVER_VERSION`、槽位版本),客户端版本带前缀 `v` 或不带前缀(下载文件为 `Vellora-prod-v` + 号芯 + `.apk`)。',
        stressed: '一个服务器可以服务多个客户端版本。',
      },
      {
        text: '匹配:请求带 `X-Client-Type`(desktop / mobile / h5)与 `X-Client-Version`;版本去掉前缀后等于某槽的服务器号芯,或在该槽的 alias 列表里,才路由到该槽。未命中时不论偏高偏低,移动端与桌面端都强更到池内最低的在服务客户端版本,h5 收到 409 后刷新。没有版本头的旧包由最低的服务器槽承接。',
      },
      {
        text: '强更响应带 `X-Pool-Queue`(「关于」里显示队列号);强更弹窗先展示更新说明,破坏性变更加粗。',
      },
      {
        text: '版本回退是移动端的隐蔽入口:在「关于」页连点版本号 7 次或长按 1.5 秒。候选是池内不高于当前版本的发布。Android 不允许覆盖降级,所以先把安装包下载到系统下载目录,再卸载重装(数据都在云端)。`allowRollback` 关闭后没有候选;桌面端的同一入口只显示池匹配情况。',
      },
    ],
  },
  {
    heading: '运维与一致性纪律',
    items: [
      {
        text: '每次池变更成功后,保留最近 P+1 个镜像标签与客户端安装包(池内的加上刚出池的一个)。发布登记从不删除,只标记为出池。',
      },
      {
        text: '多版本并存期间,写入一律局部更新,不整文档保存,以免抹掉新版本的字段。破坏性的结构变更要么至少兼容到池的保留窗口结束,要么随该发布一同退役。定时、批量与向量化任务只在最新槽运行(`JOBS_ENABLED=1`);首次多槽发布之前,先开启跨槽实时适配器(`SOCKET_REDIS_ADAPTER`)。',
      },
      {
        text: '发布前必须填好 CHANGELOG 的 Unreleased 一节,否则发布中止。条目要附 `MultiVersionRisk` 问卷(none / additive / breaking);breaking 发布会给出红色警告,须手输版本号确认。',
      },
    ],
  },
]

export function PoolSummary() {
  return (
    <Card title="⑤ 功能速览(云端版本池设计说明 · ADR-057)" className={styles.summary}>
      {SECTIONS.map(({ heading, items }) => (
        <div key={heading}>
          <h3>{heading}</h3>
          <ul>
            {items.map(({ text, stressed }) => (
              <li key={text}>
                {withNames(text)}
                {stressed && <b>{stressed}</b>}
              </li>
            ))}
          </ul>
        </div>
      ))}
      <p>
        配套发布与版本回滚动作:<Link to="/admin/publish">前往「环境发布」页</Link>(云端通道:配套发布 V+1 / 回滚输入 /
        池日志)。
      </p>
    </Card>
  )
}
