import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { type BaseQuery, keyChoice, sortChoice } from '../useBankQuery.ts'
import { STAGE_LABELS, VOCAB_POS_LABELS, VOCAB_SOURCE_LABELS } from './wordBank.ts'

export type VocabBankQuery = BaseQuery &
  Partial<
    Record<'level' | 'pos' | 'source' | 'status' | 'wordbook' | 'missing', string> &
      Record<'hasMorphemes' | 'hasKp', true> &
      Record<'frequencyMax' | 'difficultyMax', number>
  >

export const FIRST_QUERY: VocabBankQuery = { page: 1, pageSize: 50, sort: 'word', order: 'asc' }

const choice = keyChoice<VocabBankQuery>
const upTo = (suffix: string) =>
  optionsOf(Object.fromEntries([1, 2, 3, 4, 5].map((n) => [n, `≤ ${n}${suffix}`])), '不限')
const GAPS = { phonetic: '缺音标', meaning: '缺释义', morphemes: '无词素标注', kp: '未挂考点' }

export const WORD_FILTERS = [
  choice('level', '学段', optionsOf(STAGE_LABELS, '全部')),
  choice('pos', '词性', optionsOf(VOCAB_POS_LABELS, '全部')),
  choice('source', '来源', optionsOf(VOCAB_SOURCE_LABELS, '全部')),
  choice('status', '状态', optionsOf({ active: '启用', disabled: '停用' }, '全部')),
  { ...choice('frequencyMax', '词频', upTo('（高频档）'), Number), labelOf: (band: string) => `≤ ${band}` },
  choice('difficultyMax', '难度', upTo(''), Number),
  choice('missing', '数据缺口', optionsOf(GAPS, '不限')),
]

export const WORD_SORT = sortChoice<VocabBankQuery>(
  optionsOf({
    'word:asc': '单词 A→Z',
    'word:desc': '单词 Z→A',
    'frequency:desc': '词频 低频→高频',
    'difficulty:desc': '难度 高→低',
    'updatedAt:desc': '最近修改',
    'createdAt:desc': '最近入库',
  }),
)

export const PAGE_SIZE = choice('pageSize', '每页', ['20', '50', '100', '200'], Number)
