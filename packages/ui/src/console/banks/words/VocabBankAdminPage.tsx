import { BankFrame } from '../BankFrame.tsx'
import { useBankQuery } from '../useBankQuery.ts'
import { VocabBrowseTab } from './VocabBrowseTab.tsx'
import { VocabStatsBoard } from './VocabStatsBoard.tsx'
import { FIRST_QUERY, PAGE_SIZE, type VocabBankQuery, WORD_FILTERS, WORD_SORT } from './wordQuery.ts'

const INTRO = (
  <>
    {'词库注册表（`vocab_items`）的查询与统计。全平台任一含词题目作答、名著精读查词都会回传词级证据， 落到学生的 '}
    <code>vocab_mastery</code>
    {'；本页看的是**词库本身 + 全站掌握汇总**， 单个学生的掌握报告在家长端「单词积累」。'}
  </>
)

export function VocabBankAdminPage() {
  const bank = useBankQuery(FIRST_QUERY, [...WORD_FILTERS, WORD_SORT, PAGE_SIZE])
  return (
    <BankFrame<VocabBankQuery>
      title="英文单词库"
      intro={INTRO}
      browseLabel="词库查询"
      browse={<VocabBrowseTab bank={bank} />}
      Board={VocabStatsBoard}
      onGoTo={bank.restart}
    />
  )
}
