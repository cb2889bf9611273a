/*
 * Fetches the templates of the chosen knowledge point, shows their counts, and offers to delete or
 * deduplicate them. The hook holds the counts and two actions, one for reading and one for
 * cleaning up; the panel gets them through `of`, so a button outside it can start a count too.
 * Both clean-ups follow one order: a fresh read, a confirmation if there are templates, then the
 * request. A success drops the counts, while a lost reply has them read again.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { type DedupResult, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { offeredName, type PointChoice } from '../nodeWalks.ts'
import { Fold } from '../pieces.tsx'
import styles from '../templates.module.css'
import { countFailureText, countTemplates, type TemplateCounts } from './generationRules.ts'

/** The counts belong to the chosen point: another choice takes them away, and any answer still under way. */
export function useTemplateCounts(pointId: string) {
  // The point's id is stored beside its counts, so that a later render can tell whose they are.
  const [held, setHeld] = useState<{ pointId: string; counts: TemplateCounts } | null>(null)
  // Setting state while rendering makes React render again before it paints, so counts of the
  // previous point don't flash up under the new one. The condition is false on that next pass,
  // which ends the loop.
  if (held && held.pointId !== pointId) setHeld(null)
  const query = useAction(pointId)
  const cleanup = useAction()
  const clear = () => setHeld(null)
  // Every read goes through here and replaces the held counts; `then` gets the fresh total, not
  // the one that was on screen.
  const read = (then?: (total: number) => void) =>
    query.run(() => templatesAdminApi.list({ knowledgePointId: pointId, pageSize: 100 }), {
      reads: true,
      failed: countFailureText,
      onDone({ total, items }) {
        // The total is the reply's own figure, while `items` is at most the one page of 100 that
        // was asked for.
        setHeld({ pointId, counts: countTemplates(total, items ?? []) })
        then?.(total)
      },
    })
  // The old counts go before the read starts, so a failed read leaves none standing instead of
  // outdated ones.
  const recount = () => {
    clear()
    void read()
  }
  /** Others may have added templates since they were counted, and what goes can't be brought back. */
  const beforeAsking = (ask: (total: number) => void) => read((total) => total > 0 && ask(total))
  const count = () => {
    // The line of the last clean-up would otherwise stay beside the new counts, and would keep the
    // panel open by itself.
    cleanup.tell(null)
    recount()
  }
  return { counts: held?.counts ?? null, query, cleanup, count, recount, beforeAsking, clear }
}

