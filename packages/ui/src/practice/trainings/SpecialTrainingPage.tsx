import type { CSSProperties } from 'react'
import { useNavigate } from 'react-router'
import { entryOf } from '#domain/lookup.ts'
import { TRAINING_SESSION_MINUTES, VISIBLE_TRAINING_CATALOGUE, VISIBLE_TRAINING_ITEMS } from '#domain/trainings.ts'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { subjectToneVar } from '#plans/subjectTone.ts'
import { TRAINING_ICONS } from './trainingIcons.ts'
import styles from './trainings.module.css'

export function SpecialTrainingPage() {
  const navigate = useNavigate()
  const [chosen, choose] = usePersistentState<string>('specialTraining.subject', VISIBLE_TRAINING_CATALOGUE[0].subject)
  const trainings = VISIBLE_TRAINING_CATALOGUE.find(({ subject }) => subject === chosen)?.items ?? []

  return (
    <div className={withNoCopy('page')}>
      <PageHead
        title="专项训练"
        note={`${VISIBLE_TRAINING_CATALOGUE.length} 个学科 · ${VISIBLE_TRAINING_ITEMS.length} 项专项，选一项开始`}
      />
      <fieldset className={classes('row', styles.subjects)} aria-label="切换学科">
        {VISIBLE_TRAINING_CATALOGUE.map(({ subject, items }) => (
          <ChipButton key={subject} on={subject === chosen} onClick={() => choose(subject)}>
            {subject} <small>{items.length}</small>
          </ChipButton>
        ))}
      </fieldset>
      {trainings.length === 0 ? (
        <Card>
          <p className="state-box">「{chosen}」的专项正在筹备中。</p>
        </Card>
      ) : (
        <ul className={styles.trainings} style={{ '--tp-tone': subjectToneVar(chosen) } as CSSProperties}>
          {trainings.map(({ key, name, icon, goal, steps, route }) => (
            <li key={key}>
              <button type="button" className={classes('card', styles.training)} onClick={() => navigate(route)}>
                <span className={styles.name}>
                  <span className={styles.sign}>
                    <Icon of={entryOf(TRAINING_ICONS, icon) ?? TRAINING_ICONS.sentences} size={24} />
                  </span>
                  <b>{name}</b>
                  <i aria-hidden>›</i>
                </span>
                <span>{goal}</span>
                <span className={styles.steps}>
                  {steps.map((step, index) => (
                    <span key={step}>
                      <span className={styles.number}>{index + 1}</span>
                      {step}
                    </span>
                  ))}
                </span>
              </button>
            </li>
          ))}
        </ul>
      )}
      <p className="small">每次约 {TRAINING_SESSION_MINUTES} 分钟；在专项里花的时间都计入「学习时长」。</p>
    </div>
  )
}
