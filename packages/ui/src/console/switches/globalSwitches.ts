/*
 * Defines the global switches as data, along with the functions that read them all and word their
 * notices. Each entry carries its texts, a write function and, for some, a question to confirm
 * first. Three places must agree on the keys: INITIAL_VALUES, which also yields the key type,
 * GLOBAL_SWITCHES, and the values built in readSwitches. The writes hide the differing backend
 * answers behind one boolean, so the page can treat the switches alike.
 */
import { Bug, CameraOff, Lightbulb, MessageCircle, ScanSearch, Stamp, TreeDeciduous, Zap } from 'lucide'
import type { IconNode } from '#kit/controls/Icon.tsx'
import { backgroundTasksApi } from '#service/api/backgroundTasksApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { vectorApi } from '#service/api/vectorApi.ts'

/**
 * Serves as the draft until a read succeeds, and fills in for the two capture values when the
 * guard can't be read. The keys here make up SwitchKey, so a new switch starts with an entry in
 * this object.
 */
export const INITIAL_VALUES = {
  captureProtect: true,
  captureWatermark: true,
  aiChat: true,
  semanticQuery: true,
  aiDebug: false,
  prefetch: false,
  bgTaskLights: false,
  englishTree: false,
}

type SwitchKey = keyof typeof INITIAL_VALUES

export interface GlobalSwitch {
  key: SwitchKey
  icon: IconNode
  /** How notices call it; the card's title is the same without the brackets. */
  name: string
  description: string
  hint: string
  /** Gives the value that the backend holds afterwards. */
  write: (on: boolean) => Promise<boolean>
  /** Asked before the switch is turned `to` this side. */
  question?: { to: boolean; lines: string[] }
  whenOn: string
  whenOff: string
}

/**
 * The page draws the cards in this order. The lines of a question are joined with line breaks, so
 * an empty string gives a blank line in the dialog. The compiler rejects an unknown key here but
 * doesn't notice a switch that has no entry.
 */
export const GLOBAL_SWITCHES: GlobalSwitch[] = [
  {
    key: 'captureProtect',
    icon: CameraOff,
    name: '「防截屏(系统级)」',
    description: '由操作系统把桌面端窗口从截图、录屏和屏幕共享中隐去,题目与解析无法被抓屏带走。',
    hint: '对所有桌面端窗口生效,包括本管理端;开启后远程协助也看不到窗口。',
    // Both capture switches share one endpoint. Only protect is sent, so this write says nothing
    // about the watermark, and just the protect field of the answer is returned.
    write: async (protect) => (await userSettingsApi.setCaptureGuard({ protect })).protect,
    question: {
      to: true,
      lines: [
        '开启「防截屏(系统级)」后,所有桌面端窗口将从截图 / 录屏 / 远程抓屏中整体消失:',
        '',
        '① 屏幕共享(腾讯会议 / 钉钉 / 飞书)时对方看到的是空白,家长用会议软件讲题、客服远程协助都会被挡;',
        '② 任何人(含管理员自己)都无法截取本窗口;',
        '③ Win10 2004 以下系统表现为黑窗。',
        '',
        '客户端每 60 秒拉取一次开关,最多 1 分钟后生效(不必重启);随时可以在这里关闭。',
        '',
        '确定开启吗?',
      ],
    },
    whenOn: '客户端 1 分钟内生效(桌面端窗口从截图/录屏中移除;本管理端窗口同样会被挡)',
    whenOff: '客户端 1 分钟内恢复:窗口重新可被截图与屏幕共享',
  },
  {
    key: 'captureWatermark',
    icon: Stamp,
    name: '「屏幕水印」',
    description: '在页面上铺一层淡淡的「姓名 · 时间」,截图或照片外传后可以查到来源。',
    hint: '对所有家庭、所有端生效;只用于追溯,不阻止截图。',
    // The counterpart of the protect write: sends the watermark alone and returns that field.
    write: async (watermark) => (await userSettingsApi.setCaptureGuard({ watermark })).watermark,
    whenOn: '客户端 1 分钟内铺上「姓名 · 时间」水印(追溯用,不拦截图)',
    whenOff: '客户端 1 分钟内撤掉水印',
  },
  {
    key: 'aiChat',
    icon: MessageCircle,
    name: '「AI 对话功能」',
    description: '学生向 AI 提问的三处入口:学习会话提问、反馈页继续问 AI、阅读伴读问答。',
    hint: '由服务端执行,对所有家庭立即生效;不影响出题与判分。',
    write: async (on) => (await userSettingsApi.setAiChat(on)).enabled,
    question: {
      to: false,
      lines: [
        '关闭「AI 对话功能」后,所有家庭学生将立即无法使用 AI 对话(学习会话提问 / 反馈页继续问 AI / 阅读伴读问答),服务端会直接拒绝对话请求(不调用 AI、不扣积分)。',
        '',
        '⚠️ 不影响自动出题、作答分析、逐句判分等非对话功能。',
        '',
        '确定关闭吗?',
      ],
    },
    whenOn: '三处对话入口恢复显示,学生可正常提问',
    whenOff: '三处入口隐藏,且服务端直接拒绝对话请求(旧客户端包同样被拒)',
  },
  {
    key: 'semanticQuery',
    icon: ScanSearch,
    name: '「语义查询(向量检索)」',
    description: '语义搜索、相似题、出题去重与会话记忆所依赖的向量化和向量读写。',
    hint: '由服务端执行,对所有家庭立即生效;关闭不会删除已有向量。',
    // The one switch that is read and written through vectorApi, so it can fail while the user
    // settings still answer.
    write: async (on) => (await vectorApi.setSemanticSwitch(on)).enabled,
    question: {
      to: false,
      lines: [
        '关闭「语义查询(向量检索)」后:',
        '',
        '① 不再发起任何向量化 LLM 请求(不扣 embedding 积分);',
        '② 全部 Milvus 向量读写停止(语义搜索 / 相似题 / 出题语义去重 / RAG 召回 / 会话记忆 / 语义缓存全部停用);',
        '③ 家长端报告页「语义搜索」卡隐藏;',
        '④ 语义关联自动发现调度暂停;',
        '⑤ 向量运维操作(回填/重建/重嵌入)将被拒绝。',
        '',
        '已有向量数据保留不删,重新开启即恢复。',
        '',
        '确定关闭吗?',
      ],
    },
    whenOn: '向量化请求 / 向量读写 / 语义搜索 / 语义关联调度全部恢复(立即生效)',
    whenOff: '向量化请求与向量读写已停,语义搜索返回空,调度暂停(已有向量数据保留)',
  },
  {
    key: 'aiDebug',
    icon: Bug,
    name: '「AI 对话调试」',
    description: '在学习会话里显示调试框,排查 AI 出题与对话的问题时使用。',
    hint: '所有家庭的学生都会看到调试框,排查完请关闭。',
    write: async (on) => (await userSettingsApi.setAiDebug(on)).enabled,
    whenOn: '所有家庭学生会话将显示调试框',
    whenOff: '学习会话不再显示调试框',
  },
  {
    key: 'prefetch',
    icon: Zap,
    name: '「预生成下一题」',
    description: '学生作答时就在后台生成下一道题,点「继续学习」不用等。',
    hint: '对所有家庭生效;预生成即扣积分,每次学习可能多扣 1 道题。',
    write: async (on) => (await userSettingsApi.setSessionPrefetch(on)).enabled,
    question: {
      to: true,
      lines: [
        '开启「预生成下一题」后,所有家庭学生作答期间系统会提前生成下一道题(点「继续学习」秒开)。',
        '',
        '⚠️ 预生成的题目会立即扣除出题积分;若学生结束学习时该题未作答,积分不退回——每次学习可能多扣 1 道题的出题积分。',
        '',
        '确定对所有家庭开启吗?',
      ],
    },
    whenOn: '学生作答期间后台预生成,「继续学习」秒开(会多扣 1 道出题积分)',
    whenOff: '每次点击「继续学习」才实时出题',
  },
  {
    key: 'bgTaskLights',
    icon: Lightbulb,
    name: '「显示答题任务指示灯」',
    description: '答题反馈页用一排指示灯显示各项后台任务的状态、结果与耗时。',
    hint: '对所有家庭生效;只管显示,后台任务照常运行。',
    // The call's result isn't used, so the requested value is returned once the call succeeds. A
    // rejection passes through to the caller, and no value is returned.
    write: async (on) => {
      await backgroundTasksApi.setUiShowLights(on)
      return on
    },
    whenOn: '答题反馈页将展示后台任务指示灯(悬浮查看状态/结果/耗时)',
    whenOff: '答题反馈页不再展示任务指示灯',
  },
  {
    key: 'englishTree',
    icon: TreeDeciduous,
    name: '「英语知识大树」租户闸',
    description: '决定是否对本租户放行英语知识大树。',
    hint: '放行只是其中一道闸:云端后端已部署、灰度已开,才会有数据。',
    write: async (on) => (await userSettingsApi.setEnglishTreeEnabled(on)).enabled,
    whenOn: '仅放行本租户,仍需云端后端已部署且灰度已开才有数据(不保证立刻有)',
    whenOff: '本租户不再放行',
  },
]

