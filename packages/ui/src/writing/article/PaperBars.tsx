import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { WritingWorkspace } from '#service/api/writingApi.ts'
import { WRITING_LIMITS } from '../limits.ts'
import paperStyles from '../paper/paper.module.css'
import { isBlank } from '../paper/paragraphs.ts'
import { usePopover } from '../paper/usePopover.ts'
import styles from './article.module.css'
import { formatMoment } from './check/checkTexts.ts'
import type { Desk, DeskState } from './desk.ts'

const { articleMaxParagraphs, fixIssueSugarCost, fixIssueOptionCount } = WRITING_LIMITS

type Length = { length: number; target: number }

export function LengthBar({ length, target }: Length) {
  const isReached = length >= target
  const percent = target > 0 ? Math.min(100, Math.round((100 * length) / target)) : 0
  return (
    <div
      className={styles.length}
      role="progressbar"
      aria-label="写作字数进度"
      aria-valuemin={0}
      aria-valuemax={target}
      aria-valuenow={Math.min(length, target)}
      title={`已写 ${length} 字，目标 ${target} 字`}
    >
      {isReached ? (
        '已达目标'
      ) : (
        <span>
          <b>{length}</b> / {target} 字
        </span>
      )}
      <div className={classes('bar', isReached && 'ok')}>
        <i style={{ width: `${percent}%` }} />
      </div>
    </div>
  )
}

export function SaveState({ dirty, saving, savedAt }: { dirty: boolean; saving: boolean; savedAt?: string }) {
  const look = dirty ? 'dirty' : saving ? 'saving' : 'saved'
  const texts = {
    dirty: '有改动没保存',
    saving: '保存中…',
    saved: savedAt ? `已保存 ${formatMoment(savedAt)}` : '已保存',
  }
  return (
    <span className={styles.saveState} data-look={look} role="status">
      {texts[look]}
    </span>
  )
}

export function WritingNotes({ onEscape }: { onEscape: () => void }) {
  const { area, isOpen, toggle, close } = usePopover(onEscape)
  return (
    <div ref={area}>
      <Button small title="怎么用这块稿纸（检查这一段怎么算、糖豆怎么算）" aria-expanded={isOpen} onClick={toggle}>
        <span aria-hidden>ⓘ</span>写作须知
      </Button>
      {isOpen && (
        <div className={paperStyles.popover} role="dialog" aria-label="写作须知">
          <p className="row spread">
            <b>写作须知</b>
            <Button tone="soft" small onClick={close}>
              知道了
            </Button>
          </p>
          <p>
            一段一块纸，<b>段首自动缩进两格</b>。写多少段都行 —— 构思卡里的三段只是建议， 不是必须写满的三段。
          </p>
          <p>
            写的时候按<b>回车</b>就开下一段 —— 光标后面的字会一起带到新的一段，接着打就行。
          </p>
          <p>
            「检查这一段」会先自动保存这份稿子，然后<b>一次</b>
            {
              '把 14 项清单（错别字 → 标点 → 字词 → 病句 …） 和整段读感一起查完：14 项逐项标等级，通过 / 可优化 / 需要改。 只有「需要改」挡你继续；「可优化」可以不理，也可以顺手改。'
            }
          </p>
          <p>
            <b>只报明显问题</b>
            {` —— 可改可不改的会标成「可优化」，不会拦你。 每条意见后面的「AI 改这一处」花 ${fixIssueSugarCost} 个糖豆， 一次最多给你 ${fixIssueOptionCount} 个改法、你挑一个写进去（改不出来不扣）， 改的时候会带上前后文，免得改完跟上下文打架。`}
          </p>
        </div>
      )}
    </div>
  )
}

interface BottomRowProps extends Length {
  desk: Desk
  state: DeskState
  card: WritingWorkspace
  isMarking: boolean
  onMark: (clear: boolean) => void
}

export function BottomRow({
  desk,
  state: { sheets, isReplacing },
  card,
  length,
  target,
  isMarking,
  onMark,
}: BottomRowProps) {
  const isEnded = !!card.articleEndingId
  const isEmpty = sheets.every(({ paragraph }) => isBlank(paragraph.text))
  const fill = () => desk.fill(card.steps)
  return (
    <footer className={styles.bottom}>
      <div className="row spread">
        <Button
          disabled={isEnded || sheets.length >= articleMaxParagraphs}
          title={isEnded ? '已经标记结尾 —— 想接着写，先取消结尾标记' : undefined}
          onClick={desk.addParagraph}
        >
          ＋ 加一段
        </Button>
        <span className="muted">
          全篇 {length} 字{length >= target ? '（已到目标字数）' : `，还差 ${target - length} 字`}
        </span>
      </div>
      <div className="row spread">
        {isEnded ? (
          <div className="row">
            <Chip tone="ok">已标记结尾 · 这篇算写完了</Chip>
            <Button small busy={isMarking} onClick={firstClick(() => onMark(true))}>
              {isMarking ? '处理中…' : '取消标记，继续写'}
            </Button>
          </div>
        ) : (
          <div className="row">
            <Button
              tone="soft"
              busy={isMarking}
              title="把最后一段标成结尾 —— 标完之后，这篇算写完，可以去文章列表按中考标准评分"
              onClick={firstClick(() => onMark(false))}
            >
              {isMarking ? '标记中…' : '标记最后一段为结尾'}
            </Button>
            <span className="small">标完这篇就算写完，可以去文章列表按中考标准评分</span>
          </div>
        )}
        {isReplacing ? (
          <div className="row">
            <span className={styles.warning}>现在写的内容会全部没有，确定替换？</span>
            <Button tone="danger" small onClick={firstClick(fill)}>
              确定替换
            </Button>
            <Button small autoFocus onClick={firstClick(() => desk.set({ isReplacing: false }))}>
              取消
            </Button>
          </div>
        ) : (
          <Button
            tone="quiet"
            small
            title={isEmpty ? '把构思卡里你写过的草稿搬成初稿' : '会替换掉现在写的内容，只搬你自己在构思卡里写过的话'}
            onClick={isEmpty ? fill : () => desk.set({ isReplacing: true })}
          >
            {isEmpty ? '按构思填初稿' : '用构思草稿覆盖全文'}
          </Button>
        )}
      </div>
    </footer>
  )
}
