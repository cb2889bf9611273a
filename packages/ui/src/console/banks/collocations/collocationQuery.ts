import { entryOf } from '#domain/lookup.ts'
import { COLLOCATION_SOURCE_LABELS } from '#english/phrases.ts'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { type BaseQuery, type Choice, keyChoice, sortChoice } from '../useBankQuery.ts'

export const COLLOCATION_EXAM_LEVELS = [
  '初中',
  '高中',
  '大学四级',
  '大学六级',
  '考研',
  '英语专四',
  '英语专八',
  '托福',
  '雅思',
  'GRE',
  '拓展',
]

const placeOf = (level: string) => COLLOCATION_EXAM_LEVELS.indexOf(level) + 1 || COLLOCATION_EXAM_LEVELS.length + 1
export const compareExamLevels = (one: string, other: string) =>
  placeOf(one) - placeOf(other) || one.localeCompare(other)
export const sortExamLevels = (levels: readonly string[] | null) => (levels ?? []).toSorted(compareExamLevels)

export const sourceKindLabel = (kind: string) => entryOf(COLLOCATION_SOURCE_LABELS, kind) ?? kind

export type CollocationBankQuery = BaseQuery &
  Partial<Record<'n' | 'pmiMin' | 'freqMin', number> & Record<'level' | 'missing', string> & { hasSenses: boolean }>

export const FIRST_QUERY: CollocationBankQuery = { page: 1, pageSize: 50, sort: 'freq', order: 'desc' }

const choice = keyChoice<CollocationBankQuery>

/** A choice of senses and a choice of gaps exclude each other. */
export const COLLOCATION_FILTERS: Choice<CollocationBankQuery>[] = [
  choice('n', '词数', optionsOf({ 2: '2 词', 3: '3 词', 4: '4 词', 5: '5 词' }, '全部'), Number),
  choice('level', '学段', [{ value: '', label: '全部' }, ...COLLOCATION_EXAM_LEVELS]),
  {
    ...choice('hasSenses', '中文释义', optionsOf({ yes: '有释义', no: '无释义' }, '不限')),
    valueIn: ({ hasSenses }) => (hasSenses === undefined ? '' : hasSenses ? 'yes' : 'no'),
    patchOf: (value) => ({ hasSenses: value ? value === 'yes' : undefined, missing: undefined }),
  },
  {
    ...choice('missing', '数据缺口', optionsOf({ senses: '无中文释义', level: '无学段档', pmi: '无 PMI' }, '不限')),
    patchOf: (value) => ({ missing: value || undefined, hasSenses: undefined }),
  },
  choice('pmiMin', 'PMI', optionsOf({ 4: '≥ 4（宽松）', 6: '≥ 6（强搭配）', 9: '≥ 9（很紧）' }, '不限'), Number),
  choice('freqMin', '语料频次', optionsOf({ 20: '≥ 20', 50: '≥ 50', 200: '≥ 200', 1000: '≥ 1000' }, '不限'), Number),
]

export const COLLOCATION_SORT = sortChoice<CollocationBankQuery>(
  optionsOf({
    'freq:desc': '语料频次 高→低',
    'freq:asc': '语料频次 低→高',
    'pmi:desc': '搭配强度 强→弱',
    'pmi:asc': '搭配强度 弱→强',
    'n:asc': '词数 少→多',
    'n:desc': '词数 多→少',
    'phrase:asc': '拼写 A→Z',
  }),
)