export function CountsPanel({ of, choice }: { of: ReturnType<typeof useTemplateCounts>; choice: PointChoice }) {
  const { counts, query, cleanup, recount, beforeAsking, clear } = of
  // A snapshot taken when the question is asked: the dialog names, and `remove` deletes, the point
  // it was opened for, whatever is chosen meanwhile. It also keeps the panel rendered while the
  // counts are cleared.
  const [doomed, setDoomed] = useState<{ id: string; name: string; total: number } | null>(null)
  const [asksDedup, setAsksDedup] = useState(false)
  const [details, setDetails] = useState<DedupResult['details']>([])

  const remove = (id: string, name: string) =>
    cleanup.run(() => templatesAdminApi.removeByKnowledgePoint(id), {
      id: 'remove',
      done: ({ deleted, offline, total }) =>
        `「${name}」模板已处理:删除 ${deleted} 个 / 下线(被引用)${offline} 个,共 ${total} 个`,
      failed: '删除失败: ',
      onDone: clear,
      onLost: recount,
      // The dialog stays open and busy during the request and closes however that ends. `doomed`
      // must last until then, as the dialog is rendered from it.
      onSettled: () => setDoomed(null),
    })
  const dedup = () => {
    // Unlike the deletion, this dialog closes at once; progress shows on the button, and the
    // details of an earlier run are emptied so that they can't be taken for this one's.
    setAsksDedup(false)
    setDetails([])
    cleanup.run(() => templatesAdminApi.dedup(choice.pointId), {
      id: 'dedup',
      done: ({ duplicates, removed, offline, total }) =>
        `去重完成:判定重复 ${duplicates} 个,删除 ${removed} 个 / 下线(被引用)${offline} 个(共 ${total} 个模板,每个套路保留 1 个)`,
      failed: '去重失败: ',
      onDone: (result) => {
        // The details live apart from the counts, so clearing the counts leaves them readable
        // under the notice.
        setDetails(result.details ?? [])
        clear()
      },
      onLost: recount,
    })
  }

  // A success clears the counts; its line stays until the next count.
  if (!counts && !cleanup.notice && !doomed) return null
  // Counts and their buttons come and go inside the card, while the notice, the details and the
  // dialogs don't depend on them. `reveal` is the card's ref, so it runs when the card is mounted.
  return (
    <Card ref={reveal} className={styles.revealed}>
      {counts && (
        <>
          <div className="row spread">
            <div className="row">
              <h2>{`现有模板总数: ${counts.total}`}</h2>
              <Chip tone="ok">{`启用 ${counts.active}`}</Chip>
              <Chip tone="warn">{`下线 ${counts.offline}`}</Chip>
            </div>
            {counts.total > 0 && (
              <div className="row">
                <Button
                  small
                  tone="danger"
                  busy={cleanup.busy('remove') || query.busy()}
                  onClick={() =>
                    beforeAsking((total) =>
                      setDoomed({ id: choice.pointId, name: offeredName(choice) ?? '该考点', total }),
                    )
                  }
                >
                  {cleanup.busy('remove') ? '删除中...' : '删除该知识点的模板'}
                </Button>
                <Button
                  small
                  title="LLM 语义判重:同一思想套路(仅表述不同)的模板只保留 1 个,其余删除/下线"
                  busy={cleanup.busy('dedup') || query.busy()}
                  onClick={() => beforeAsking(() => setAsksDedup(true))}
                >
                  {cleanup.busy('dedup') ? '判重去重中(约 10-30 秒)...' : '删除重复模板'}
                </Button>
              </div>
            )}
          </div>
          <Distribution name="难度分布:" counts={counts.byDifficulty} />
          <Distribution name="题型分布:" counts={counts.byType} />
        </>
      )}
      <ActionNotice of={cleanup} />
      {details.length > 0 && (
        <Fold title="去重明细(重复 → 保留)">
          {details.map(({ template_id, kept_template_id, action, reason }) => (
            <p key={template_id} className="small">
              {`${template_id} → ${kept_template_id}(${action === 'deleted' ? '物理删除' : '下线'}) — ${reason ?? ''}`}
            </p>
          ))}
        </Fold>
      )}
      {doomed && (
        <ConfirmModal
          open
          title="删除该知识点的模板"
          confirmText="确认删除"
          busy={cleanup.busy('remove')}
          onConfirm={() => remove(doomed.id, doomed.name)}
          onCancel={() => cleanup.busy('remove') || setDoomed(null)}
        >
          <p className={styles.bad}>
            {`将删除考点「${doomed.name}」下的全部 ${doomed.total} 个模板。`}
            <br />
            未生成过题目的模板将被<b>物理删除</b>;已被题目/作答引用的模板将<b>下线</b>
            (保留历史追溯,ADR-020)。此操作不可撤销,确认继续?
          </p>
        </ConfirmModal>
      )}
      <ConfirmModal
        open={asksDedup}
        title="删除当前知识点的重复模板"
        confirmText="确认去重"
        onConfirm={dedup}
        onCancel={() => setAsksDedup(false)}
      >
        <p>
          {'将对该知识点下 '}
          <b>{counts?.total}</b>
          {' 个启用模板做 '}
          <b>LLM 语义判重</b>
          {
            ':同一解题思想套路 (如多个"选出没有语病的一项"模板仅表述不同)只保留 1 个,其余删除/下线(被引用保护,ADR-020)。'
          }
          <br />
          判重调用 AI 约 10-30 秒。确认继续?
        </p>
      </ConfirmModal>
    </Card>
  )
}

function Distribution({ name, counts }: { name: string; counts: [string, number][] }) {
  // Without entries the name would stand alone, so the whole line is left out.
  if (counts.length === 0) return null
  return (
    <div className={styles.chips}>
      <span className="muted">{name}</span>
      {counts.map(([key, count]) => (
        <Chip key={key}>{`${key}: ${count}`}</Chip>
      ))}
    </div>
  )
}
