/*
 * Shows the outline beside the sheets on which an article is written, one block for each
 * paragraph. The sheets, panels and running work live in the store of a desk made once per mount;
 * the page reads that state, derives length, progress and busy flags from it, and passes the desk
 * down so that the blocks can change it. The desk runs its work through the page's `useAction`,
 * which is how `action.busy` can tell here what is going on. Paper style and the opened guide are
 * plain local state.
 */
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { Folded } from '#kit/widgets/Folded.tsx'
import { useStore } from '#service/store.ts'
import { WRITING_HOME_PATH, writingWorkshopPath } from '../cards.ts'
import type { WritingGenre } from '../genres.ts'
import { OPENING_GUIDE_GENRES } from '../guides/content/firstParagraph.ts'
import { type OpeningGuideDoc, OpeningGuideModal } from '../guides/OpeningGuideModal.tsx'
import type { ImportAnswer } from '../import/ArticleImportDialog.tsx'
import { countHanzi } from '../measures.ts'
import { PaperPicker } from '../paper/PaperPicker.tsx'
import { resolvePaperStyle } from '../paper/paperStyles.ts'
import styles from './article.module.css'
import { applyFixOption } from './check/checkFlows.ts'
import { FixOptionPicker } from './check/FixOptionPicker.tsx'
import { createDesk, type LoadedCard } from './desk.ts'
import { OutlinePanel, OutlineProgressHeader } from './OutlinePanel.tsx'
import { buildOutlineAnchors, computeOutlineProgress } from './outline.ts'
import { BottomRow, LengthBar, SaveState, WritingNotes } from './PaperBars.tsx'
import { ParagraphBlock } from './ParagraphBlock.tsx'
import { joinTexts } from './sheets.ts'

const MERGE_QUESTION = {
  title: '这篇在别处也改过',
  body: '另一个窗口或设备上存过新的段落，和这张稿纸不一样。\n要把那边新写的段落也放到这张稿纸上吗？两边写的都会留着，多出来的再由你删。',
  confirmText: '两边都留下',
  cancelText: '先不保存',
}

interface WritingDeskProps {
  studentId: string
  workspaceId: string
  genre: WritingGenre
  loaded: LoadedCard
  reload: () => void
}

