import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import type { VocabBankDetail } from '#service/api/vocabularyAdminApi.ts'
import styles from '../banks.module.css'
import { Empty, Section } from '../pieces.tsx'
import { MasteryBandBars } from './MasteryBandBars.tsx'
import { MORPHEME_ROLE_COLOURS, stageLabel, transcriptionsOf } from './wordBank.ts'

type Props = { detail: VocabBankDetail }

/** All that is kept on a word, to read. */
export function WordSections({ detail }: Props) {
  const { item, mastery } = detail
  const transcriptions = transcriptionsOf(item)
  const points = detail.knowledgePoints ?? []
  const twins = detail.sameWordOtherLevels ?? []
  return (
    <>
      <Section caption="释义">
        <p className={item.meaning ? undefined : styles.bad}>{item.meaning || '（缺释义，建议补全或停用）'}</p>
        {transcriptions.length > 1 && (
          <p className="small">多读音（原词条存了多条音标，编辑框只改主音标那一行）：{transcriptions.join(' · ')}</p>
        )}
        {Boolean(item.forms?.length) && <p className="small">变形：{item.forms?.join(' / ')}</p>}
        {Boolean(item.wordbooks?.length) && <p className="small">词书：{item.wordbooks?.join('、')}</p>}
      </Section>
      <Morphemes detail={detail} />
      <Section caption={`挂载考点（${points.length}）`}>
        {points.length === 0 && <Empty>未挂考点：做「词汇记忆 / 词义猜测」类题目时不会命中本词</Empty>}
        <div className="row">
          {points.map(({ id, name, stage }) => (
            <Chip key={id} title={id}>
              {name}
              {stage && ` · ${stage}`}
            </Chip>
          ))}
        </div>
      </Section>
      {twins.length > 0 && (
        <Section caption="同词其它学段">
          {twins.map(({ id, level, meaning, status }) => (
            <p key={id}>
              <b>{stageLabel(level)}</b> <span className="muted">{meaning || '（缺释义）'}</span>
              {status !== 'active' && <span className={styles.bad}> · 停用</span>}
            </p>
          ))}
        </Section>
      )}
      <Section caption={`学生掌握（全站 ${mastery.students} 名学生 / ${mastery.rows} 条画像）`}>
        {mastery.rows === 0 ? (
          <Empty>还没有学生画像：该词未被作答/查词命中过</Empty>
        ) : (
          <>
            <p>
              平均 <b>{mastery.avgScore ?? '—'}</b> 分 · 已测 <b>{mastery.assessed}</b> · 已掌握{' '}
              <b>{mastery.mastered}</b> · 被查词 <b>{mastery.readingLookups}</b>
            </p>
            <MasteryBandBars bands={mastery.radar} total={mastery.rows} />
          </>
        )}
      </Section>
    </>
  )
}

function Morphemes({ detail: { item, morphemeCards } }: Props) {
  const segments = item.morphemes ?? []
  return (
    <Section caption={`词素拆解（${segments.length} 段${item.morphemeQuality ? ` · ${item.morphemeQuality}` : ''}）`}>
      {segments.length === 0 ? (
        <Empty>无词素标注（构词法卡片与派生族用不到这条）</Empty>
      ) : (
        <>
          <p className={styles.segments}>
            {segments.map(({ text, role, label, gloss }, at) => (
              <span
                key={at}
                style={{ color: entryOf(MORPHEME_ROLE_COLOURS, role) }}
                title={[label || text, role, gloss].filter(Boolean).join(' · ')}
              >
                {text}
              </span>
            ))}
          </p>
          {morphemeCards?.map(({ key, morpheme, type, meanings }) => (
            <p key={key}>
              <code>{morpheme}</code> <span className="muted">{type}</span>{' '}
              {meanings?.slice(0, 3).join('；') || '（无释义）'}
            </p>
          ))}
        </>
      )}
    </Section>
  )
}
