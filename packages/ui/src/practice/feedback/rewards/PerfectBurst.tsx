/*
 * Draws the celebration over the page and leaves all timing to useBurst. The phase that comes back
 * decides what is mounted: the scene stays throughout, the orb exists only during 'fly', and the
 * level or candy banner only after 'landed'. A click anywhere calls close, which merely starts the
 * fade; onClose follows when the fade has ended, so the parent must keep this component mounted
 * until then.
 */
import { type CSSProperties, useState } from 'react'
import { createPortal } from 'react-dom'
import { classes } from '#kit/controls/classes.ts'
import { useLayer } from '#kit/dialogs/layers.ts'
import { formatSignedDelta } from '#kit/format.ts'
import { RESULT_BURST_COLOURS } from '#kit/widgets/resultBurst.ts'
import { LEVEL_UP_CANDY_NAME } from '#pets/petLevel.ts'
import type { PetExpGrant } from '#service/api/attemptsApi.ts'
import { CONFETTI } from './confetti.ts'
import styles from './PerfectBurst.module.css'
import { useBurst } from './useBurst.ts'

/**
 * The draw scales with the length, so quotes can be added or removed freely as long as one
 * remains.
 */
const PERFECT_QUOTES = [
  '答案正确 + 思路满分,这套连招太漂亮了!',
  '完美无瑕,你就是这个知识点的王者!',
  '逻辑严丝合缝,老师看了都要给你点赞!',
  '一次做对还说得清,高手就是不一样!',
  '继续保持,满分正在向你招手!',
  '这波操作行云流水,强得离谱!',
]

/**
 * Taken by place: the first three entries of the shared colours must stay in this order.
 */
const [gold, amber, lightGold] = RESULT_BURST_COLOURS
/**
 * Custom properties are inherited, so setting them on the layer reaches the pieces inside. The
 * cast is needed because CSSProperties does not know these names.
 */
const PALETTE = { '--gold': gold, '--amber': amber, '--light-gold': lightGold } as CSSProperties

interface PerfectBurstProps {
  masteryDelta: number
  evidenceScore: number
  petExp?: PetExpGrant | null
  onClose: () => void
}

/** Celebrates a perfect answer over the whole window; a click goes on. */
export function PerfectBurst({ masteryDelta, evidenceScore, petExp = null, onClose }: PerfectBurstProps) {
  const { phase, isClosing, showsGain, orb, close } = useBurst(petExp, onClose)
  const layer = useLayer<HTMLDivElement>(close)
  // Drawn in the initialiser, once a mount; drawn in the render body, the quote would change with
  // each phase.
  const [quote] = useState(() => PERFECT_QUOTES[Math.floor(Math.random() * PERFECT_QUOTES.length)])
  // A level-up puts the level on the orb and in the banner, and it keeps the candy hint away even
  // when canLevelUp is set too.
  const levelUp = petExp?.levelUp === true
  return createPortal(
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape and the button inside do the same
    <div
      ref={layer}
      className={classes(styles.layer, isClosing && styles.closing)}
      style={PALETTE}
      data-phase={phase}
      role="dialog"
      aria-label="完美回答"
      tabIndex={-1}
      onClick={close}
    >
      <div className={styles.scene}>
        <div className={styles.rays} />
        <div className={styles.halo} />
        {CONFETTI.map(({ symbol, style }, index) => (
          <span key={index} className={styles.piece} style={style} aria-hidden>
            {symbol}
          </span>
        ))}
        <div className={styles.core}>
          <span className={styles.cup} aria-hidden>
            🏆
          </span>
          <h2>完美回答</h2>
          <p className={styles.english}>PERFECT!</p>
          {(masteryDelta > 0 || evidenceScore > 0) && (
            <p className={styles.rewards}>
              {masteryDelta > 0 && <span>掌握度 {formatSignedDelta(masteryDelta)}%</span>}
              {evidenceScore > 0 && <span>证据分 {formatSignedDelta(evidenceScore, 2)}</span>}
            </p>
          )}
          <p>{quote}</p>
          <button type="button" className={styles.hint}>
            点击继续查收详细反馈 →
          </button>
        </div>
      </div>
      {phase === 'fly' && (
        <div ref={orb} className={classes(styles.orb, levelUp && styles.big)}>
          {levelUp && `Lv${petExp?.level}`}
        </div>
      )}
      {phase === 'landed' && levelUp && (
        <p className={`${styles.banner} ${styles.level}`} role="status">
          升到 Lv{petExp?.level}！
        </p>
      )}
      {phase === 'landed' && !levelUp && petExp?.canLevelUp && (
        <p className={styles.banner} role="status">
          经验攒够啦 · 喂它一颗{LEVEL_UP_CANDY_NAME}就能升级
        </p>
      )}
      {showsGain && petExp?.attrGain && (
        <p className={`${styles.banner} ${styles.gain}`} role="status" aria-live="polite">
          <b>✨ {petExp.attrGain.label} +1</b>
          <span>{petExp.attrGain.value}</span>
          <small>变强了一点点</small>
        </p>
      )}
    </div>,
    document.body,
  )
}
