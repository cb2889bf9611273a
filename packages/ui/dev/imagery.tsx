// The imagery dialog for every word, and all its drawings: #imagery, or #imagery?word=light
import { useState } from 'react'
import { EnglishTreeWordImagery, WORD_IMAGERY_STUB } from '#englishTree/wordImagery.ts'
import { ICONS } from '#generated/wordImagery.icons.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Icon } from '#kit/controls/Icon.tsx'

const WITHOUT_ENTRY = 'Umbrella'

export default function ImageryPage() {
  const [word, setWord] = useState(() => new URLSearchParams(location.hash.split('?')[1]).get('word'))
  return (
    <main className="page">
      <Card title="意象页">
        <div className="row">
          {[WITHOUT_ENTRY, ...Object.keys(WORD_IMAGERY_STUB)].map((name) => (
            <Button key={name} small onClick={() => setWord(name)}>
              {name}
            </Button>
          ))}
        </div>
      </Card>
      <Card title="图">
        <div style={{ display: 'grid', gridTemplateColumns: 'repeat(auto-fill, minmax(120px, 1fr))', gap: 8 }}>
          {Object.entries(ICONS).map(([key, drawing]) => (
            <span key={key}>
              <Icon of={drawing} /> <span className="small">{key}</span>
            </span>
          ))}
        </div>
      </Card>
      {word !== null && <EnglishTreeWordImagery word={word} onClose={() => setWord(null)} />}
    </main>
  )
}
