/*
 * Draws the steps that are lists of rows: materials, points of emotion and details. Rows come from
 * the step content, and a change goes through listEdits, which hands the whole new list to the
 * step's edit function, so the forms keep no state of their own. Rows are keyed and addressed by
 * their position, not by an id. The limits appear here in hints and count badges but do not stop
 * the pupil from adding rows or typing; what disables the row controls is the locked flag.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Input, TextArea } from '#kit/controls/Field.tsx'
import { GuideButton } from '../../guides/GuideButton.tsx'
import { FIELD_GUIDES } from '../../guides/stepGuides.ts'
import { WRITING_LIMITS as LIMITS } from '../../limits.ts'
import { CharCountBadge, FieldLabelRow, HintNote } from '../../pieces.tsx'
import { AddButton, KindSelect, NodeSelect, RemoveButton } from './controls.tsx'
import { listEdits, type PropsOf } from './formProps.ts'
import styles from './forms.module.css'
import { DETAIL_KIND_LABELS, MATERIAL_KIND_LABELS } from './kinds.ts'

/**
 * While the narrative has no nodes, nodeOptions is empty and a select would have nothing to offer,
 * so the row explains why and shows a button that leads to the narrative step. That button goes
 * through gotoStepSavingFirst, because leaving directly would skip saving the materials just
 * typed. It ignores the locked flag, so a pupil can still move on from a locked form.
 */
export function MaterialsForm({ content, edit, locked, nodeOptions, gotoStepSavingFirst }: PropsOf<'materials'>) {
  // A step that was never filled in has no items field; the empty list makes it show the
  // first-material notice instead of failing on length.
  const items = content.items ?? []
  // The callback gets the full next list and passes on just the items field. The list is built
  // from the items of this render, so it has to be made again on each render.
  const list = listEdits(items, (next) => edit({ items: next }))
  // A new row starts as an event with blank text and a null place, which is a valid state to save:
  // the place may be chosen later, once the narrative exists.
  const add = () => list.add({ id: `m${items.length + 1}`, kind: 'event', text: '', purpose: '', nodeRef: null })
  return (
    <div className={styles.list}>
      <FieldLabelRow
        label="素材"
        hint="一件事 / 一个人 / 一个场景 / 一个细节 / 一种感受"
        extra={<GuideButton guide={FIELD_GUIDES.materials} />}
      />
      {items.length === 0 && (
        <div className={styles.empty}>
          <b>还没有素材</b>
          <HintNote>
            素材不是「好词好句」，是「我打算用哪件事 / 哪个物件」。先写下一个你还能看见的场面， 别急着评论它 ——
            评价放到「情感点」那一步。
          </HintNote>
        </div>
      )}
      {items.map((item, at) => (
        <fieldset key={at} className={styles.item} aria-label={`第 ${at + 1} 个素材`}>
          <div className="row">
            <KindSelect
              label="素材类型"
              labels={MATERIAL_KIND_LABELS}
              value={item.kind}
              disabled={locked}
              onChange={(kind) => list.change(at, { kind })}
            />
            <RemoveButton disabled={locked} onRemove={() => list.remove(at)} />
          </div>
          <Input
            aria-label="素材本身"
            placeholder="素材本身（如：他蹲在门口给我修那双开了口的球鞋）"
            value={item.text ?? ''}
            disabled={locked}
            onChange={({ target }) => list.change(at, { text: target.value })}
          />
          <FieldLabelRow
            label="为什么用它 / 放在哪一步"
            count={<CharCountBadge text={item.purpose} min={LIMITS.materialPurposeMinChars} />}
          />
          <TextArea
            className={styles.short}
            aria-label="为什么用它"
            placeholder="它帮我说明什么（不能写「让文章更生动」）"
            value={item.purpose ?? ''}
            disabled={locked}
            onChange={({ target }) => list.change(at, { purpose: target.value })}
          />
          <div className="row">
            <span className="muted">放在</span>
            {nodeOptions.length > 0 ? (
              <NodeSelect
                label="放在哪一步"
                none="（还没定）"
                options={nodeOptions}
                value={item.nodeRef}
                disabled={locked}
                onChange={(nodeRef) => list.change(at, { nodeRef })}
              />
            ) : (
              <>
                <span className={styles.noPlace}>
                  还没有可选的位置 —— 素材要放在某一件具体的事上，而那几件事在「叙事线」里。
                  先把叙事线理出来，再回来给素材挑位置（现在可以先保存，位置不算通过）。
                </span>
                <Button small onClick={() => gotoStepSavingFirst('narrative')}>
                  去理叙事线 →
                </Button>
              </>
            )}
          </div>
        </fieldset>
      ))}
      <AddButton disabled={locked} onAdd={add}>
        {items.length === 0 ? '加第一个素材' : '再加一个素材'}
      </AddButton>
      <HintNote>
        {`每个节点最多 ${LIMITS.materialsPerNodeMax} 个素材；素材数不能多于叙事节点数 —— 素材堆着不用，文章就会「东一句西一句」。`}
      </HintNote>
    </div>
  )
}

