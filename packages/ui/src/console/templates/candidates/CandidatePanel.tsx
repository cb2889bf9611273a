/*
 * Shows what the desk holds about template candidates, whether they came from chat windows, pasted
 * text or files. The desk's web field picks the view: a waiting text for 'running' and
 * 'rereading', the message with a retry for 'error', the candidate list for 'done'. The buttons
 * keep no state here; they call functions that work on the desk, and useStore draws the panel
 * again when it changes. Store results, and a message outside 'error', stand below the view.
 */
import { memo } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import type { Action } from '#kit/data/useAction.tsx'
import type { ContentNode } from '#service/api/contentNodesApi.ts'
import type { TemplateCandidate } from '#service/api/templatesAdminApi.ts'
import { useStore } from '#service/store.ts'
import { nodesById, type PointChoice } from '../nodeWalks.ts'
import { Fold, ScrollBox } from '../pieces.tsx'
import styles from '../templates.module.css'
import { rereadChatReplies } from './chatWindows.ts'
import { type Desk, type DeskState, discardCandidates, put, storeTemplateCandidates, type Verdict } from './desk.ts'
import { buildTemplatePrompt } from './templateReply.ts'

export function CandidatePanel({ desk, choice, storing }: { desk: Desk; choice: PointChoice; storing: Action }) {
  const { web, candidates, points, verdicts, progress, raw, message, results } = useStore(desk)
  // An idle desk can still have something to tell, such as the outcome of copying the unmatched
  // file names, so web alone does not decide.
  if (web === 'idle' && candidates.length === 0 && !message && results.length === 0) return null

  const reread = () => rereadChatReplies(desk, choice)
  const copyPrompt = async () => {
    // A failed copy still leaves a way on, because the running view offers the full prompt in a
    // fold. The outcome appears in the notice at the foot of the card.
    const isCopied = await copyText(buildTemplatePrompt(choice))
    put(desk, {
      message: isCopied ? '提示词已复制到剪贴板,可直接 Ctrl+V 粘贴。' : '复制失败,请手动选中下方提示词复制。',
    })
  }

  // The key remounts the card whenever web changes, so the reveal ref is called again for the new
  // phase but not for each verdict or progress step within one. A remount also resets folds the
  // user had opened.
  return (
    <Card key={web} ref={reveal} className={styles.panel} data-state={web}>
      {web === 'rereading' && (
        <p role="status">
          正在重读 AI 网页现有回复(不重新发送提示词),读取后自动校验…(若页面仍停留在上次回复,很快即可完成)
        </p>
      )}
      {web === 'running' && (
        <>
          <p role="status">
            {'提示词已复制到剪贴板,请在打开的窗口按 '}
            <b>Ctrl+V</b>
            {' 粘贴并点击「发送」;系统会自动轮询读取回复(最长等待 3 分钟)…'}
          </p>
          <div className="row">
            <Button small onClick={copyPrompt}>
              重新复制提示词
            </Button>
            <span className="small">若粘贴内容不对,先点这里复制,再回窗口粘贴</span>
          </div>
          <LongText title="查看/核对提示词全文" text={buildTemplatePrompt(choice)} />
        </>
      )}
      {web === 'error' && message && (
        <>
          <Notice tone="bad">{message}</Notice>
          <div className="row">
            <Button small onClick={reread}>
              重试
            </Button>
            <span className="small">重读 AI 网页当前最后一条回复,不再重新发送提示词</span>
          </div>
        </>
      )}
      {web === 'error' && raw && <LongText title="查看读取到的页面内容(可手动复制)" text={raw} />}
      {web === 'done' && candidates.length > 0 && (
        <>
          <div className="row spread">
            <div className="row">
              <h2>{`网页生成候选(共 ${candidates.length} 个)`}</h2>
              {progress && <Chip tone="on">{`预查重进行中 ${progress.done}/${progress.total}`}</Chip>}
            </div>
            <div className="row">
              <Button
                tone="primary"
                busy={storing.busy()}
                onClick={() => storing.run(() => storeTemplateCandidates(desk, choice))}
              >
                {storing.busy() ? '入库中...' : '确认无误,全部入库(重复项自动跳过)'}
              </Button>
              <Button onClick={() => discardCandidates(desk)}>放弃</Button>
              <Button title="重新读取 AI 网页当前最后一条回复,不重新发送提示词" onClick={reread}>
                重新读取
              </Button>
            </div>
          </div>
          <CandidateRows
            candidates={candidates}
            points={points}
            verdicts={verdicts}
            nodes={choice.nodes}
            chosenId={choice.pointId}
          />
          {raw && <LongText title="查看原始回复" text={raw} />}
        </>
      )}
      {results.length > 0 && (
        <ScrollBox label="入库结果">
          {results.map(({ ok, text }, place) => (
            <p key={place} className={ok ? styles.ok : styles.bad}>{`${ok ? '✓ ' : '✗ '}${text}`}</p>
          ))}
        </ScrollBox>
      )}
      {web !== 'error' && message && <Notice tone="ok">{message}</Notice>}
    </Card>
  )
}

