import type { CheckLevel } from '#api/writingApi.ts'
import { CHARACTER_RULES } from './proof/characters.ts'
import { GRAMMAR_RULES, JOINT_RULES } from './proof/grammar.ts'
import { MIXED_UP_RULES } from './proof/mixedUp.ts'
import { PAIR_RULES } from './proof/pairs.ts'
import { PUNCTUATION_RULES } from './proof/punctuation.ts'
import type { ProofRule } from './proof/rule.ts'
import { PAUSE_RULES, SENTENCE_RULES } from './proof/sentences.ts'
import {
  BREATH_RULES,
  CLICHE_RULES,
  FEELING_RULES,
  IMAGE_RULES,
  PADDING_RULES,
  READING_RULES,
  REGISTER_RULES,
} from './proof/style.ts'
import { ACTION_RULES, MEASURE_RULES, REPEATED_RULES, WORD_RULES } from './proof/wording.ts'

interface ProofItem {
  id: string
  label: string
  level: CheckLevel
  rules: ProofRule[]
}

const item = (id: string, label: string, level: CheckLevel, rules: ProofRule[]): ProofItem => ({
  id,
  label,
  level,
  rules,
})

export const CHECKLIST: ProofItem[] = [
  item('characters', '错别字', 'major', CHARACTER_RULES),
  item('punctuation', '标点', 'major', [...PUNCTUATION_RULES, ...PAUSE_RULES]),
  item('words', '字词（用得是否恰当）', 'major', [...WORD_RULES, ...PAIR_RULES]),
  item('grammar', '病句', 'major', [...GRAMMAR_RULES, ...MIXED_UP_RULES, ...SENTENCE_RULES]),
  item('particles', '的地得', 'major', []),
  item('padding', '重复啰唆', 'minor', [...REPEATED_RULES, ...PADDING_RULES]),
  item('register', '语体（少用网络语）', 'minor', REGISTER_RULES),
  item('cliches', '套话', 'minor', CLICHE_RULES),
  item('breath', '句子长短', 'minor', BREATH_RULES),
  item('joints', '前后衔接', 'major', JOINT_RULES),
  item('actions', '动作准确', 'major', ACTION_RULES),
  item('feelings', '心情具体', 'minor', FEELING_RULES),
  item('images', '比喻贴切', 'minor', IMAGE_RULES),
  item('measure', '分寸（估计要留余地）', 'minor', MEASURE_RULES),
]

/** What reading the paragraph as a whole finds. */
export { READING_RULES }

/** The last is what to try in a text that has none of the kind. */
export const STRENGTHS: [find: RegExp, note: string, reaction: string, advice: string][] = [
  [
    /(?:(?:([摸蹲攥捏咬擦递按抵踮拽蹬搂拧揉搓捡趴扛蹦踢跺])(?![一了]?\1)|弯下?腰|放[下进]|背起|抓(?!紧|住.{0,6}机会)|抱(?![怨歉])|拍(?:了拍|着)|扑(?!通))[^。]*){2}/,
    '动作一个接一个，看得见',
    '眼前有了这个人的样子',
    '挑最要紧的那一刻，把手上的动作一个接一个写出来，让读者看见他在做什么。',
  ],
  [
    /(?<![好不想图录偶画雕塑头肖摄影])像(?!热锅|往[常日年]|平[时常日]|以[前往]|[这那]样)|仿佛/,
    '比喻让感觉有了形状',
    '一下子懂了那是什么感觉',
    '找一处说不清的感觉，用身边的一样东西打个比方。',
  ],
  [
    /(?:[说问喊叫答道嚷][^。！？“「]{0,6}[：，]?)[“「][^”」]{3,}[”」]|[“「][^”」]{3,}[，。！？…][”」]/,
    '让人物自己开口',
    '好像听见了说话的语气',
    '让人物开一次口：当时的那句原话，比你替他转述更像他。',
  ],
  [
    /灯|影子|脚步声|香味/,
    '用一处光影或声音带出了现场',
    '跟着站到了那个地方',
    '写到转折的地方，添一样当时看得见、听得见的东西，比如一盏灯、一阵脚步声。',
  ],
]
