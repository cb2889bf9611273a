/*
 * Renders two fixed lists, the personal data collected and the parties it is shared with, under
 * the version number of the privacy policy. The entries are constants and depend on no user or
 * request. Both go through DataList, so they share one layout.
 */
import { PRIVACY_POLICY_VERSION } from '#domain/limits.ts'
import { Card } from '#kit/controls/Card.tsx'
import styles from './SettingsPage.module.css'

/**
 * The key is the bold heading and also React's key for the row, so two entries in one list must
 * not share it. The tag is an optional closing remark in bold.
 */
type Entry = [key: string, text: string, tag?: string]

const COLLECTED: Entry[] = [
  ['家长手机号', '注册 / 登录 / 找回密码时收集；用于账号创建、短信验证码与身份校验。', '必需'],
  [
    '家长姓名、邮箱、密码',
    '注册与「账号」卡填写；密码经强哈希加密存储，我们无法查看明文。姓名与邮箱可留空，密码必需。',
  ],
  ['孩子姓名、学段、年级', '家长在「孩子管理」创建子账号时收集；用于建立家庭关系、匹配教材版本与题目难度。', '必需'],
  [
    '答题与学情数据',
    '使用练习与评测时产生，含答题记录、练习结果、掌握度评估、学习进度与学情画像；用于生成学习报告与后续出题。',
    '必需',
  ],
  ['AI 辅导对话', '与 AI 助手对话时产生；用于生成讲解与追问。不使用该功能则不产生。'],
  ['上传的作业照片', '使用「拍照错题」时收集；仅用于题目识别与归档，可随时删除，删除后照片物理清除。', '可选'],
  [
    '订单与交易信息',
    '购买积分或套餐时收集，含订单号、充值金额、渠道与交易时间；用于交易与账务核对。',
    '不收集卡号、支付密码等支付敏感信息。',
  ],
  [
    '设备与技术信息',
    '自动收集设备型号、系统版本、网络信息、应用版本号、访问日志与异常信息；用于保障服务安全与稳定运行。',
    '必需',
  ],
]

/**
 * These entries carry no tag, so their rows end with the text.
 */
const SHARED: Entry[] = [
  [
    '生成式大模型服务商',
    '提供 AI 出题与答案解析；共享内容为题目相关提问与生成结果，不含可直接识别个人身份的敏感信息。境内处理。',
  ],
  ['向量检索服务商', '提供知识库向量检索以支撑出题与复习；共享内容为知识点文本与检索日志。境内处理。'],
  ['短信验证码服务商', '发送注册 / 登录验证码；共享内容为手机号码。境内处理。'],
  ['支付机构（持牌第三方）', '积分 / 套餐支付处理；共享内容为订单号、金额与支付渠道。是否出境以该机构隐私政策为准。'],
]

/** What is known of a family and who else gets it; it follows the privacy policy line by line. */
export function DataListsCard() {
  return (
    <Card id="st-data-list" title="个人信息与第三方共享" note="依 292 号文公示">
      <p className="muted">
        以下两份清单与《隐私政策》v{PRIVACY_POLICY_VERSION} 逐条对应；任一项有变动时随版本更新同步修订。
      </p>
      <h3>一、已收集个人信息清单</h3>
      <DataList kind="collected" entries={COLLECTED} />
      <h3>二、与第三方共享个人信息清单</h3>
      <DataList kind="shared" entries={SHARED} />
      <p className="small">
        除上表所列外，我们不会与任何第三方共享您的个人信息；涉及未成年人个人信息的，须另行取得监护人同意。
        完整说明见《隐私政策》「五、我们如何共享、转让、公开披露信息」及其 SDK 清单。
      </p>
    </Card>
  )
}

/**
 * The kind ends up in a data attribute that tells the two lists apart in the page.
 */
function DataList({ kind, entries }: { kind: string; entries: Entry[] }) {
  return (
    <ul className={styles.list} data-vl-data-list={kind}>
      {entries.map(([key, text, tag]) => (
        <li key={key}>
          <b>{key}</b>
          <span className="muted">
            {text}
            {tag && <b>{tag}</b>}
          </span>
        </li>
      ))}
    </ul>
  )
}