/**
 * Object keys are strings, so level 3 becomes the entry '3' with the label 强度 3. That is why
 * EmotionForm turns the intensity into a string for the select and back with Number when one is
 * picked; stored intensities stay numbers.
 */
const INTENSITY_LABELS = Object.fromEntries([1, 2, 3, 4, 5].map((level) => [level, `强度 ${level}`]))

/**
 * A point whose intensity is missing or not a finite number is shown at 3, the same level that a
 * new point gets. This fallback is for display: nothing is written until the pupil picks a level.
 * Several points may name the same step, since a pupil can feel two things at once, so nodes
 * already used stay among the options.
 */
export function EmotionForm({ content, edit, locked, nodeOptions }: PropsOf<'emotion'>) {
  // These three numbers are used in the hint texts alone; the form lets the pupil save fewer
  // points or a flatter line.
  const { emotionPointsMin, emotionRangeMin, emotionEndWindow } = LIMITS
  const points = content.points ?? []
  // Points carry no id of their own, so their position in this list is the one thing that tells
  // two points on the same step apart.
  const list = listEdits(points, (next) => edit({ points: next }))
  return (
    <div className={styles.list}>
      {points.length === 0 && (
        <div className={styles.empty}>
          <HintNote>{`情感线至少 ${emotionPointsMin} 个节点的情感：开始什么心情 → 哪里变了 → 最后什么心情。`}</HintNote>
        </div>
      )}
      {points.map((point, at) => (
        <fieldset key={at} className={styles.point} aria-label={`第 ${at + 1} 个情感点`}>
          <NodeSelect
            label="哪一步"
            none="（选一步）"
            options={nodeOptions}
            value={point.nodeId}
            disabled={locked}
            onChange={(nodeId) => list.change(at, { nodeId })}
          />
          <Input
            aria-label="心情"
            placeholder="心情（如：憋着不说）"
            value={point.label ?? ''}
            disabled={locked}
            onChange={({ target }) => list.change(at, { label: target.value })}
          />
          <KindSelect
            label="强度"
            labels={INTENSITY_LABELS}
            value={String(Number.isFinite(point.intensity) ? point.intensity : 3)}
            disabled={locked}
            onChange={(level) => list.change(at, { intensity: Number(level) })}
          />
          <RemoveButton disabled={locked} onRemove={() => list.remove(at)} />
        </fieldset>
      ))}
      <AddButton disabled={locked} onAdd={() => list.add({ nodeId: '', label: '', intensity: 3 })}>
        加一个情感点
      </AddButton>
      <HintNote>
        {`强度极差要 ≥${emotionRangeMin}（一直一个调子就是「平」）； 最后一次变化要落在最后 ${emotionEndWindow} 步之内 —— 情感线得跟着事情走。 同一步可以标多个情绪（比如又紧张又愧疚），但要铺到 ${emotionPointsMin} 个不同的步骤上。`}
      </HintNote>
    </div>
  )
}

/**
 * Unlike a material, a detail always shows the node select, even when there are no options yet,
 * and offers no way over to the narrative step. The count badge measures the text of the row
 * against the minimum for one detail, not the sum of the rows.
 */
export function DetailsForm({ content, edit, locked, nodeOptions }: PropsOf<'details'>) {
  const items = content.items ?? []
  const list = listEdits(items, (next) => edit({ items: next }))
  // An unplaced detail holds an empty string where an unplaced material holds null. Code that
  // reads nodeRef must treat both as no node, as referredNodes in chainEdits.ts does by dropping
  // falsy ids.
  const add = () => list.add({ id: `d${items.length + 1}`, nodeRef: '', kind: 'action', text: '' })
  return (
    <div className={styles.list}>
      <HintNote>细节写「看得见的动作/听得到的话/摸得到的东西」；写「他很伤心」不算细节。</HintNote>
      {items.map((item, at) => (
        <fieldset key={at} className={styles.item} aria-label={`第 ${at + 1} 条细节`}>
          <div className="row">
            <NodeSelect
              label="哪一步"
              none="（选一步）"
              options={nodeOptions}
              value={item.nodeRef}
              disabled={locked}
              onChange={(nodeRef) => list.change(at, { nodeRef })}
            />
            <KindSelect
              label="细节类型"
              labels={DETAIL_KIND_LABELS}
              value={item.kind}
              disabled={locked}
              onChange={(kind) => list.change(at, { kind })}
            />
            <CharCountBadge text={item.text} min={LIMITS.detailTextMinChars} />
            <RemoveButton disabled={locked} onRemove={() => list.remove(at)} />
          </div>
          <TextArea
            className={styles.short}
            aria-label="细节"
            placeholder="如：他把线头咬断，用指甲把开胶的地方按了三下"
            value={item.text ?? ''}
            disabled={locked}
            onChange={({ target }) => list.change(at, { text: target.value })}
          />
        </fieldset>
      ))}
      <AddButton disabled={locked} onAdd={add}>
        加一个细节
      </AddButton>
    </div>
  )
}