export function WritingDesk({ studentId, workspaceId, genre, loaded, reload }: WritingDeskProps) {
  const { card } = loaded
  const navigate = useNavigate()
  const action = useAction()
  const [confirm, confirmation] = useConfirm()
  // A save may only get its turn when the page has gone, and nobody would answer.
  const isHere = useRef(false)
  // The flag is set in the effect because React's strict mode runs cleanup and effect once more
  // after mounting; a flag set only at creation would then stay false.
  useEffect(() => {
    isHere.current = true
    return () => {
      isHere.current = false
    }
  }, [])
  // After unmounting this resolves to false at once, and the dialog isn't opened.
  const askToMerge = async () => isHere.current && confirm(MERGE_QUESTION)
  // The initializer runs once, so this desk keeps the ids and the card of the first render; the
  // key in the page makes a new one for another article. Later cards come in through `takeCard`.
  const [desk] = useState(() => createDesk(studentId, workspaceId, card, action.run, askToMerge))
  // Runs for the first card too, right after the desk was made from it, and again when a reload
  // brings a new `loaded`.
  useEffect(() => desk.takeCard(loaded), [desk, loaded])
  const state = useStore(desk.store)
  const { sheets, dirty, checking, fixing, picker } = state
  // The desk gives both the draft to keep and the way to restore it. The record name holds student
  // and workspace, so drafts of two articles don't mix.
  useUnsaved({
    record: `writing.paper.${studentId}.${workspaceId}`,
    dirty,
    draft: desk.keptPaper(),
    restore: desk.restore,
    save: () => desk.leave('elsewhere'),
  })
  const [paper, setPaper] = useState(() => resolvePaperStyle(card.stage))
  const [guide, setGuide] = useState<OpeningGuideDoc | null>(null)

  const anchors = useMemo(() => buildOutlineAnchors(card.steps), [card.steps])
  // Sheets without an entry drop out here. A first check that failed stays in, with an undefined
  // outline.
  const outlines = sheets.flatMap(({ entry }) => (entry ? [{ ...entry, outline: entry.result?.outline }] : []))
  const progress = computeOutlineProgress(outlines, anchors)
  const length = countHanzi(joinTexts(sheets))
  // The task's own target wins, then the genre's minimum for this stage, then 600. With no target
  // and a minimum of 450, the bar aims at 450.
  const target = card.steps.prompt?.targetWords ?? genre.minChars[card.stage] ?? 600
  // A check saves unsaved sheets first as part of its own action, so `busy('save')` alone would
  // miss that.
  const saving = action.busy('save') || checking?.phase === 'save'
  // The names match those given to `desk.leave`: while one way out is still busy, the other
  // buttons that leave are off and the blocks are locked.
  const isLeaving = action.busy('workshop') || action.busy('home') || action.busy('elsewhere')
  // One check or fix anywhere counts for each block, and no paragraph can be deleted meanwhile,
  // since both work with positions in the list of sheets.
  const isBusy = !!(checking || fixing)
  const toHome = () => navigate(`${WRITING_HOME_PATH}?genre=${encodeURIComponent(card.genreId)}`)

  return (
    <div className={styles.desk}>
      {confirmation}
      <StickyTop>
        <PageHead
          title={`写文章 · ${card.genreName}`}
          note="左边是你的构思，右边是可以直接写的稿纸 —— 写的时候不用再回去翻。"
        >
          <LengthBar length={length} target={target} />
          <SaveState dirty={dirty} saving={saving} savedAt={state.savedAt} />
          <Button disabled={isLeaving} onClick={() => desk.leave('home', toHome)}>
            回到文章列表
          </Button>
          <Button tone="primary" disabled={!dirty || saving} onClick={desk.save}>
            {saving ? '保存中…' : '保存'}
          </Button>
        </PageHead>
        <div className={styles.failure}>{state.error && <Notice tone="warn">{state.error}</Notice>}</div>
      </StickyTop>
      <ImportNotice />
      {state.success && <Notice tone="ok">{state.success}</Notice>}

      <div className={styles.columns}>
        <Card
          className={styles.reference}
          title="构思参考"
          actions={
            <Button
              small
              aria-label="编辑构思（回到构思工作台）"
              title="回构思工作台改这几步 —— 改完点「开始写文章」就回到这页，稿子不会丢"
              disabled={isLeaving}
              onClick={() => desk.leave('workshop', () => navigate(writingWorkshopPath({ workspaceId })))}
            >
              {action.busy('workshop') ? '保存中…' : '编辑'}
            </Button>
          }
        >
          <OutlineProgressHeader progress={progress} anchors={anchors} />
          <Folded about="构思参考">
            <OutlinePanel steps={card.steps} anchors={anchors} progress={progress} />
          </Folded>
        </Card>

        <Card className={styles.paper}>
          <div className={`row ${styles.tools}`}>
            <b>稿纸</b>
            <PaperPicker paper={paper} stage={card.stage} onChange={setPaper} />
            <WritingNotes onEscape={desk.dropConfirmations} />
            <span className="small">一段一块纸，段首自动缩进两格。写多少段都行 —— 构思卡里的三段只是建议。</span>
          </div>
          {sheets.map((sheet, at) => (
            <ParagraphBlock
              key={sheet.key}
              desk={desk}
              sheet={sheet}
              number={at + 1}
              paper={paper}
              anchors={anchors}
              isBegun={state.begun === sheet.key}
              isLocked={isLeaving}
              isBusy={isBusy}
              canDelete={sheets.length > 1 && !isBusy}
              menu={state.menu === sheet.key ? (state.confirming ?? 'open') : 'closed'}
              phase={checking?.key === sheet.key ? checking.phase : undefined}
              fixing={fixing?.key === sheet.key ? fixing : undefined}
              onGuide={at === 0 && OPENING_GUIDE_GENRES.includes(genre.id) ? setGuide : undefined}
            />
          ))}
          <BottomRow
            desk={desk}
            state={state}
            card={card}
            length={length}
            target={target}
            isMarking={action.busy('ending')}
            onMark={(clear) => desk.setEndingMark(clear, reload)}
          />
        </Card>
      </div>

      {picker && (
        <FixOptionPicker
          fix={picker}
          onPick={(option) => applyFixOption(desk, option)}
          onClose={() => desk.set({ picker: undefined })}
        />
      )}
      {guide && <OpeningGuideModal doc={guide} onClose={() => setGuide(null)} />}
    </div>
  )
}

/** Saving and a failure stay in sight down a long article; `--desk-top` tells how much room they take. */
function StickyTop({ children }: { children: ReactNode }) {
  const top = useRef<HTMLDivElement>(null)
  useEffect(() => {
    const element = top.current!
    // The line being written stays clear of the head. A custom property on the root would have the whole page restyled
    // whenever a paragraph gets the focus.
    const root = document.documentElement.style
    // The height changes with the window and with the failure notice, so it is observed and not
    // measured once. A head of 100px gives a scroll padding of 172px; one of 40px would give 112px
    // and is raised to 120px.
    const observer = new ResizeObserver(() => {
      const { offsetHeight: height } = element
      element.parentElement!.style.setProperty('--desk-top', `${height}px`)
      root.scrollPaddingTop = `${Math.max(120, height + 72)}px`
    })
    observer.observe(element)
    // The root outlives this page, so its padding has to be taken back; the property on the parent
    // goes with the element.
    return () => {
      observer.disconnect()
      root.scrollPaddingTop = ''
    }
  }, [])
  return (
    <div ref={top} className={styles.top}>
      {children}
    </div>
  )
}

function ImportNotice() {
  // Location state is null unless the navigation brought some, so both the object and its
  // `imported` part may be absent.
  const imported = (useLocation().state as Partial<ImportAnswer> | null)?.imported
  // Dismissal lives in this component only; mounting it again with the same location state shows
  // the notice again.
  const [isDismissed, setDismissed] = useState(false)
  if (!imported || isDismissed) return null
  return (
    <Notice>
      <div className={styles.imported}>
        <div>
          <p>
            <b>这篇正文是你上传的原稿</b>：按原来的分段放进了 {imported.paragraphs} 段
            {imported.title && `，标题「${imported.title}」已放进左边的题目`}。
          </p>
          <p>
            左边的构思是从这篇文章里读出来的 —— {imported.summary}
            <span className="muted">
              （只有能指回原文的内容才会被写进构思，所以宁可少几处，也不替你补没写过的事。）
            </span>
          </p>
        </div>
        <Button small onClick={() => setDismissed(true)}>
          知道了
        </Button>
      </div>
    </Notice>
  )
}
