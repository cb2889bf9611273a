/*
 * Keeps the filters, search, order and page of the skill list and derives the shown rows from them
 * on each render. A changed choice runs through set, which also returns to the first page;
 * filterSkills then narrows the list, and the page is cut from the matches. The selection gets the
 * ids of all matches, not just of the rows on show.
 */
import { useState } from 'react'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import type { Skill } from '#service/api/skillsApi.ts'
import { type Paging, pageCount } from '../shared/usePagedList.ts'
import { useSelection } from '../shared/useSelection.ts'
import { type DifficultySort, filterSkills, SKILLS_PER_PAGE } from './skillList.ts'

export type SkillView = ReturnType<typeof useSkillView>

/** Which of the skills are shown and ticked. */
export function useSkillView(skills: readonly Skill[]) {
  // The three filters are held in persistent state under these keys, while search, order and page
  // are plain component state.
  const [domain, setDomain] = usePersistentState('admin.skills.domain', 'all')
  const [subject, setSubject] = usePersistentState('admin.skills.subject', 'all')
  const [status, setStatus] = usePersistentState('admin.skills.status', 'all')
  const [search, setSearch] = useState('')
  const [sort, setSort] = useState<DifficultySort>('none')
  const [chosenPage, setPage] = useState(1)

  const query = { domain, subject, status, search, sort }
  const matches = filterSkills(skills, query)
  const pages = pageCount(matches.length, SKILLS_PER_PAGE)
  // Fewer matches, as after a delete, may leave the chosen page beyond the end.
  const page = Math.min(chosenPage, pages)
  const fromFirstPage =
    <T>(setChoice: (value: T) => void) =>
    (value: T) => {
      setChoice(value)
      setPage(1)
    }
  const set = {
    domain: fromFirstPage<string>(setDomain),
    subject: fromFirstPage<string>(setSubject),
    status: fromFirstPage<string>(setStatus),
    search: fromFirstPage<string>(setSearch),
    sort: fromFirstPage<DifficultySort>(setSort),
  }
  return {
    query,
    set,
    rows: matches.slice((page - 1) * SKILLS_PER_PAGE, page * SKILLS_PER_PAGE),
    paging: { page, pages, total: matches.length, setPage } satisfies Paging,
    selection: useSelection(matches.map(({ id }) => id)),
    isFiltered: search.trim() !== '' || [domain, subject, status].some((choice) => choice !== 'all'),
    clearFilters() {
      // Resets through the plain setters, since set.search goes back to the first page for all of
      // them. The order is kept.
      for (const setChoice of [setDomain, setSubject, setStatus]) setChoice('all')
      set.search('')
    },
  }
}
