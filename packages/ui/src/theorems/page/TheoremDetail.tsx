import type { ReactNode } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import styles from './detail.module.css'
import { LadderSection, PracticeSection, type TrainingProps } from './TheoremTraining.tsx'

export function TheoremDetail({ onPractice, ...standing }: TrainingProps) {
  const {
    level,
    note,
    conditions = [],
    conclusion,
    proof = [],
    triggers,
    pitfalls = [],
    example,
    counterexample,
  } = standing.theorem
  return (
    <div className={styles.detail}>
      <Card className={styles.sheet}>
        {level === 'C' && note && (
          <Section title="一条笔记（名称 · 用途 · 条件 · 典型场景）">
            <p className={styles.statement}>{note}</p>
          </Section>
        )}
        {conditions.length > 0 && (
          <Section title="条件" hint="逐条核对：缺一条就不能用">
            <Points texts={conditions} />
          </Section>
        )}
        {conclusion && (
          <Section title="结论">
            <p className={styles.statement}>{conclusion}</p>
          </Section>
        )}
        {proof.length > 0 && (
          <Section title="证明主线" hint="每步都要能说出「为什么想到」">
            <ol className={styles.proof}>
              {proof.map(({ step, why }) => (
                <li key={step}>
                  <span>{step}</span>
                  <span>{why}</span>
                </li>
              ))}
            </ol>
          </Section>
        )}
        <Section title="触发词" hint="题面出现这些信号时，该想起它">
          <div className="row">
            {triggers.map((trigger) => (
              <Chip key={trigger}>{trigger}</Chip>
            ))}
          </div>
        </Section>
        {pitfalls.length > 0 && (
          <Section title="易错条件" hint='这些是"用了就错"的地方'>
            <Points texts={pitfalls} />
          </Section>
        )}
        {(example || counterexample) && (
          <Section title="正例 / 反例">
            <div className={styles.examples}>
              {example && (
                <div>
                  <h3>正例</h3>
                  <p>{example}</p>
                </div>
              )}
              {counterexample && (
                <div data-counter>
                  <h3>反例（缺了条件会怎样）</h3>
                  <p>{counterexample}</p>
                </div>
              )}
            </div>
          </Section>
        )}
      </Card>
      <div className={styles.training}>
        <PracticeSection {...standing} onPractice={onPractice} />
        <LadderSection {...standing} />
      </div>
    </div>
  )
}

function Section({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) {
  return (
    <section>
      <header>
        <h2>{title}</h2>
        {hint && <span className="small">{hint}</span>}
      </header>
      {children}
    </section>
  )
}

function Points({ texts }: { texts: string[] }) {
  return (
    <ul>
      {texts.map((text) => (
        <li key={text}>{text}</li>
      ))}
    </ul>
  )
}
