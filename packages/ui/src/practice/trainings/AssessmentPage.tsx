import { TrendingUp } from 'lucide'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useAuth } from '#service/session.tsx'
import styles from './trainings.module.css'

const ASSESSMENT_STEPS = [
  ['遇到新考点 → 自动进入评估', '第一次碰到一个考点，这个能力点就开始评估，不用先做测试。'],
  ['完美回答 → 连击 +1', '正式题的答案和思路都对，才算一次完美回答；默写的词句，写对就算。每答出一次，连击就加一。'],
  ['连续 3 次 → 评估完成', '连击达到 3 次，这个能力点的评估就完成了，接着进入正式提升阶段。'],
  ['答错 → 进入补强闭环', '答错的考点会先找缺陷，再讲解、练习，一层一层补齐以后回到正式提升。'],
]

export function AssessmentPage() {
  const { studentId } = useAuth()
  if (!studentId) return <p className="state-box">请先关联学生档案</p>

  return (
    <div className="page">
      <PageHead title="能力评估" note="渐进式 · 学到哪评到哪,不设一次性诊断测试" />
      <section className={styles.highlight}>
        <Icon of={TrendingUp} size={32} />
        <div>
          <h2>不再一次性诊断测试</h2>
          <p>评估就在每天的学习里：一个能力点，等你第一次遇到它时才开始评估，不用事先做一大套题。</p>
        </div>
      </section>
      <Card title="评估怎么进行">
        <ol className={styles.stages}>
          {ASSESSMENT_STEPS.map(([title, explanation], index) => (
            <li key={title}>
              <span className={styles.number}>{index + 1}</span>
              <div>
                <h3>{title}</h3>
                <p className="muted">{explanation}</p>
              </div>
            </li>
          ))}
        </ol>
        <p className="small">练习模式不计分、不累计连击,只用于熟悉题型。</p>
      </Card>
      <div className="row">
        <ButtonLink tone="primary" to="/session">
          开始学习
        </ButtonLink>
        <ButtonLink tone="quiet" to="/capability-tree">
          查看知识与能力 ›
        </ButtonLink>
      </div>
    </div>
  )
}
