/*
 * Keeps the hits of the catalog lookup and of the text scan in separate lists, with one notice and
 * one action for both. Input that is too short or empty ends in a notice without a request. After
 * a collect the phrase is marked in both lists and the caller is told, so that it can reload what
 * it shows.
 */
import { useRef, useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { type CollocationHit, collocationsApi } from '#service/api/collocationsApi.ts'
import { COLLOCATION_LOOKUP_LIMIT } from './notebook.ts'

type Hits = CollocationHit[] | null

/** Looks phrases up, finds them in a text, and collects them. */
export function usePhraseFinder(studentId: string, onCollected: () => void) {
  const [lookupHits, setLookupHits] = useState<Hits>(null)
  const [scanHits, setScanHits] = useState<Hits>(null)
  const [notice, setNotice] = useState('')
  // A ref, because the callbacks of an older lookup need the newest number and not the one of
  // their own render.
  const lookups = useRef(0)
  const action = useAction(studentId)

  /** May begin while an earlier lookup runs; only the newest counts. */
  function lookUp(typed: string) {
    const text = typed.trim()
    // Leaves the number alone, so a lookup still running keeps its right to show its hits.
    if (text.length < 2) return setNotice('至少输入 2 个字')
    // If lookup 1 is still open when 2 starts, the answer to 1 finds 2 in the ref, and both its
    // hits and its failure are dropped.
    const id = ++lookups.current
    action.run(() => collocationsApi.catalog(studentId, text, COLLOCATION_LOOKUP_LIMIT), {
      id,
      reads: true,
      failed: (reason) => (id === lookups.current ? reason : null),
      onDone: (hits) => id === lookups.current && setLookupHits(hits ?? []),
    })
  }

  function scan(pasted: string) {
    const text = pasted.trim()
    if (!text) return setNotice('先把一段英文贴进来')
    action.run(() => collocationsApi.scan(studentId, text, COLLOCATION_LOOKUP_LIMIT), {
      id: 'scan',
      reads: true,
      // No hits give an empty list and not null, which stays the sign that nothing was scanned
      // yet.
      onDone: (hits) => {
        setScanHits(hits ?? [])
        if (!hits?.length) setNotice('这段文字里没找到库里的固定搭配')
      },
    })
  }

  function collectCollocation(wanted: string, sourceKind: 'manual' | 'scan') {
    // While the action is busy a further collect is dropped, not queued.
    if (action.busy()) return
    action.run(() => collocationsApi.collect(studentId, { phrase: wanted, sourceKind }), {
      id: 'collect',
      // Marks by the phrase in the reply, which need not be spelled like the one sent. A list that
      // is still null stays null.
      onDone: ({ phrase, duplicate }) => {
        const marked = (hits: Hits) =>
          hits?.map((hit) => (hit.phrase === phrase ? { ...hit, collected: true } : hit)) ?? null
        setNotice(duplicate ? `「${phrase}」本来就在本子里` : `已收进本子：${phrase}`)
        setLookupHits(marked)
        setScanHits(marked)
        onCollected()
      },
      // It may be in the notebook all the same.
      onLost: onCollected,
    })
  }

  return { lookupHits, scanHits, notice, dismiss: () => setNotice(''), action, lookUp, scan, collectCollocation }
}
