// Reads the homework that teachers write on the board or send to the class. No two of them write it alike.
import { TASK_FIELD_MAX } from '#page/papers/homeworkTasks/taskDay.ts'
import { countOf } from '#server/sums.ts'
import { SUBJECT_NAME as NAME, subjectsIn } from './subjectNames.ts'

export interface ListedTask {
  /** Empty where the list names none. */
  subject: string
  content: string
  detail?: string
}

const NAMES = `${NAME}(?:[、和及与/+\\s]+${NAME}){0,9}`
/** What titles are made of: when, for whom, and that it is homework. 复习 alone is a task. */
const TITLE_WORD = [
  '作业(?!本)单?|(?:学习)?任务(?!单)|内容|计划|清单|登记|安排|布置|通知|公[示告]|提醒|如下|以下|来[啦了喽咯]|(?<=作业)(?:有|汇总)',
  '期[中末]|[考课]前|阶段|冲刺|[寒暑]假|小长假|假期|元旦|春节|清明|端午|中秋|国庆|星期|礼拜',
  String.raw`(?:总?复|预)习(?=阶段|的|作业(?!本)|计划|任务|清单|内容|安排|第\d+[天日])`,
  '[早晚][读辅托]|[早午晚]间|[早晚]自习|每[日天]|家庭|家校本|课[后外]|回家|书面|口头|小学|初中|高中|孩子|同学|小?朋友|家长|大家|老师|辛苦|督促|完成(?=[以如]下)|请(?=.{2,12}[:：])|(?:看清要求|按要求|认真|按时|完成)+(?=[:：])|各科|语数英?',
  String.raw`总?(?:预计|时长|用时|大?约|共)+\s*\d+\s*分钟`,
  '[今明后第一二三四五六七八九十本年月日号晚周末天初高级班的份节们是已]',
].join('|')
/** After a subject: "今日作业如下". */
const HOMEWORK = String.raw`\s*(?:${TITLE_WORD})+(?<=作业.{0,9})(?:[\d.月日]+(?=[:：]))?`
/** "1背诵21课2完成练习册": what a number without a point stands before; but "抄2默1" counts how often. */
const DOING =
  '(?<![抄默听读写背]\\d)(?=背|抄|默|听|读|朗读|熟读|阅读|预习|复习|订正|完成|练[习字]|写|做|画|口算|准备|带)'
const MARK = String.raw`(?:[(（]?(?:\d{1,2}|[一二三四五六七八九十])(?:[)）.．]|、(?![一二三四五六七八九十]))(?!\d)|\d{1,2}${DOING}|[①-⑳•·●○■◆★☆▶➤☐□✓*]|[-√](?!\d+[-+＋×÷])|\d?\p{Extended_Pictographic}|\d\uFE0F?\u20E3|\uFE0F|\d{1,2}\s*(?=${NAME}))\s*`

/** What parts a subject from its tasks: brackets, a colon, a blank or the first number, or it stands alone on its line. */
const HEAD = [
  String.raw`[【[「(（<〈](?:${TITLE_WORD}){0,12}(?<boxed>${NAMES}|[语数英物化生史地政科])(?:老师|${HOMEWORK})?[】\]」)）>〉]\s*[:：]?`,
  String.raw`《(?<titled>${NAMES})》\s*(?:[:：]|$)`,
  String.raw`(?<named>${NAMES})(?:\s*\p{Script=Han}{0,2}老师|学科|${HOMEWORK})?(?:[（(][^）)]*[）)])?\s*(?:[\p{Extended_Pictographic}\uFE0F]\s*){0,9}(?:[:：—~-]+|(?=\s|[(（]?\d{1,2}[)）.、．](?!\d)|[①-⑳]|[^\p{L}\p{N}】\])）」]*$))`,
  '(?<short>[语数英物化生史地政科])(?:[:：]|(?<=^.)\\s)',
].join('|')

const GREETING =
  /^(?:@\S+(?:\s+|$))?(?:(?:[您你]们?好|(?:各位|尊敬的|亲爱的).{0,4}(?:家长|同学)(?:们|朋友)*(?:.{0,3}好)?|(?:家长|同学|孩子|大家)(?:们|朋友)*.{0,3}好|(?:[早晚]上|[上中下]午)好)[，,！!~：:\s]*)*/
