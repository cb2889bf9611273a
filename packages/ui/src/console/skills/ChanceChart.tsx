import { formatPercent } from '#kit/format.ts'
import styles from './skillForm.module.css'

const [WIDTH, HEIGHT] = [520, 132]
const [LEFT, RIGHT, TOP, BOTTOM] = [30, WIDTH - 20, 20, HEIGHT - 20]

/** The chance of having reached each level. */
export function ChanceChart({ chances }: { chances: number[] }) {
  const last = chances.length - 1
  const x = (place: number) => LEFT + ((RIGHT - LEFT) * place) / last
  const y = (chance: number) => BOTTOM - (BOTTOM - TOP) * chance
  const line = chances.map((chance, place) => `${x(place)},${y(chance)}`).join(' ')
  return (
    <svg className={styles.chart} viewBox={`0 0 ${WIDTH} ${HEIGHT}`} role="img" aria-label="等级累计获得率曲线">
      {[0, 25, 50, 75, 100].map((percent) => (
        <g key={percent}>
          <line x1={LEFT} x2={RIGHT} y1={y(percent / 100)} y2={y(percent / 100)} />
          {percent % 50 === 0 && (
            <text x={LEFT - 8} y={y(percent / 100) + 4} textAnchor="end">
              {percent}
            </text>
          )}
        </g>
      ))}
      {[1, 5, 10].map((level) => (
        <text key={level} x={x(level - 1)} y={HEIGHT - 4} textAnchor="middle">
          L{level}
        </text>
      ))}
      <polygon points={`${LEFT},${BOTTOM} ${line} ${RIGHT},${BOTTOM}`} />
      <polyline points={line} />
      {chances.map((chance, place) => (
        <circle key={place} cx={x(place)} cy={y(chance)} r={place === last ? 4.5 : 2.5} />
      ))}
      <text className={styles.lastChance} x={RIGHT} y={y(chances[last]) - 9} textAnchor="middle">
        {formatPercent(chances[last])}
      </text>
    </svg>
  )
}
