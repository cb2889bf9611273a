/*
 * Keeps the choices of the filter bar and derives from them the options on offer and the items
 * that pass. A choice flows through the options first, which may reset it when it is no longer
 * offered, then through the filters and last through the search.
 */
import { useMemo, useState } from 'react'
import { usePersistentState, useResetInvalidChoice } from '#kit/forms/persistentState.ts'
import type { RequirementItem } from '#service/api/requirementsAdminApi.ts'
import { filterItems, filterOptionsOf, searchItems } from './requirementList.ts'

/** The filters as `value` and `onChange` for their controls, and what passes them. `items` is null until it is loaded. */
export function useRequirementFilters(items: RequirementItem[] | null) {
  const [subject, setSubject] = usePersistentState('admin.requirementSearch.subject', '')
  const [domain, setDomain] = usePersistentState('admin.requirementSearch.domain', '')
  const [stage, setStage] = usePersistentState('admin.requirementSearch.stage', '')
  const [kind, setKind] = usePersistentState('admin.requirementSearch.kind', '')
  const [scope, setScope] = usePersistentState('admin.requirementSearch.scope', '')
  const [questions, setQuestions] = usePersistentState('admin.requirementSearch.qFilter', '')
  // Plain state, unlike the choices above: this one and the search start blank whenever the page
  // is mounted.
  const [onlyGaps, setOnlyGaps] = useState(false)
  const [search, setSearch] = useState('')

  const options = useMemo(() => filterOptionsOf(items ?? [], subject, scope), [items, subject, scope])
  // Null is handed over until the list is loaded, because the options are empty then and say
  // nothing about a stored choice. The blank is added since it is a valid choice that the options
  // leave out.
  useResetInvalidChoice(subject, setSubject, items && ['', ...options.subjects], '')
  // The domains depend on the scope as well, so a change of scope can also make the chosen domain
  // invalid.
  useResetInvalidChoice(domain, setDomain, items && ['', ...options.domains], '')
  useResetInvalidChoice(stage, setStage, items && ['', ...options.stages], '')

  // Kept apart from the search, so typing repeats the search alone and not the filters.
  const candidates = useMemo(
    () => filterItems(items ?? [], { subject, domain, stage, kind, scope, questions, onlyGaps }),
    [items, subject, domain, stage, kind, scope, questions, onlyGaps],
  )
  const found = useMemo(() => searchItems(candidates, search), [candidates, search])

  // The domains on offer follow the subject, so the old domain is dropped together with it. The
  // stage stays, as its options do not depend on the subject.
  function chooseSubject(next: string) {
    setSubject(next)
    setDomain('')
  }

  return {
    options,
    found,
    /** Changes with any filter, but not when the list is loaded again. */
    key: JSON.stringify([subject, domain, stage, kind, scope, questions, onlyGaps, search.trim()]),
    search: { value: search, onChange: setSearch },
    subject: { value: subject, onChange: chooseSubject },
    domain: { value: domain, onChange: setDomain },
    stage: { value: stage, onChange: setStage },
    kind: { value: kind, onChange: setKind },
    scope: { value: scope, onChange: setScope },
    questions: { value: questions, onChange: setQuestions },
    onlyGaps,
    setOnlyGaps,
  }
}