const IN_TITLE = String.raw`(?:${TITLE_WORD}|\P{L})`
const ANY_HEAD = HEAD.replace(/\?<\w+>/g, '?:')
/** "345×6　708×4" and "82-39" have no letters either, but are things to do; "12-28" and "***12.28***" are dates. */
const SUMS = String.raw`(?=\P{L}*$).*(?:[\d)）]\s*(?:[+＋×÷]|\*\s*\d|[=＝](?!=))|(?<![\d.:：/-])(?!20[2-9]\d-|2\d-\d+-)(?:1[3-9]|[2-9]\d|\d{3,4})[-－]\d)`
/** A whole line ("【第17周周一作业】"), or up to its tasks ("今日作业：语文：…"). But "1、寒假作业" and "完成：1、3、5" are things to do or to bring. */
const TITLE = new RegExp(
  String.raw`^(?![(（]?\d{1,2}[)）.、．](?!\d)|[①-⑳]|${SUMS}|.*完成[:：](?=\P{L}*$).*\d|${ANY_HEAD})(?:${IN_TITLE}+$|${IN_TITLE}+?(?:(?<=作业.{0,60}[:：\s])|(?=${ANY_HEAD})))`,
  'u',
)
/** Of subjects that tasks can't have. */
const OTHER_NAME = '体育|音乐|美术|劳动|书法|信息|心理'
/** "今天没有书面作业，": a task may follow. */
const NOTHING = new RegExp(
  `^(?:[今明][日天晚])?(?:(?:${NAME}|${OTHER_NAME})[:：\\s]*)?(?:暂?无|没有?)(?:布置)?(?:${NAME}|${TITLE_WORD})*(?:$|[，,！!\\s]+)`,
)
const NO_TASK =
  /^(?:收到|好的(?=$|\P{L}|收到|谢|老师)|请问(?!候)|请?督促(?:孩子)?(?:按时|认真)*(?:完成)?(?:作业)?$|辛苦|谢谢|感谢|祝|(?:周末|假期|节日)愉快|以上|如有(?:疑问|问题)|(?:请?让?孩子们?|大家|同学们?)?(?:早点|好好|注意)休息|(?:作业)?(?:预计)?总?(?:时长|用时)|天气[:：]|(?:\[\p{Script=Han}+\])+$|\d{1,2}[./]\d{1,2}$)/u
/** What stands before each message that is copied out of a chat: "数学王老师 12/29 17:20", "王老师:"; but not "写信给妈妈：" or "作文《我的妈妈》：". */
const SENDER =
  /^(?![^\s:：]*[给让请帮问访听])[^\s:：《]{0,12}(?:老师|班主任|妈妈|爸爸)(?:[（(][^）)]*[）)]|[^\p{Script=Han}\s:：（()）])*\s*(?:[:：]|(?:\d[\d年月日/.-]*\s+)?\d{1,2}:\d{2}(?::\d{2})?$)/u
/** "明天穿校服，收到请回复", "明天穿校服！请大家收到回复" */
const REPLY_WANTED =
  /(?<![，,、！!\s])[，,、！!\s]*(?:请(?:大家|各位|家长们?)+)?(?:收到|看到|知悉)[后了]?请?(?:回复|回个?1|接龙).*$/
/** What follows belongs to no subject. */
const ELSEWHERE = new RegExp(
  `^[【[]?(?:${OTHER_NAME}|[体音美劳][:：】\\]]|其[他它]|另外|备注|注意|(?:温馨)?提[醒示]|(?=明天.{0,3}[穿戴]))[】\\]]?`,
)
const TO_ALL = /^\s*@(?:所有人|全体)/

/**
 * "期末复习（语文）：" and "语文老师布置" name what follows; on its own or among tasks such a line is one. Its words are read in
 * one way only: 复习 can be read in two, and a line that repeats it would take for ever.
 */
const SUBJECT_TITLE = new RegExp(
  `^(?!${SUMS})(?=((?:${TITLE_WORD}|复习|${NAME}|[^\\p{L}:：])+))\\1(?<colon>[:：])?$`,
  'u',
)
const FIRST_TASK = /^\s*(?:[(（]?[1一][)）.、．]|①|1\uFE0F?\u20E3)/

const HEADS = new RegExp(`(?:(?<=^|[\\s，,.！!)）/|])|(?=【[^】]{1,12}】.))(?:${MARK}){0,9}(?:${HEAD})\\s*`, 'gu')
const LEADING_MARKS = new RegExp(`^(?:${MARK})+`, 'u')
const NAMED_FIRST = new RegExp(`^${NAME}`)
const NAMED_LAST = new RegExp(`[（(【]${NAME}[）)】]$`)
/** "语  文：" is written as wide as "道德与法治：". */
const SPACED_OUT = /(?<!\p{L})(\p{Script=Han})[ \u3000]+(?=\p{Script=Han}[:：])/gu
/** Tasks end with their line or sentence, or where a comma leads to another subject. */
const TASK_END = new RegExp(`[\\n；;。]|[，,](?=\\s*${NAME}[^，,\\s]{3})`)

const DETAIL = /^(.+?)[，,（(]\s*((?:请?(?:各位)?家长|明[天早]|(?:下?周|星期).[早上下午]*交).*?)[)）]?$/
/** On a line of its own it belongs to the task above. */
const LOOSE_DETAIL =
  /^(?:[（(][^（()）]*[）)]$|(?:备注[:：]\s*)?请?(?:各位)?家长|(?:明[天早]|下?周.|星期.)[早上下午读前]*交(?:给|(?!\p{Script=Han}))|请.*[提上]交|要求[:：]|完成后)/u

