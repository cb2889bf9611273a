/*
 * Shows the pupil's day as five figures, with the week's bars and a way on to practice beneath
 * them. The raw day, frequency and bean data go through todayView and beansView, and the markup
 * reads the results. The figures start one after another, with delays rising from 80 to 320 in
 * steps of 60. The bars keep their own growth state in WeekBars, so a bar that grows re-renders
 * the figure and not the whole strip. Opening a dimension is left to the parent, while the
 * practice button navigates by itself.
 */
import { ArrowRight } from 'lucide'
import { type CSSProperties, memo, useEffect, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { playSound } from '#kit/sound/playSound.ts'
import type { DimensionView } from './dimensionView.ts'
import { TodayNumber } from './TodayNumber.tsx'
import { beansView, todayView, type WeekBar, weekLabel } from './todayView.ts'
import type { PortraitData } from './usePortraitData.ts'

interface TodayStripProps {
  data: PortraitData
  today: string
  /** Numbers count up and bars grow. */
  animate: boolean
  /**
   * Null leaves out the button for the dimension to strengthen; the practice button doesn't depend
   * on it.
   */
  focus: DimensionView | null
  /** Whether there is a portrait to go on with. */
  hasNextStep: boolean
  onOpenFocus: (dimensionId: string) => void
}

/** The day so far, the week behind it, and what to do next. */
export const TodayStrip = memo(function TodayStrip(props: TodayStripProps) {
  const { data, today, animate, focus, hasNextStep, onOpenFocus } = props
  // The frequency data may be absent, in which case todayView gets undefined for the days.
  const view = todayView(data.today, data.freq?.days, today)
  const beans = beansView(data.beans)
  const { minutes, questions, correct } = view
  // From 60 minutes on the time is shown in hours with one decimal: 59 stays 59 分钟, while 95 gives
  // 1.58, rounded to 1.6 小时. Null minutes fail the test and reach TodayNumber as null, which draws
  // the dash.
  const inHours = minutes !== null && minutes >= 60
  return (
    <section className="pt-today" aria-label="今日学习情况" data-mode={view.mode}>
      <header className="pt-today-date">
        <b>今日学习</b>
        <span>
          {view.dateLine}
          {view.mode === 'idle' && ' · 今天还没开始'}
        </span>
      </header>
      <ul className="pt-today-cells">
        <li>
          <TodayNumber
            target={inHours ? Math.round((minutes / 60) * 10) / 10 : minutes}
            unit={inHours ? '小时' : '分钟'}
            digits={inHours ? 1 : 0}
            animate={animate}
            delay={80}
          />
          <span>学习时长</span>
        </li>
        <li>
          <TodayNumber target={questions} unit="题" animate={animate} delay={140} />
          <span>今日作答{questions !== null && correct !== null && ` · 对 ${correct}`}</span>
        </li>
        <li>
          <TodayNumber target={view.accuracy} unit="%" animate={animate} delay={200} />
          <span>正确率</span>
        </li>
        <li title="按覆盖率折合进能力值的净变化，单位：百分点">
          <TodayNumber target={view.abilityChange} unit="点" signed animate={animate} delay={260} />
          <span>能力净变化</span>
        </li>
        <li title={beans.title}>
          <span className="pt-today-beans">
            <i aria-hidden>{beans.icon}</i>
            <TodayNumber target={beans.beans} plus animate={animate} delay={320} />
          </span>
          <span>今日{beans.name}</span>
        </li>
      </ul>
      {view.bars.length > 0 && <WeekBars bars={view.bars} animate={animate} />}
      {hasNextStep && <NextStep focus={focus} onOpenFocus={onOpenFocus} />}
    </section>
  )
})

function WeekBars({ bars, animate }: { bars: readonly WeekBar[]; animate: boolean }) {
  // Bars whose index is below this count are marked as grown, so they rise from left to right. The
  // height itself is set from the start as a CSS variable.
  const grown = useGrownBars(bars.length, animate)
  return (
    <figure className="pt-week">
      <div role="img" aria-label={weekLabel(bars)}>
        {bars.map(({ date, height, active, today, label, minutes }, index) => (
          <i
            key={date}
            data-today={today ? '1' : undefined}
            data-empty={active ? '0' : '1'}
            data-grown={index < grown ? '1' : '0'}
            style={{ '--h': `${height}%` } as CSSProperties}
            title={`${label} · ${minutes} 分钟`}
          />
        ))}
      </div>
      <figcaption>近 7 天</figcaption>
    </figure>
  )
}

const FIRST_BAR_MS = 120
const NEXT_BAR_MS = 60

/** How many bars stand at their height: one after the other, or all at once. */
function useGrownBars(count: number, animate: boolean): number {
  const [grown, setGrown] = useState(0)
  // Each timer adds one bar, and the new count runs the effect again, which sets the next timer.
  // Seven bars take 120 + 6 × 60 = 480 ms of waiting in all.
  useEffect(() => {
    if (!animate || grown >= count) return
    const timer = setTimeout(() => setGrown(grown + 1), grown === 0 ? FIRST_BAR_MS : NEXT_BAR_MS)
    // Clears the pending timer on unmount or when an input changes, so that two chains never count
    // at once.
    return () => clearTimeout(timer)
  }, [grown, count, animate])
  // Without animation the full count is returned at once and the state is left alone, so switching
  // it off halfway shows the remaining bars immediately.
  return animate ? grown : count
}

function NextStep({ focus, onOpenFocus }: Pick<TodayStripProps, 'focus' | 'onOpenFocus'>) {
  const navigate = useNavigate()
  return (
    <div className="pt-next">
      {focus && (
        <button
          type="button"
          className="pt-focus"
          title={`查看「${focus.short}」的证据与关联课标项`}
          onClick={() => {
            playSound('open')
            // Hands over the id alone; what opens is up to the owner of the strip.
            onOpenFocus(focus.dimensionId)
          }}
        >
          <small>待补强</small>
          <span>
            {focus.short} {Math.round(focus.score ?? 0)} 分
          </span>
        </button>
      )}
      <Button
        tone="primary"
        onClick={firstClick(() => {
          playSound('open')
          navigate('/training')
        })}
      >
        继续练习
        <Icon of={ArrowRight} size={16} />
      </Button>
    </div>
  )
}
