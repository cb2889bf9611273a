/*
 * Lets the pupil build the narrative as a chain of main steps with inserts hung on them. It keeps
 * no state: nodes and order come from the snapshot, the helpers in chainEdits.ts work out a new
 * node list, and onPatch receives the complete narrative. Main steps and inserts live in one list
 * and are split by kind for display, so the cards get the full list along with their own node and
 * hand back a full list through write.
 */
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ConceptionContent, NarrativeNode } from '#service/api/writingApi.ts'
import { insertNodes, mainNodes } from '../../chain.ts'
import type { ConceptionSnapshot } from '../../genres.ts'
import { WRITING_LIMITS } from '../../limits.ts'
import { AutoSizeTextarea, CharCountBadge, FieldLabelRow, HintNote, MissingItemsBox } from '../../pieces.tsx'
import type { StepFailure } from '../../rules/result.ts'
import { AddButton, NodeSelect, RemoveButton } from '../forms/controls.tsx'
import { mainNodeOptions } from '../nodeOptions.ts'
import { addNode, deleteNode, toggleRole, updateNode } from './chainEdits.ts'
import styles from './NarrativeTimeline.module.css'

export interface CanvasProps {
  snapshot: ConceptionSnapshot
  /** Gets the whole new narrative. */
  onPatch: (narrative: Required<NonNullable<ConceptionContent['narrative']>>) => void
  /**
   * When false, the controls for changing the narrative are disabled, while the chain and its
   * failures stay readable.
   */
  editable: boolean
  failures: StepFailure[]
}

/**
 * The two maximums disable the add buttons. The minimums are merely shown, since a chain has to
 * pass through shorter states while it is being built.
 */
const { mainChainMin, mainChainMax, insertMax, nodeTextMinChars } = WRITING_LIMITS

/**
 * Pairs of stored value and label. The const assertion keeps the values as literal types instead
 * of plain strings, so a clicked value can go to onPatch as the order without a cast.
 */
const ORDERS = [
  ['chronological', '按事情发生的先后写'],
  ['flashback', '倒叙（先写结果，再回忆）'],
] as const

/**
 * An insert can't be added before there is a main step, because addNode hangs it on the first one.
 * Nodes are keyed by id, so ids must be unique across the list; otherwise React could mix up two
 * cards.
 */
export function NarrativeTimeline({ snapshot, onPatch, editable, failures }: CanvasProps) {
  const nodes = snapshot.steps.narrative?.nodes ?? []
  // A narrative without an order is shown as chronological, and that default is written along with
  // the first change to the nodes.
  const order = snapshot.steps.narrative?.order ?? 'chronological'
  const main = mainNodes(nodes)
  const inserts = insertNodes(nodes)
  const disabled = !editable
  // Sends the order along with the nodes because onPatch replaces the narrative as a whole. The
  // order chips do the reverse and send the current nodes with a new order.
  const write = (next: NarrativeNode[]) => onPatch({ nodes: next, order })

  return (
    <div className={styles.timeline}>
      <div className="row">
        <b>叙事顺序</b>
        {ORDERS.map(([value, label]) => (
          <ChipButton
            key={value}
            on={value === order}
            disabled={disabled}
            onClick={() => onPatch({ nodes, order: value })}
          >
            {label}
          </ChipButton>
        ))}
        <span className={classes('small', styles.end)}>
          {`主线 ${main.length}/${mainChainMax} 步（至少 ${mainChainMin}）· 插叙 ${inserts.length}/${insertMax}`}
        </span>
      </div>
      <MissingItemsBox failures={failures} />
      {main.length === 0 ? (
        <p
          className={styles.empty}
        >{`还没有节点。一条完整的叙事线至少 ${mainChainMin} 步：起因 → 做了什么 → 结果。`}</p>
      ) : (
        <ol className={styles.chain}>
          {main.map((node, at) => (
            <MainNodeCard key={node.id} node={node} at={at} nodes={nodes} disabled={disabled} write={write} />
          ))}
        </ol>
      )}
      <div className="row">
        <AddButton
          disabled={disabled || main.length >= mainChainMax}
          onAdd={() => write(addNode(snapshot.steps, 'main'))}
        >
          加一步
        </AddButton>
        <AddButton
          disabled={disabled || main.length === 0 || inserts.length >= insertMax}
          onAdd={() => write(addNode(snapshot.steps, 'insert'))}
        >
          加一条插叙 / 回忆
        </AddButton>
        <HintNote>这条线是帮你把事想清楚的脚手架，不是作文的规定写法 —— 写作文时不必按它的形状来。</HintNote>
      </div>
      {inserts.map((node, at) => (
        <InsertCard key={node.id} node={node} at={at} nodes={nodes} disabled={disabled} write={write} />
      ))}
    </div>
  )
}

