import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { ConfidenceDots, FloatDelta } from '#kit/widgets/ScoreWidgets.tsx'

export function Figures() {
  return (
    <div className="grid">
      <Card>
        <Stat label="今日学习" value="42" unit="分钟" hint="比昨天多 12 分钟">
          <Bar label="今日学习" value={68} />
        </Stat>
      </Card>
      <Card>
        <Stat
          label="正确率"
          value="81"
          unit="%"
          hint={
            <>
              近 7 天 63 题 <FloatDelta delta={2.5} />
            </>
          }
        >
          <Bar label="正确率" value={81} tone="ok" />
        </Stat>
      </Card>
      <Card>
        <Stat
          label="掌握的知识点"
          value="128"
          hint={
            <>
              置信度 <ConfidenceDots value={0.6} />
            </>
          }
        >
          <div className="row">
            <Chip tone="ok">优秀 54</Chip>
            <Chip tone="on">良好 41</Chip>
            <Chip tone="warn">待巩固 33</Chip>
          </div>
        </Stat>
      </Card>
    </div>
  )
}
