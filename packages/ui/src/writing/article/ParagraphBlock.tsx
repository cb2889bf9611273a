import { memo, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import type { OpeningGuideDoc } from '../guides/OpeningGuideModal.tsx'
import { WRITING_LIMITS } from '../limits.ts'
import { countHanzi } from '../measures.ts'
import { ParagraphSheet } from '../paper/ParagraphSheet.tsx'
import type { PaperStyleId } from '../paper/paperStyles.ts'
import { PARAGRAPH_INDENT } from '../paper/paragraphs.ts'
import styles from './article.module.css'
import { CheckPanel } from './check/CheckPanel.tsx'
import { requestIssueFix, runParagraphCheck, setCheckCollapsed } from './check/checkFlows.ts'
import { marksOf } from './check/checkTexts.ts'
import type { Desk, IssuePlace } from './desk.ts'
import type { OutlineAnchor } from './outline.ts'
import type { Sheet } from './sheets.ts'

interface MenuProps {
  desk: Desk
  sheet: Sheet
  menu: 'closed' | 'open' | 'delete'
  canDelete: boolean
}

interface ParagraphBlockProps extends MenuProps {
  number: number
  paper: PaperStyleId
  anchors: readonly OutlineAnchor[]
  isBegun: boolean
  isLocked: boolean
  /** A check or a fix runs, here or in another paragraph. */
  isBusy: boolean
  phase?: 'save' | 'check'
  fixing?: IssuePlace
  onGuide?: (doc: OpeningGuideDoc) => void
}

const { articleCheckMinChars, fixIssueSugarCost } = WRITING_LIMITS
const PHASE_LABELS = { save: '先保存…', check: '逐项检查中…' }

/** Drawn again only when something of its own changes: a key pressed costs one paragraph, not thirty. */
export const ParagraphBlock = memo(function ParagraphBlock(props: ParagraphBlockProps) {
  const { desk, sheet, number, paper, anchors, isBegun, isLocked, isBusy, phase, fixing, onGuide } = props
  const { key, paragraph, entry, fixed, paid } = sheet
  const length = countHanzi(paragraph.text)
  const isShort = length < articleCheckMinChars
  const check = () => runParagraphCheck(desk, key)
  return (
    <article className={styles.block}>
      <header className={styles.blockHead}>
        <h2>第 {number} 段</h2>
        <span className="small">{length} 字</span>
        {onGuide && (
          <span className={styles.guides}>
            <Button
              tone="quiet"
              small
              title="五种开头技巧、四条硬要求、一个可操作的练习方法"
              onClick={() => onGuide('how')}
            >
              开头怎么写
            </Button>
            <Button
              tone="quiet"
              small
              title="十二个常见坑（典型表现 → 问题分析 → 修改方向）、五问自检"
              onClick={() => onGuide('traps')}
            >
              开头常见问题
            </Button>
          </span>
        )}
        <Button
          tone="soft"
          small
          busy={!!phase}
          disabled={isBusy || isShort}
          title={
            isShort
              ? `至少写 ${articleCheckMinChars} 个字再查`
              : '会先把稿子存一次，再一次查完 14 项（逐项标等级）和整段读感'
          }
          onClick={check}
        >
          {phase ? PHASE_LABELS[phase] : '检查这一段'}
        </Button>
        <ParagraphMenu {...props} />
      </header>
      <ParagraphSheet
        label={`第 ${number} 段`}
        value={paragraph.text}
        paper={paper}
        placeholder={number === 1 ? '从第一句开始写……' : '接着上一段往下写……'}
        minRows={number === 1 ? 6 : 4}
        marks={marksOf(entry)}
        disabled={isLocked}
        focusToken={isBegun ? key : undefined}
        caret={PARAGRAPH_INDENT.length}
        onChange={(text) => desk.type(key, text)}
        onSplit={(caret) => desk.splitParagraph(key, caret)}
      />
      {entry && (
        <CheckPanel
          entry={entry}
          anchors={anchors}
          isChecking={!!phase}
          isBusy={isBusy}
          fixes={{
            text: paragraph.text,
            cost: fixIssueSugarCost,
            fixing,
            fixed,
            paidQuotes: paid.map(({ quote }) => quote),
            onFix: (issue, place) => requestIssueFix(desk, key, issue, place),
          }}
          onCollapse={(collapsed) => setCheckCollapsed(desk, key, collapsed)}
          onRetry={check}
        />
      )}
    </article>
  )
})

function ParagraphMenu({ desk, sheet: { key }, menu, canDelete }: MenuProps) {
  const area = useRef<HTMLDivElement>(null)
  const isOpen = menu !== 'closed'
  useOutsidePress(area, () => desk.showMenu(), isOpen)
  useEscape(desk.dropConfirmations, isOpen)
  return (
    <div ref={area} className={styles.menuArea}>
      <Button
        tone="quiet"
        small
        title="这一段的其他操作"
        aria-label="这一段的其他操作"
        aria-expanded={isOpen}
        onClick={() => desk.showMenu(isOpen ? undefined : key)}
      >
        ⋯
      </Button>
      {isOpen && (
        <div className={styles.menu}>
          {menu === 'delete' && <p>删掉就没有了，写的内容不会留。</p>}
          {/* One button for both steps, so that the focus stays on it. */}
          <Button
            tone="danger"
            small
            disabled={!canDelete}
            onClick={firstClick(() => (menu === 'delete' ? desk.remove(key) : desk.set({ confirming: 'delete' })))}
          >
            {menu === 'delete' ? '确定删除' : '删除这一段'}
          </Button>
          {menu === 'delete' && (
            <Button small onClick={firstClick(() => desk.showMenu(key))}>
              算了
            </Button>
          )}
        </div>
      )}
    </div>
  )
}