interface NodeCardProps {
  node: NarrativeNode
  /** Its place among the nodes of its kind. */
  at: number
  /**
   * Main steps and inserts together. Edits need the full list: deleting a main step also touches
   * the next step and the inserts hung on it, and a role moves from one node to another.
   */
  nodes: NarrativeNode[]
  disabled: boolean
  write: (nodes: NarrativeNode[]) => void
}

const ROLE_CHIPS = { turn: { tone: 'violet', label: '转折' }, climax: { tone: 'warn', label: '高潮' } } as const

/**
 * The climax chip is disabled on the first card, as a story can't open with its climax. Marking
 * one goes through toggleRole, which also sets the detail to 详 and takes the climax off the node
 * that had it; the 详 and 略 chips can change the detail afterwards without touching the role.
 */
function MainNodeCard({ node, at, nodes, disabled, write }: NodeCardProps) {
  // Titles follow the place in the chain, not the id: after the first step is deleted, the second
  // one becomes 开端.
  const title = at === 0 ? '开端' : `第 ${at + 1} 步`
  // A node without a role has no chip entry, so the card shows a dash in the default tone.
  const chip = node.role ? ROLE_CHIPS[node.role] : undefined
  // For fields that concern this node alone. Deletion and roles affect other nodes too and go
  // through their own helpers.
  const change = (fields: Partial<NarrativeNode>) => write(updateNode(nodes, node.id, fields))
  return (
    <li className={styles.node} data-role={node.role ?? undefined} aria-label={title}>
      <span className={styles.number}>{at + 1}</span>
      <div className={styles.card}>
        <div className="row">
          <h3>{title}</h3>
          <Chip tone={chip?.tone}>{chip?.label ?? '—'}</Chip>
          <span className={classes('row', styles.end)}>
            {(['详', '略'] as const).map((detail) => (
              <ChipButton
                key={detail}
                on={node.detail === detail}
                disabled={disabled}
                onClick={() => change({ detail })}
              >
                {`${detail}写`}
              </ChipButton>
            ))}
            <RemoveButton disabled={disabled} onRemove={() => write(deleteNode(nodes, node))} />
          </span>
        </div>
        <FieldLabelRow label="发生了什么" count={<CharCountBadge text={node.event} min={nodeTextMinChars} />} />
        <AutoSizeTextarea
          aria-label="发生了什么"
          minHeight={44}
          placeholder="谁 + 做了什么 + 结果（写具体的事，不写「我很感动」）"
          value={node.event ?? ''}
          disabled={disabled}
          onChange={({ target }) => change({ event: target.value })}
        />
        <div className={classes('row', styles.end)}>
          <ChipButton
            on={node.role === 'turn'}
            disabled={disabled}
            onClick={() => write(toggleRole(nodes, node, 'turn'))}
          >
            标为转折
          </ChipButton>
          <ChipButton
            on={node.role === 'climax'}
            disabled={disabled || at === 0}
            onClick={() => write(toggleRole(nodes, node, 'climax'))}
          >
            标为高潮
          </ChipButton>
        </div>
        {node.role === 'climax' && (
          <HintNote>标成高潮后，我替你打开了「详写」—— 可以再改回去。高潮不能是第一步，而且必须详写。</HintNote>
        )}
      </div>
    </li>
  )
}

/**
 * Deleting a main step leaves its inserts in place with a null attachTo, and this select is where
 * the pupil hangs them on again. The options hold main steps only, so an insert can't hang on
 * another insert. Choosing none is stored as null.
 */
function InsertCard({ node, at, nodes, disabled, write }: NodeCardProps) {
  // A number is added only when there is something to tell apart: a single insert is 插叙 / 回忆, and
  // with two they end in 1 and 2.
  const title = insertNodes(nodes).length > 1 ? `插叙 / 回忆 ${at + 1}` : '插叙 / 回忆'
  const change = (fields: Partial<NarrativeNode>) => write(updateNode(nodes, node.id, fields))
  return (
    <fieldset className={classes(styles.card, styles.insert)} aria-label={title}>
      <div className="row">
        <Chip>{title}</Chip>
        <span className="muted">挂在哪一步</span>
        <NodeSelect
          label="挂在哪一步"
          none="（必须选一个）"
          options={mainNodeOptions(nodes, 12)}
          value={node.attachTo}
          disabled={disabled}
          onChange={(id) => change({ attachTo: id || null })}
        />
        <RemoveButton disabled={disabled} onRemove={() => write(deleteNode(nodes, node))} />
      </div>
      <AutoSizeTextarea
        aria-label="回忆里发生了什么"
        minHeight={44}
        placeholder="回忆里发生了什么（顺便说清它和主线那一步的关系）"
        value={node.event ?? ''}
        disabled={disabled}
        onChange={({ target }) => change({ event: target.value })}
      />
    </fieldset>
  )
}
