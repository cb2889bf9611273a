/*
 * Finds phrases to add to the notebook in two ways, by looking one up or by scanning a pasted
 * text. The finder from the parent owns the requests and both lists of hits; only the two text
 * fields live here. Both lists are drawn by the same helper, and collecting a hit passes on which
 * of the two ways it came from.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input, TextArea } from '#kit/controls/Field.tsx'
import { isEnter } from '#kit/forms/keyboard.ts'
import type { CollocationHit } from '#service/api/collocationsApi.ts'
import styles from './collocations.module.css'
import { Phrase } from './NotebookViews.tsx'
import type { usePhraseFinder } from './usePhraseFinder.ts'

export function AddPhraseCard({ finder }: { finder: ReturnType<typeof usePhraseFinder> }) {
  const [wanted, setWanted] = useState('')
  const [pasted, setPasted] = useState('')
  // Without a name, busy covers every action of the finder, and that locks all the buttons here
  // together.
  const busy = finder.action.busy()
  const isScanning = finder.action.busy('scan')
  // Worked out by exclusion: whatever is running and is neither a scan nor a collect shows as a
  // lookup.
  const isLookingUp = busy && !isScanning && !finder.action.busy('collect')

  const candidates = (hits: CollocationHit[] | null, sourceKind: 'manual' | 'scan', none: string) => {
    // Null hits draw nothing, while an empty list draws the message that nothing was found.
    if (!hits?.length) return hits && <p className="muted">{none}</p>
    // The start is part of the key so that a phrase found at two places in a text gets two
    // distinct rows.
    return (
      <ul className={styles.rows}>
        {hits.map((hit) => (
          <CollocationCandidateRow
            key={`${hit.start} ${hit.phrase}`}
            hit={hit}
            busy={busy}
            onCollect={() => finder.collectCollocation(hit.phrase, sourceKind)}
          />
        ))}
      </ul>
    )
  }

  return (
    <Card title="加一条">
      <div className={styles.fields}>
        <Input
          aria-label="查找搭配"
          placeholder="输英文搭配（take care of）或中文（照顾）"
          value={wanted}
          onChange={({ target }) => setWanted(target.value)}
          onKeyDown={(event) => isEnter(event) && finder.lookUp(wanted)}
        />
        <Button tone="soft" busy={isLookingUp} disabled={busy} onClick={() => finder.lookUp(wanted)}>
          查找
        </Button>
      </div>
      {candidates(finder.lookupHits, 'manual', '库里没搜到。换英文短语试试，或换个中文说法。')}
      <details className={styles.scan}>
        <summary>贴一段英文，让它自己找搭配</summary>
        <div>
          <TextArea
            rows={4}
            aria-label="要扫描的英文"
            placeholder="把课文、题干或阅读原文贴进来…"
            value={pasted}
            onChange={({ target }) => setPasted(target.value)}
          />
          <Button tone="soft" busy={isScanning} disabled={busy} onClick={() => finder.scan(pasted)}>
            扫描
          </Button>
          {candidates(finder.scanHits, 'scan', '这段文字里没找到库里的固定搭配。')}
        </div>
      </details>
    </Card>
  )
}

interface CandidateProps {
  hit: CollocationHit
  /**
   * True while any action runs, not just the collecting of this row.
   */
  busy: boolean
  onCollect: () => void
}

export function CollocationCandidateRow({ hit, busy, onCollect }: CandidateProps) {
  // Only the first exam level is shown; with no list or an empty one there is no chip.
  const level = hit.examLevels?.[0]
  // A phrase already collected keeps its row, but its button stays disabled.
  return (
    <li>
      <Phrase phrase={hit.phrase} senses={hit.senses} noSenses="无释义（语料高频搭配）" />
      {level && <Chip tone="on">{level}</Chip>}
      <Button small disabled={busy || hit.collected} onClick={onCollect}>
        {hit.collected ? '已收录' : '＋ 收进本子'}
      </Button>
    </li>
  )
}