const AFTER_NUMBER = String.raw`(?:[)）.、．](?!\d)|${DOING})`
const FIRST_NUMBER = new RegExp(String.raw`^[(（]?(\d{1,2})${AFTER_NUMBER}`)

/** Only numbers that count up part a line: "1.背诵第9课2.抄写" does, "练习册第2、3题" doesn't. */
function numbered(text: string, first = FIRST_NUMBER.exec(text)): string[] {
  const circled = text.split(/(?=[①-⑳])/)
  if (circled.length > 1) return circled
  const next = first && new RegExp(`(?<![\\dP第、-])[(（]?${Number(first[1]) + 1}${AFTER_NUMBER}`).exec(text.slice(2))
  if (!next) return [text]
  const at = next.index + 2
  return [text.slice(0, at), ...numbered(text.slice(at))]
}

/** "、" of "2、", "（）" of "（2）". */
const formOfMark = (text: string) =>
  (LEADING_MARKS.exec(text)?.[0] ?? '').replace(/[\d一二三四五六七八九十\s]+/g, '').replace(/[①-⑳]/g, '①')

const bare = (text: string) =>
  text.replace(LEADING_MARKS, '').replace(/^[\s:：，,、]+|(?<![\s，,、/|！!~～.])[\s，,、/|！!~～.]+$/g, '')

/** The tasks of a list, in its order; a subject holds until the next one. */
export function tasksInList(list: string): ListedTask[] {
  const tasks: ListedTask[] = []
  let held = ['']

  /** `mark`: what stood before the subject, "1. " of "1. 语文：背诵第9课 2. 抄写生字". */
  function add(text: string, subjects?: string[], mark = ''): void {
    for (const part of numbered(text.trim(), FIRST_NUMBER.exec(text.trim()) ?? FIRST_NUMBER.exec(mark))) {
      const whole = bare(part).replace(NOTHING, '').replace(REPLY_WANTED, '')
      if (!whole || NO_TASK.test(whole)) continue
      const last = tasks.at(-1)
      if (last && LOOSE_DETAIL.test(whole)) {
        last.detail = [last.detail, whole].filter(Boolean).join('，')
        continue
      }
      const named = subjectsIn(whole)
      const elsewhere = ELSEWHERE.exec(whole)
      if (elsewhere) held = ['']
      // A heading.
      if (elsewhere?.[0] === whole) continue
      // After "3. 英语单词听写" a "4. 跳绳200下" belongs to no subject.
      if (NAMED_FIRST.test(whole)) held = LEADING_MARKS.test(part) && named[0] !== held[0] ? [''] : named.slice(0, 1)
      const task = whole.replace(NAMED_LAST, '')
      const [, content = task, detail] = DETAIL.exec(task) ?? []
      // What names several without being headed by them (带语文书和数学书) belongs to none.
      const own = named.length > 1 ? [''] : named
      // "口算P20（计时，家长签字）" has lost its second bracket with the detail.
      const closed = detail ? content.replace(/[（(][^）)]*$/, '$&）') : content
      const fields = { content: bare(closed).slice(0, TASK_FIELD_MAX), detail: detail?.slice(0, TASK_FIELD_MAX) }
      for (const subject of subjects ?? (own.length > 0 ? own : held)) tasks.push({ subject, ...fields })
    }
  }

  /** Of subjects that a task follows on their line. */
  let marks: string[] = []
  const lines = list.replace(SPACED_OUT, '$1').split(TASK_END)
  for (const [row, line] of lines.entries()) {
    if (TO_ALL.test(line)) held = ['']
    const [sender] = SENDER.exec(line.trim()) ?? []
    if (sender) held = [subjectsIn(sender)[0] ?? '']
    const text = line.trim().slice(sender?.length).replace(GREETING, '').replace(TITLE, '')
    const title = SUBJECT_TITLE.exec(text)
    if (title && !FIRST_TASK.test(text) && (title.groups?.colon || FIRST_TASK.test(lines[row + 1] ?? ''))) {
      held = subjectsIn(text)
      continue
    }
    const heads = [...text.matchAll(HEADS)]
    // After "1、语文：背诵第9课" and "2、数学：口算" a "3、写日记" belongs to no subject, but a "（2）抄写" does.
    const form = formOfMark(text)
    if (form && heads[0]?.index !== 0 && countOf(marks, (mark) => mark === form) > 1) held = ['']
    if (heads[0]?.[0].length < text.length) marks.push(...heads.map(([head]) => formOfMark(head)))
    else if (heads.length > 0) marks = []
    add(text.slice(0, heads[0]?.index))
    for (const [at, head] of heads.entries()) {
      const { boxed, titled, named, short } = head.groups!
      held = subjectsIn(boxed ?? titled ?? named ?? short)
      add(text.slice(head.index + head[0].length, heads[at + 1]?.index), held, head[0])
    }
  }
  return tasks
}
