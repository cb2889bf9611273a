/*
 * Lists the question templates that cover one curriculum requirement, each as a card that unfolds
 * to show everything else it covers. The answer comes ready loaded from the parent; the only state
 * here is which card is open. Requirement ids are turned into names through `itemsById`, and an id
 * not found there is still shown.
 */
import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatLocalTime } from '#kit/localTime.ts'
import type {
  CoveringTemplateSummary,
  RequirementItem,
  requirementsAdminApi,
} from '#service/api/requirementsAdminApi.ts'
import entries from '../shared/entries.module.css'
import { COVERING_TEMPLATE_STATUS_LABELS, kindLabelOf, shortNameOf, stageLabelOf } from './requirementList.ts'

type ItemsById = ReadonlyMap<string, RequirementItem>

interface CoveringTemplatesProps {
  answer: Awaited<ReturnType<typeof requirementsAdminApi.templates>>
  /** Those out of use were asked for too. */
  all: boolean
  /**
   * Must hold the whole current library and not just a filtered list, since an id missing here is
   * reported as not belonging to it.
   */
  itemsById: ItemsById
}

/**
 * Ends both empty texts, so that a missing template isn't read as a requirement without questions.
 */
const NO_VERDICT = '这只说明"缺蓝本",不代表这条要求出不了题 —— 教材驱动出题走的是上面的 L4 路径。'

export function CoveringTemplates({ answer: { items, total, returned }, all, itemsById }: CoveringTemplatesProps) {
  // One id for the whole list, so opening a card closes the one open before. If a new answer lacks
  // that template, no card is open.
  const [openId, setOpenId] = useState<string | null>(null)
  // Missing and empty lists are treated alike. The text depends on `all`: when only usable
  // templates were asked for, paused ones may still cover the requirement, so it suggests widening
  // the search.
  if (!items?.length) {
    return all ? (
      <EmptyState
        title="没有任何模板覆盖这条要求"
        description={`等出题时模型自报考到这条要求,覆盖会自动长出来(ADR-086 决策 3)。注意:${NO_VERDICT}`}
      />
    ) : (
      <EmptyState
        title="没有可用的模板覆盖这条要求"
        description={`试试切到「含停用」看看是否只是被暂停/下线的模板覆盖了它。${NO_VERDICT}`}
      />
    )
  }
  return (
    <>
      <p className="small">
        {`命中 ${total} 个模板${returned < total ? `(只显示前 ${returned} 个)` : ''}${all ? ' · 含停用/暂停' : ' · 仅可用'}`}
      </p>
      <ul className={entries.list}>
        {items.map((template) => {
          const open = template.templateId === openId
          const toggle = () => setOpenId(open ? null : template.templateId)
          return (
            <CoveringTemplateCard
              key={template.templateId}
              template={template}
              open={open}
              itemsById={itemsById}
              onToggle={toggle}
            />
          )
        })}
      </ul>
    </>
  )
}

interface CardProps {
  template: CoveringTemplateSummary
  open: boolean
  itemsById: ItemsById
  onToggle: () => void
}

function CoveringTemplateCard({ template, open, itemsById, onToggle }: CardProps) {
  const { status, subject, stage, version, updatedAt } = template
  // A template without the list counts as covering 0, and the unfolded card then explains why.
  const covered = template.requirementIds ?? []
  return (
    <li>
      <button type="button" className={entries.choice} aria-expanded={open} onClick={onToggle}>
        <span className="row">
          <b>{template.knowledgePoint || '(未知考点)'}</b>
          <Chip>{template.type}</Chip>
          <Chip>难度 {template.difficulty}</Chip>
          <Chip tone={status === 'active' ? 'ok' : 'warn'}>
            {entryOf(COVERING_TEMPLATE_STATUS_LABELS, status) ?? status}
          </Chip>
          <span className="small">{`覆盖 ${covered.length} 条 · 质量 ${template.qualityScore ?? '—'}`}</span>
          <span className={classes('small', entries.end)}>{open ? '收起' : '展开'}</span>
        </span>
      </button>
      {open && (
        <div className={entries.inset}>
          <p className="small">
            {`${subject} · ${stageLabelOf(stage)} · v${version ?? '—'}${updatedAt ? ` · 更新于 ${formatLocalTime(updatedAt, 'YYYY-MM-DD')}` : ''}`}
          </p>
          {covered.length === 0 && <p>这个模板还没有覆盖任何课标项(尚未被用于出过「有课标要求」的题)</p>}
          {covered.map((reqId) => {
            // Undefined for an id outside the current library, such as one kept from an earlier
            // edition. The row then shows the raw id with a warning tone, which keeps the number
            // of rows equal to the count in the card's head.
            const item = itemsById.get(reqId)
            return (
              <p key={reqId} className="row">
                <Chip tone={item ? 'plain' : 'warn'}>{item ? kindLabelOf(item) : '未知'}</Chip>
                <b>{item ? shortNameOf(item) : '不属于当前课标库'}</b>
                <span className="small">
                  {item ? `${item.domain} · ${item.stage} · ${item.topic}` : `${reqId}(可能是更换课标版本前的残留锚点)`}
                </span>
              </p>
            )
          })}
        </div>
      )}
    </li>
  )
}
