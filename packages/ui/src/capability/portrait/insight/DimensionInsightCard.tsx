/*
 * Draws the dialog for one dimension in a portal over the page, with a header, four sections and a
 * footer. The view, its caption and static texts fill it at once, while the loaded insight feeds
 * the sections and may still be null. useReveal supplies the state and circle that go to the style
 * sheet as data attributes and custom properties. Escape, the button and a click on the mask end
 * in reveal.close, which calls onClose at once when quiet and after the fade otherwise.
 */
import { X } from 'lucide'
import { type CSSProperties, type ReactNode, useRef } from 'react'
import { createPortal } from 'react-dom'
import { entryOf } from '#domain/lookup.ts'
import { clickCount } from '#kit/controls/clickCount.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { useLayer } from '#kit/dialogs/layers.ts'
import type { DimensionInsight } from '#service/api/capabilityApi.ts'
import { DIMENSION_INFO } from '../../dimensionInfo.ts'
import type { ScreenPoint } from '../dial/CapabilityDial.tsx'
import type { DimensionView } from '../dimensionView.ts'
import { InsightWindows, OriginList, RecentChanges } from './InsightSections.tsx'
import { useReveal } from './useReveal.ts'
import './insight.css'

interface DimensionInsightCardProps {
  view: Pick<DimensionView, 'code' | 'name' | 'score' | 'tone'> & { isProcess: boolean }
  /** What the score rests on. */
  line: string
  /**
   * Null until there are figures for this dimension; the sections then get empty lists.
   */
  insight: DimensionInsight | null
  error: string | null
  /**
   * Shown just while there is no insight, so a reload leaves the earlier figures standing.
   */
  loading: boolean
  /** Where the card was opened from. */
  anchor: ScreenPoint | null
  /** Nothing moves. */
  quiet: boolean
  /**
   * Called when the card may be removed, which is after the fade unless quiet is set.
   */
  onClose: () => void
  onRetry: () => void
}

/** One capability: what it is, how it moved, and what moved it. */
export function DimensionInsightCard(props: DimensionInsightCardProps) {
  const { view, line, insight, error, loading, anchor, quiet, onClose, onRetry } = props
  // The callback names reveal before it is declared. That works because it runs on a later event,
  // and the order can't be swapped: useReveal needs the card ref that useLayer returns.
  const card = useLayer<HTMLDivElement>(() => reveal.close())
  // The insight is passed as the content, so its arrival has the circle measured again for the
  // grown card.
  const reveal = useReveal(card, anchor, insight, quiet, onClose)
  // A ref will do, since nothing drawn depends on it.
  const pressedInside = useRef(false)
  const { state, circle } = reveal
  // A name without an entry is allowed for: the header then shows the line, and the definition
  // gives way to the service's description or, if that is empty too, to a fixed sentence.
  const info = entryOf(DIMENSION_INFO, view.name)
  const origins = insight?.origins ?? []
  const recent = insight?.recent ?? []

  // Rendering into the body keeps the mask clear of the clipping and stacking of the elements
  // around the dial.
  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has Escape and the card's button
    <div
      className="pt-dim-mask"
      role="presentation"
      data-reveal={state === 'closing' || state === 'hold' ? state : 'open'}
      onPointerDown={(event) => {
        // Remembers where the press began. A text selection that starts in the card and ends on
        // the mask can raise a click whose target is the mask, so the click alone doesn't tell.
        pressedInside.current = event.target !== event.currentTarget
      }}
      onClick={(event) => {
        // Neither the second half of the double click that opened the card nor selected text let go beside it closes it.
        if (clickCount(event) > 1 || event.target !== event.currentTarget || pressedInside.current) return
        // Starts the closing state; the card stays mounted until onClose has been called.
        reveal.close()
      }}
    >
      <div
        ref={card}
        className="pt-dim-card"
        data-reveal={state}
        role="dialog"
        aria-modal
        aria-labelledby="pt-dim-title"
        tabIndex={-1}
        style={
          {
            '--pt-dim-tone': view.tone,
            ...(circle && {
              '--pt-dim-x': `${circle.x.toFixed(1)}px`,
              '--pt-dim-y': `${circle.y.toFixed(1)}px`,
              '--pt-dim-r': `${circle.r}px`,
            }),
          } as CSSProperties
        }
      >
        <header className="pt-dim-head" style={order(0)}>
          <span className="pt-dim-code">{view.code}</span>
          <div>
            <h2 id="pt-dim-title">{view.name}</h2>
            <p>{info?.assessedVia ?? line}</p>
          </div>
          <p className="pt-dim-score">
            <b>{view.score === null ? '—' : Math.round(view.score)}</b>
            <span>学年达成</span>
          </p>
          <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={reveal.close}>
            <Icon of={X} />
          </button>
        </header>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, also by keys */}
        <div className="pt-dim-body" tabIndex={0}>
          <Block order={1} title="这项能力是什么">
            <p>{info?.definition ?? (insight?.description || '暂无说明。')}</p>
          </Block>
          <Block order={2} title="增减统计" hint="Σ 变化量,不是分数">
            <InsightWindows
              windows={insight?.windows ?? []}
              error={error}
              loading={loading && !insight}
              onRetry={onRetry}
            />
          </Block>
          <Block order={3} title="本月推动它的课标项" hint="按课标项 · 条数降序">
            <OriginList origins={origins} />
          </Block>
          <Block order={4} title="最近 10 次来源" hint="最新在前 · 逐条可追溯">
            <RecentChanges changes={recent} isProcess={view.isProcess} />
          </Block>
          <footer className="pt-dim-foot">
            {view.isProcess
              ? '过程维度的增减来自行为证据(验算、审题、失焦等),没有课标项池,因此不显示「已练 N 个」。'
              : '学年达成分由本学年关联的课标项重新推算;增减 Σ 是每次作答按模板/课标权重折算的 δ(3×w×κ,再乘难度系数),两者不是同一个数。'}{' '}
            {line && `当前口径:${line}`}
          </footer>
        </div>
      </div>
    </div>,
    document.body,
  )
}

/** Sections fade in one after another. */
const order = (place: number) => ({ '--i': place }) as CSSProperties

function Block({
  order: place,
  title,
  hint,
  children,
}: {
  /**
   * The place in the fade sequence. The header takes 0 and the blocks 1 to 4, and the recent
   * changes inside the last block carry on from 5.
   */
  order: number
  title: string
  hint?: string
  children: ReactNode
}) {
  return (
    <section className="pt-dim-block" style={order(place)}>
      <h3>
        {title}
        {hint && <small className="pt-dim-hint">{hint}</small>}
      </h3>
      {children}
    </section>
  )
}
