/*
 * Draws the template console: a tab bar and the one tab body whose key equals the remembered
 * choice, which starts at 'list'. The other bodies are not mounted, so switching tabs discards the
 * component state of the one left behind. A remembered key that matches no branch leaves the frame
 * with its bar and no body.
 */
import { Chip } from '#kit/controls/Chip.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { DeriveTemplateTab } from './DeriveTemplateTab.tsx'
import { ContributionDraftsTab } from './drafts/ContributionDraftsTab.tsx'
import { ExtractedImportTab } from './extract/ExtractedImportTab.tsx'
import { GenerateTemplatesTab } from './generate/GenerateTemplatesTab.tsx'
import { TemplateListTab } from './list/TemplateListTab.tsx'
import { RealExamImportTab } from './RealExamImportTab.tsx'
import styles from './templates.module.css'
import { TEMPLATE_ADMIN_TABS } from './templateTables.ts'

export function TemplateAdminPage() {
  const [tab, setTab] = usePersistentState<string>('admin.templates.tab', 'list')
  const choose = async (other: string) => {
    // Switching unmounts the current tab and its unsaved input, so it waits for settleUnsaved; a
    // falsy result keeps the current tab.
    if (await settleUnsaved()) setTab(other)
  }
  return (
    <ConsoleFrame
      title="题目模板库"
      badge="模板 = 出题思想蓝图(ADR-019):描述解题思想与设问意图,AI 实例化时据此自由创作具体题目; 实时出题按「考点 + 难度 + 错因画像」匹配模板。"
      actions={<Chip tone="warn">临时入口(家长端调试)</Chip>}
    >
      <Tabs className={styles.tabs} label="题目模板库" tabs={TEMPLATE_ADMIN_TABS} value={tab} onChange={choose} />
      {tab === 'list' && <TemplateListTab />}
      {tab === 'derive' && <DeriveTemplateTab />}
      {tab === 'generate' && <GenerateTemplatesTab />}
      {tab === 'exam' && <RealExamImportTab />}
      {tab === 'extract' && <ExtractedImportTab />}
      {tab === 'contribution' && <ContributionDraftsTab />}
    </ConsoleFrame>
  )
}
