import { Pin } from 'lucide'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { formatPercent } from '#kit/format.ts'
import { capabilityApi, type RequirementWeakPoint } from '#service/api/capabilityApi.ts'
import { plansApi } from '#service/api/plansApi.ts'
import type { WrongTheme } from '#service/api/reportsApi.ts'
import { Awaited, Unread } from '../Awaited.tsx'

type WrongThemes = AsyncData<WrongTheme[]>

export function AdviceCard({ wrongThemes }: { wrongThemes: WrongThemes }) {
  return (
    <Card title="AI 学习建议">
      <Awaited of={wrongThemes} what="错题统计">
        {(themes) => <Advice themes={themes} />}
      </Awaited>
      <div className="row">
        <ButtonLink tone="soft" small to="/parent/tree">
          查看知识与能力
        </ButtonLink>
        <ButtonLink small to="/parent/report">
          完整报告
        </ButtonLink>
        <ButtonLink small to="/parent/behavior">
          行为监控
        </ButtonLink>
      </div>
    </Card>
  )
}

function Advice({ themes }: { themes: readonly WrongTheme[] }) {
  const top = themes.at(0)
  if (!top)
    return <p>孩子近期没有集中的错题学习项。完成学习计划的第一个任务后,可获得更精准的能力画像与每日学习计划建议。</p>
  return (
    <>
      <p>
        {`孩子近期在「${top.name}」上错题最集中(错误率 ${formatPercent(top.errorRate)},共错 ${top.wrongCount} 道)。建议优先安排该学习项的巩固练习,并到「学习顺序」把它排到前面。`}
      </p>
      <div className="row">
        {themes.slice(0, 2).map(({ name, wrongCount }, index) => (
          <Chip key={index} tone="warn" style={{ whiteSpace: 'normal' }}>
            {name} · 错 {wrongCount}
          </Chip>
        ))}
      </div>
    </>
  )
}

function focusOf(weak?: RequirementWeakPoint, top?: WrongTheme, hasPractised?: boolean) {
  if (weak) {
    const name = weak.shortName || weak.reqId
    const text = '这是孩子当前最需要补的那条课标要求(学习项),可一键排进明天的学习计划,系统会在明日计划中优先安排。'
    return { name, title: `今日建议:优先练「${name}」`, text }
  }
  if (top) {
    const text = `近 7 天该考点错误率 ${formatPercent(top.errorRate)},可一键排进明天的学习计划,系统会在明日计划中优先安排。`
    return { name: top.name, title: `今日建议:优先巩固「${top.name}」`, text }
  }
  if (hasPractised) {
    return { title: '今日建议:照着学习计划练下去', text: '孩子最近练过的学习项里,没有急着要补的。' }
  }
  const text = '孩子尚无足够的答题数据,完成学习计划的第一个任务后即可生成针对性的每日学习建议。'
  return { title: '今日建议:先完成学习计划的第一个任务', text }
}

const lackOf = (leftOut: string[] = []): string =>
  leftOut.length > 0 ? `那天的学习时间不够做完「${leftOut.join('」「')}」,可以在「孩子管理」里放宽时间。` : ''

/** The one thing to practise next, and the button that puts it into the plan. */
export function FocusBar({ childId, wrongThemes }: { childId: string; wrongThemes: WrongThemes }) {
  const weakPoints = useAsyncData(
    async () => (await capabilityApi.requirementWeakPoints(childId, { limit: 1 })) ?? [],
    [childId],
  )
  useReturn(weakPoints.refresh)
  const pin = useAction(childId)
  const practised = weakPoints.current?.[0]
  const weak = practised?.isSound ? undefined : practised
  const top = wrongThemes.current?.[0]
  // Either of the two is enough for an advice; that there is none takes both answers.
  const isOpen = !weak && (weakPoints.initialLoading || (!top && !(weakPoints.current && wrongThemes.current)))
  const awaited = weakPoints.current ? wrongThemes : weakPoints
  const { name, title, text } = focusOf(weak, top, practised !== undefined)

  function pinFocusItem() {
    const [reqId, nodeId = ''] = [weak?.reqId ?? top?.reqId, top?.knowledgeNodeId]
    if (!reqId && !nodeId) return
    pin.run(() => (reqId ? plansApi.pinRequirement(childId, reqId) : plansApi.pinTopic(childId, nodeId)), {
      done: ({ duplicate, date, taskCount, leftOut }) =>
        duplicate
          ? `「${name}」已在 ${date} 的计划中,无需重复添加。`
          : `已把「${name}」排入 ${date} 的学习计划(计划共 ${taskCount} 个任务),自动重排时会保留该任务。${lackOf(leftOut)}`,
      failed: '排期失败:',
    })
  }

  if (isOpen) {
    return (
      <Card title="今日建议">
        {awaited.error ? <Unread what="今日建议" onRetry={awaited.reload} /> : <LoadingState />}
      </Card>
    )
  }
  return (
    <Card title={title}>
      <p className="muted">{text}</p>
      <ActionNotice of={pin} />
      <div className="row">
        {(weak || top) && (
          <Button tone="soft" icon={Pin} busy={pin.busy()} onClick={firstClick(pinFocusItem)}>
            {pin.busy() ? '排期中…' : '排进明日计划'}
          </Button>
        )}
        <ButtonLink to={top ? '/parent/mistake-book' : '/parent/report'}>
          {top ? '查看对应错题' : '查看学习报告'}
        </ButtonLink>
      </div>
    </Card>
  )
}