function LongText({ title, text }: { title: string; text: string }) {
  return (
    <Fold title={title}>
      <ScrollBox label={title} className="mono">
        {text}
      </ScrollBox>
    </Fold>
  )
}

/**
 * points and verdicts run parallel to candidates by index, so the three must keep the same order.
 * points may be absent, in which case chosenId serves for each row, and a verdict is missing until
 * the pre-check has reached its row.
 */
type RowsProps = Pick<DeskState, 'candidates' | 'points' | 'verdicts'> & {
  nodes: readonly ContentNode[]
  chosenId: string
}

// Files may bring thousands, and every slice of their pre-check draws the panel anew.
const CandidateRows = memo(({ candidates, points, verdicts, nodes, chosenId }: RowsProps) => (
  <ScrollBox label="候选模板" height={480} className={styles.candidates}>
    {candidates.map((candidate, place) => {
      // The fallback applies to a missing entry but not to an empty string, which marks a
      // candidate without a match. With points ['factor', ''] and chosenId 'equation', the first
      // row shows the name of factor and the second the warning, not equation. Without points
      // neither chip is drawn, as the point is the chosen one.
      const pointId = points?.[place] ?? chosenId
      return (
        <div key={place} className={styles.candidate} data-duplicate={verdicts[place]?.isDuplicate}>
          <div className={styles.chips}>
            {points && !pointId && <Chip tone="bad">未匹配考点</Chip>}
            {points && pointId && <Chip tone="on">{`考点: ${nodesById(nodes).get(pointId)?.name ?? '?'}`}</Chip>}
            <VerdictChip verdict={verdicts[place]} />
            <CandidateFacts of={candidate} />
          </div>
        </div>
      )
    })}
  </ScrollBox>
))

/**
 * No verdict yet means that the check is still under way, which must not read as "not a
 * duplicate". A duplicate whose similar template has no id shows a question mark.
 */
function VerdictChip({ verdict }: { verdict?: Verdict }) {
  if (verdict?.isDuplicate) return <Chip tone="warn">{`重复(现有:${verdict.similarTemplateId ?? '?'})`}</Chip>
  return <Chip>{verdict ? '不重复' : '查重中...'}</Chip>
}

function CandidateFacts({ of }: { of: TemplateCandidate }) {
  // An impact of dimension '计算能力' and weight 1 is shown as '计算能力1'. error_types may be absent or
  // empty, and the double negation keeps React from printing a bare 0. question_intent may be
  // something other than a string, so its type is checked before it is cut to 40 characters.
  const { type, difficulty, capability_impact, error_types, thought } = of
  return (
    <>
      <Chip tone="ok">{type}</Chip>
      <Chip>{`难度 ${difficulty}`}</Chip>
      <span className="small">{`能力: ${capability_impact.map(({ dimension, weight }) => dimension + weight).join(' / ')}`}</span>
      {!!error_types?.length && <span className="small">{`错因: ${error_types.join('、')}`}</span>}
      {typeof thought.question_intent === 'string' && <span>{thought.question_intent.slice(0, 40)}</span>}
    </>
  )
}
