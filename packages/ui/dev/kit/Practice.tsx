import { Camera, Target } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field, TextArea } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { pause } from '#kit/pause.ts'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import { CountUp } from '#kit/widgets/CountUp.tsx'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'

export function Practice() {
  const [answer, setAnswer] = useState('B')
  const [score, setScore] = useState(62)
  const options = { A: '12', B: '15', C: '19', D: '22' }
  return (
    <>
      <PageHead title="二次函数的最值" note="数学 · 八年级 · 第 3 题">
        <Chip tone="on">
          <Icon of={Target} size={14} /> 掌握 <CountUp value={score} />
        </Chip>
        <Chip>今日 18 / 40 分钟</Chip>
        <Button tone="quiet">结束学习</Button>
      </PageHead>
      <Card>
        <div className="row spread">
          <div className="row">
            <Chip>选择题</Chip>
            <Chip>难度 6</Chip>
            <AiGeneratedBadge />
          </div>
          <Button tone="quiet" small>
            报告问题
          </Button>
        </div>
        <p style={{ fontSize: 17, lineHeight: 1.85 }}>
          已知二次函数 y = x² − 4x + 7，当 0 ≤ x ≤ 5 时，函数的最大值与最小值之和是
        </p>
        <div role="radiogroup" aria-label="答案" style={{ display: 'grid', gap: 10 }}>
          {Object.entries(options).map(([key, text]) => (
            // biome-ignore lint/a11y/useSemanticElements: the look of an answer option, whose rules belong to the question card
            <button
              key={key}
              type="button"
              role="radio"
              className="option"
              aria-checked={answer === key}
              onClick={() => setAnswer(key)}
            >
              <i>{key}</i>
              {text}
            </button>
          ))}
        </div>
        <Field label="写下你的思路" hint="写清楚每一步，老师能看到你是怎么想的。">
          <TextArea placeholder="先配方，再看对称轴在不在区间里…" />
        </Field>
        <div className="row spread">
          <Button tone="soft" icon={Camera}>
            拍照上传思路
          </Button>
          <ResultButton
            onRun={() => pause(600).then(() => (answer === 'B' ? true : 'wrong'))}
            onDone={() => setScore((now) => now + 4.5)}
          >
            提交答案
          </ResultButton>
        </div>
      </Card>
    </>
  )
}