/**
 * The name keeps its brackets here: turning the watermark off gives 「屏幕水印」已关闭: followed by the
 * whenOff text.
 */
export const switchNotice = ({ name, whenOn, whenOff }: GlobalSwitch, on: boolean): string =>
  on ? `${name}已开启:${whenOn}` : `${name}已关闭:${whenOff}`

/** The capture guard is read last and may fail alone: an older backend doesn't have it. */
export async function readSwitches() {
  // These six reads run in parallel, and one failure rejects the whole function, so the page shows
  // an error and not a mix of read and assumed values. The names on the left match the calls by
  // position; reorder both together.
  const [aiChat, aiDebug, prefetch, lights, semanticQuery, englishTree] = await Promise.all([
    userSettingsApi.getAiChat(),
    userSettingsApi.getAiDebug(),
    userSettingsApi.getSessionPrefetch(),
    backgroundTasksApi.getUiShowLights(),
    vectorApi.getSemanticSwitch(),
    userSettingsApi.getEnglishTreeEnabled(),
  ])
  // Starts after the other six have succeeded. Every failure of this read becomes null, whatever
  // its cause, so it can't reject readSwitches.
  const guard = await userSettingsApi.getCaptureGuard().catch(() => null)
  // The type makes the compiler demand a value for each key of INITIAL_VALUES. The lights may be
  // read as null, which counts as off.
  const values: typeof INITIAL_VALUES = {
    captureProtect: guard?.protect ?? INITIAL_VALUES.captureProtect,
    captureWatermark: guard?.watermark ?? INITIAL_VALUES.captureWatermark,
    aiChat: aiChat.enabled,
    semanticQuery: semanticQuery.enabled,
    aiDebug: aiDebug.enabled,
    prefetch: prefetch.enabled,
    bgTaskLights: lights?.enabled === true,
    englishTree: englishTree.enabled,
  }
  // Without a guard, the two capture values above are mere defaults. hasGuard tells the page so,
  // and it then shows those cards as unread.
  return { values, hasGuard: Boolean(guard) }
}

/**
 * Must name exactly the switches whose values come from getCaptureGuard; a key left out would show
 * a default as if it had been read.
 */
export const needsGuard = (key: SwitchKey): boolean => key === 'captureProtect' || key === 'captureWatermark'
