/*
 * Draws the knowledge structure of one requirement as a tree: directions (L2), their elements (L3)
 * and the ways of testing (L4) under either. Modes that hang on no direction follow in groups of
 * their own, and last comes the count of questions that can't be put on any branch. Each row of
 * modes ends in `QuestionCount`, whose click passes the mode up through `onPick`; the tree itself
 * loads nothing. Prompts for copying are built from the same data.
 */
import { entryOf } from '#domain/lookup.ts'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import type {
  LayerDirection,
  LayerElement,
  RequirementLayers,
  RequirementModeEntry,
} from '#service/api/requirementsAdminApi.ts'
import entries from '../shared/entries.module.css'
import { directionPrompt, elementPrompt, MODE_TIER_LABELS, modeSummaryLine, modeTotalOf, withLists } from './layers.ts'
import { questionCountOf } from './requirementList.ts'
import styles from './requirements.module.css'

type OnPick = (mode: RequirementModeEntry) => void

interface LayerTreeProps {
  layers: RequirementLayers
  itemName: string
  reloading: boolean
  onPick: OnPick
}

export function LayerTree({ layers: answer, itemName, reloading, onPick }: LayerTreeProps) {
  // The lists below are read without null checks, so take them from this result and not from the
  // raw answer.
  const layers = withLists(answer)
  const { contract, itemModes, topicModes } = layers
  const directions = layers.directions.filter(({ index }) => index >= 0)
  const holders = layers.directions.filter(({ index }) => index < 0)
  // Wrapped to look like a mode, so that the same rule reads both counts. A result below 0 means
  // the count is unknown, not that there are none.
  const loose = questionCountOf({ questionCount: layers.looseQuestionCount })
  return (
    <section className={styles.section}>
      <h3>
        知识结构 L2 / L3 / L4{' '}
        <span className="small">
          {`共 ${directions.length} 条 L2 方向 · ${modeTotalOf(layers)} 种考法${reloading ? ' · 题量更新中…' : ''}`}
        </span>
      </h3>
      {contract ? (
        <p className="small">{`契约层级 ${contract.level} · 最晚年级 ${contract.gradeCap}`}</p>
      ) : (
        <p className={entries.doubtful}>这条还没有学业要求契约(未建 L2)⇒ 下面是它的要素/考法</p>
      )}
      {directions.length === 0 ? (
        <p className="muted">
          {contract ? '这条的契约里没有任何考查方向(canDo 为空)' : '这条既没有契约、也没有可展开的方向 —— L2/L3 未建'}
        </p>
      ) : (
        <ol className={classes(entries.list, styles.directions)}>
          {directions.map((direction) => (
            <LayerDirectionItem key={direction.index} direction={direction} itemName={itemName} onPick={onPick} />
          ))}
        </ol>
      )}
      {itemModes.length > 0 && (
        <ModeGroup title="学习项级考法(tier=item · 不挂具体方向/要素)" modes={itemModes} onPick={onPick} />
      )}
      {topicModes.length > 0 && (
        <ModeGroup
          title="主题级考法(tier=topic · 整个课标主题共用一份,同主题的兄弟学习项看到的是同一批;其题目归属该主题的锚点条目)"
          modes={topicModes}
          onPick={onPick}
        />
      )}
      {holders.length > 0 && (
        <ModeGroup
          title="未挂到任何方向的考法(⚠️ 这些行没能在要素库里找到归属,已原样列出)"
          modes={holders.flatMap(({ modes }) => modes)}
          onPick={onPick}
        />
      )}
      <p className="row spread">
        <span className="muted">只在题目自报里命中(无 modeId,无法归到某个分支)</span>
        <Chip tone={loose > 0 ? 'warn' : 'plain'}>{loose < 0 ? '未知(统计失败)' : `${loose} 题`}</Chip>
      </p>
    </section>
  )
}

interface DirectionProps {
  direction: LayerDirection
  itemName: string
  onPick: OnPick
}

