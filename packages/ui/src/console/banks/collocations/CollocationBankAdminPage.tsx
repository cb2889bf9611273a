import { BankFrame } from '../BankFrame.tsx'
import { useBankQuery } from '../useBankQuery.ts'
import { CollocationBrowseTab } from './CollocationBrowseTab.tsx'
import { CollocationStatsBoard } from './CollocationStatsBoard.tsx'
import { COLLOCATION_FILTERS, COLLOCATION_SORT, type CollocationBankQuery, FIRST_QUERY } from './collocationQuery.ts'

const INTRO = (
  <>
    词库 <code>en_collocations</code>
    {
      '（97,980 条）的只读查询与统计。它是阅读器「本句搭配」、 解析页「解析里的搭配」与搭配本复习卡的共同数据源；学生侧收进本子的记录落在 '
    }
    <code>collocation_mastery</code>。本页看的是<b>词库本身 + 全站收录汇总</b>， 单个学生的搭配本在家长端「搭配积累」。
    <br />
    <b>本页不提供任何修改入口</b> —— 词库由 <code>d:\固定搭配\_tools</code>
    {' 的脚本灌入， 在界面上改一条会让云端库与建库产物分叉，下次重灌即丢。'}
  </>
)

export function CollocationBankAdminPage() {
  const bank = useBankQuery(FIRST_QUERY, [...COLLOCATION_FILTERS, COLLOCATION_SORT])
  return (
    <BankFrame<CollocationBankQuery>
      title="英语固定搭配库"
      intro={INTRO}
      browseLabel="搭配查询"
      browse={<CollocationBrowseTab bank={bank} />}
      Board={CollocationStatsBoard}
      onGoTo={bank.restart}
    />
  )
}
