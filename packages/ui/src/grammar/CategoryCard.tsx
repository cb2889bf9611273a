/*
 * Draws one category of grammar points as a card: its name and size, how many points belong to
 * which stage, and a row for each point. A row's button toggles the point in the OpenPoints that
 * the page hands down. What stateOf answers, undefined for a closed point, both sets aria-expanded
 * and decides whether PointDetail is drawn. The row also turns the pupil's band into the level by
 * which the detail picks its modes.
 */
import { BAND_LEVEL_DEFAULT, levelTone } from '#domain/dimensions.ts'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import type { GrammarCatalog, GrammarPoint } from '#service/api/specialTrainingApi.ts'
import { type Branch, stageMixOf } from './catalog.ts'
import styles from './grammar.module.css'
import { PointDetail } from './PointDetail.tsx'
import type { OpenPoints } from './useOpenPoints.ts'

interface Surroundings {
  band: GrammarCatalog['band']
  open: OpenPoints
}

export function CategoryCard({ category, band, open }: Surroundings & { category: Branch['categories'][number] }) {
  const { name, points } = category
  return (
    <Card>
      <div className="row spread">
        <h3 className="row">
          {name} <Chip>{points.length}</Chip>
        </h3>
        <p className="row">
          {stageMixOf(points).map(({ stage, count }) => (
            <span key={stage} className={styles.stage} data-stage={stage}>
              {stage} {count}
            </span>
          ))}
        </p>
      </div>
      <ul className={styles.points}>
        {points.map((point) => (
          <PointRow key={point.reqId} point={point} band={band} open={open} />
        ))}
      </ul>
    </Card>
  )
}

function PointRow({ point, band, open }: Surroundings & { point: GrammarPoint }) {
  const { name, reqId, directions } = point
  const state = open.stateOf(reqId)
  const reached = band?.enabled ? band.levels?.[reqId] : undefined
  // Null means that bands are off, and the detail then shows modes of every difficulty. With bands
  // on, a point missing from levels gets the default: levels of { 'en|plural': 6 } give 6 for that
  // point and BAND_LEVEL_DEFAULT for the others.
  const level = band?.enabled ? (reached ?? BAND_LEVEL_DEFAULT) : null
  // Takes reached, not level, so that a point which merely has the default isn't coloured as if
  // the pupil had got there.
  const tone = levelTone(reached)
  const practice = buildRequirementSessionUrl({ scope: { scopeType: 'req', reqId, subject: '英语' }, label: name })
  return (
    <li>
      <div className={styles.point} data-tone={tone?.tone} data-edge={tone?.edge || undefined}>
        <button type="button" aria-expanded={Boolean(state)} onClick={firstClick(() => open.toggle(reqId))}>
          <span className={styles.chevron} aria-hidden>
            ▸
          </span>
          {name}
          {directions && directions.length > 0 && <span className="small">语义方向 {directions.length}</span>}
        </button>
        {practice && (
          <ButtonLink small tone="soft" to={practice} title="直接进入该学习项的练习">
            练习
          </ButtonLink>
        )}
      </div>
      {state && <PointDetail point={point} level={level} state={state} onRetry={() => open.load(reqId)} />}
    </li>
  )
}