function LayerDirectionItem(props: DirectionProps) {
  const { direction, itemName, onPick } = props
  // `modes` holds only those attached to the direction itself. The ones of its elements sit in
  // each element and are shown there, so the direction's figure doesn't include them.
  const { index, canDoText, elements, modes } = direction
  return (
    <li className={entries.stack}>
      <div className={classes(styles.branch, styles.direction)}>
        <Chip tone="on">L2 方向 {index + 1}</Chip>
        <b>{canDoText}</b>
        {modes.length > 0 && <span className="small">方向级 {modes.length} 种</span>}
        <CopyPromptButton tier="l2" prompt={() => directionPrompt(itemName, direction)} />
      </div>
      {elements.length === 0 && (
        <p className="muted">这条方向下没有铺开 L3 要素(要素库未覆盖该方向,或契约已重新生成)</p>
      )}
      {elements.map((element, at) => (
        <LayerElementItem key={at} element={element} {...props} />
      ))}
      <ModeRows modes={modes} onPick={onPick} />
    </li>
  )
}

/**
 * Gets the direction as well as the element, because the copied prompt names both.
 */
function LayerElementItem({ element, direction, itemName, onPick }: DirectionProps & { element: LayerElement }) {
  return (
    <div className={styles.element}>
      <div className={styles.branch}>
        <Chip tone="violet">L3 要素</Chip>
        <b>{element.text}</b>
        <span className="small">{element.modes.length} 种考法</span>
        <CopyPromptButton tier="l3" prompt={() => elementPrompt(itemName, direction, element)} />
      </div>
      {element.modes.length === 0 && <p className="muted">这个要素还没有 L4 考法(未建)</p>}
      <ModeRows modes={element.modes} onPick={onPick} />
    </div>
  )
}

interface ModesProps {
  modes: RequirementModeEntry[]
  onPick: OnPick
}

/**
 * The rest of the props goes straight to `ModeRows`, so a prop added to `ModesProps` reaches the
 * rows without a change here.
 */
const ModeGroup = ({ title, ...rows }: ModesProps & { title: string }) => (
  <div className={entries.stack}>
    <h4 className={styles.direction}>{title}</h4>
    <ModeRows {...rows} />
  </div>
)

/**
 * Gives `false` for an empty list, which React doesn't draw, so callers needn't check before using
 * it.
 */
const ModeRows = ({ modes, onPick }: ModesProps) =>
  modes.length > 0 && (
    <ul className={entries.list}>
      {modes.map((mode, at) => (
        <ModeRow key={at} mode={mode} onPick={onPick} />
      ))}
    </ul>
  )

function ModeRow({ mode, onPick }: { mode: RequirementModeEntry; onPick: OnPick }) {
  // Can be negative when the count is unknown. The title built from it below is then never seen,
  // since `QuestionCount` uses it only on the button.
  const count = questionCountOf(mode)
  return (
    <li className={styles.mode}>
      <span className="muted">{entryOf(MODE_TIER_LABELS, mode.tier) ?? mode.tier}</span>
      <span>{modeSummaryLine(mode, ' · ')}</span>
      <span className="muted">难度 {mode.难度 ?? '—'}</span>
      <QuestionCount count={count} title={`点击查看这一种考法下的 ${count} 道题`} onOpen={() => onPick(mode)} />
    </li>
  )
}

/** Only a count above 0 has questions to open. */
export function QuestionCount({ count, title, onOpen }: { count: number; title: string; onOpen: () => void }) {
  // Three cases: 3 gives a button reading "3 题", 0 gives the plain text "0 题", and -1 gives 题量未知,
  // so a failed count isn't taken for an empty branch.
  return count > 0 ? (
    <button type="button" className={styles.count} title={title} onClick={onOpen}>
      {count} 题
    </button>
  ) : (
    <span className={styles.count}>{count < 0 ? '题量未知' : '0 题'}</span>
  )
}

const COPY_HINTS = {
  l2: '复制这条 L2 方向的出题提示词(含其下全部 L3 要素 + 方向级考法)',
  l3: '复制这条 L3 要素的出题提示词(含它的全部 L4 考法)',
}

/**
 * `prompt` is a function so that the text is put together only on a click, not for every branch on
 * each render.
 */
export function CopyPromptButton({ tier, prompt }: { tier: keyof typeof COPY_HINTS; prompt: () => string }) {
  const [outcome, flash] = useFlash(1500)
  // The label shows the outcome for 1.5 seconds and then returns to its usual wording, as
  // `outcome` is empty again.
  const copy = async () => flash((await copyText(prompt())) ? '已复制' : '复制失败')
  return (
    <Button small tone="quiet" className={styles.copy} title={COPY_HINTS[tier]} onClick={copy}>
      {outcome ?? '复制提示词'}
    </Button>
  )
}
