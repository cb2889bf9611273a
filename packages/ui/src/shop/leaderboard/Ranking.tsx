import { LEADERBOARD_CONFIG } from '#domain/shopItems.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { formatInteger } from '#kit/format.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { PetAvatarMini } from '#pets/PetAvatarMini.tsx'
import type { LeaderboardRow } from '#service/api/leaderboardApi.ts'
import { boardDeltaText, boardValueText, type Reading, trendOf } from './boards.ts'
import styles from './leaderboard.module.css'

const PLAIN = { sub: '', value: '成绩', subOf: () => '' }
const HEADS = {
  beans: PLAIN,
  duration: PLAIN,
  accuracy: { sub: '答题量', value: '正确率', subOf: (total: string) => `${total} 题` },
  pet: { sub: '亲密度', value: '等级', subOf: (total: string) => `❤ ${total}` },
}

interface RankingProps {
  reading: Reading
  rows: readonly LeaderboardRow[]
  viewerId: string
}

/** The podium, and the list of those behind it. */
export function Ranking({ reading, rows, viewerId }: RankingProps) {
  const { board, period } = reading
  const heads = HEADS[board]
  const rest = rows.slice(LEADERBOARD_CONFIG.podiumSize)

  const pictureOf = ({ pet, avatar, avatarFrame, name }: LeaderboardRow, size: number) =>
    board === 'pet' && pet ? (
      <PetAvatarMini color={pet.color} ear={pet.ear} speciesId={pet.speciesId} size={size} />
    ) : (
      <FramedAvatar
        frame={avatarFrame}
        avatar={avatar}
        name={name}
        fallback="学"
        style={{ width: size, height: size, fontSize: size * 0.46 }}
      />
    )
  const nameOf = ({ name, studentId }: LeaderboardRow) => (
    <span className={styles.name}>
      {name}
      {studentId === viewerId && <Chip tone="on">我</Chip>}
    </span>
  )

  const columns: Column<LeaderboardRow>[] = [
    { title: '名次', cell: ({ rank }) => rank, width: 48 },
    {
      title: '成员',
      cell: (row) => (
        <span className={styles.member}>
          {pictureOf(row, 28)}
          {nameOf(row)}
        </span>
      ),
    },
    ...(heads.sub
      ? [{ title: heads.sub, cell: ({ total = 0 }: LeaderboardRow) => heads.subOf(formatInteger(total)) }]
      : []),
    { title: heads.value, cell: (row) => boardValueText(reading, row), right: true },
    {
      title: board === 'pet' ? '—' : period.before,
      cell: (row) => (
        <span className={styles.change} data-trend={trendOf(row)}>
          {boardDeltaText(board, row)}
        </span>
      ),
      right: true,
    },
  ]

  return (
    <>
      <ol className={styles.podium}>
        {rows.slice(0, LEADERBOARD_CONFIG.podiumSize).map((row) => (
          <li key={row.studentId} data-rank={row.rank}>
            {pictureOf(row, 52)}
            {nameOf(row)}
            <div className={styles.step}>
              <b aria-hidden>{row.rank}</b>
              <span>
                第 {row.rank} 名 · <span>{boardValueText(reading, row)}</span>
              </span>
            </div>
          </li>
        ))}
      </ol>
      {rest.length > 0 && (
        <Table
          className={styles.list}
          columns={columns}
          rows={rest}
          rowKey={({ studentId }) => studentId}
          rowClass={({ studentId }) => studentId === viewerId && styles.mine}
        />
      )}
    </>
  )
}
