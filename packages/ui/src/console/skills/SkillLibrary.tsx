import { SearchX } from 'lucide'
import { useState } from 'react'
import { SKILL_CATEGORIES } from '#domain/skills.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import type { Skill } from '#service/api/skillsApi.ts'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { Pager } from '../shared/Pager.tsx'
import { type SkillCommand, SkillTable } from './SkillTable.tsx'
import { isActive, NEXT_SORT, pageButtons, SKILLS_PER_PAGE } from './skillList.ts'
import styles from './skills.module.css'
import type { SkillView } from './useSkillView.ts'

const withAll = (label: string, options: readonly (string | { value: string; label: string })[]) => [
  { value: 'all', label },
  ...options,
]
const DOMAIN_OPTIONS = withAll('全部领域', SKILL_CATEGORIES)
const SUBJECT_OPTIONS = withAll('全部学科', SUBJECTS)
const STATUS_OPTIONS = withAll('全部状态', [
  { value: 'active', label: '启用' },
  { value: 'disabled', label: '停用' },
])

interface SkillLibraryProps {
  skills: Skill[]
  view: SkillView
  busy: boolean
  onCommand: (command: SkillCommand, skill: Skill) => void
  onSwitchSelected: (status: 'active' | 'disabled') => void
  onDeleteSelected: () => void
}

export function SkillLibrary({ skills, view, busy, onCommand, onSwitchSelected, onDeleteSelected }: SkillLibraryProps) {
  const { query, set, selection, paging, rows } = view
  const [menuId, setMenuId] = useState<string | null>(null)
  return (
    <Card>
      {selection.ids.length > 0 ? (
        <FilterBar
          end={
            <>
              <Button disabled={busy} onClick={() => onSwitchSelected('active')}>
                批量启用
              </Button>
              <Button disabled={busy} onClick={() => onSwitchSelected('disabled')}>
                批量停用
              </Button>
              <Button tone="danger" disabled={busy} onClick={onDeleteSelected}>
                删除
              </Button>
              <Button tone="quiet" onClick={selection.clear}>
                取消选择
              </Button>
            </>
          }
        >
          <b>已选 {selection.ids.length} 项</b>
          <span className="small">共 {paging.total} 项筛选结果</span>
        </FilterBar>
      ) : (
        <FilterBar
          end={<span className="small">{`共 ${skills.length} 项技能 · 已启用 ${skills.filter(isActive).length}`}</span>}
        >
          <FilterInput
            type="search"
            aria-label="搜索技能名或编号"
            placeholder="搜索技能名 / 编号"
            value={query.search}
            onChange={set.search}
          />
          <FilterSelect bare caption="领域" options={DOMAIN_OPTIONS} value={query.domain} onChange={set.domain} />
          <FilterSelect bare caption="学科" options={SUBJECT_OPTIONS} value={query.subject} onChange={set.subject} />
          <FilterSelect bare caption="状态" options={STATUS_OPTIONS} value={query.status} onChange={set.status} />
          {view.isFiltered && (
            <Button tone="quiet" onClick={view.clearFilters}>
              清除筛选
            </Button>
          )}
        </FilterBar>
      )}
      <SkillTable
        rows={rows}
        selection={selection}
        sort={query.sort}
        onSort={() => set.sort(NEXT_SORT[query.sort])}
        menuId={menuId}
        onMenu={setMenuId}
        onCommand={onCommand}
        empty={
          skills.length === 0 ? (
            <EmptyState
              title="暂无技能"
              description="点击「新建技能」创建,或运行 seed 脚本从《人类基本技能库.md》入库"
            />
          ) : (
            <div className={styles.nothing}>
              <Icon of={SearchX} size={32} />
              <EmptyState
                title="没有匹配的技能"
                description="试试更换学科,或清除筛选条件"
                action={<Button onClick={view.clearFilters}>清除筛选</Button>}
              />
            </div>
          )
        }
      />
      <footer className="row spread">
        <span className="small">{`已显示 ${rows.length} / ${paging.total} 项 · 每页 ${SKILLS_PER_PAGE} 条`}</span>
        {paging.pages > 1 && (
          <Pager
            of={paging}
            label={
              <span className={styles.pages}>
                {pageButtons(paging.page, paging.pages).map((page, place) =>
                  page === '…' ? (
                    <span key={`gap${place}`}>…</span>
                  ) : (
                    <Button
                      key={page}
                      small
                      tone={page === paging.page ? 'soft' : 'quiet'}
                      aria-current={page === paging.page ? 'page' : undefined}
                      onClick={() => paging.setPage(page)}
                    >
                      {page}
                    </Button>
                  ),
                )}
              </span>
            }
          />
        )}
      </footer>
    </Card>
  )
}
