import { useEffect, useState } from 'react'
import { MemoryRouter } from 'react-router'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { SKINS } from '#kit/skins/skins.ts'
import { applySkinAttribute, normalizeSkinId } from '#service/skinAttribute.ts'
import { Figures } from './kit/Figures.tsx'
import { Limits } from './kit/Limits.tsx'
import { Practice } from './kit/Practice.tsx'
import { Settings } from './kit/Settings.tsx'
import { States } from './kit/States.tsx'
import { Templates } from './kit/Templates.tsx'

export default function KitPage() {
  return (
    <MemoryRouter>
      <main className="page">
        <SkinChooser />
        <Practice />
        <Figures />
        <Templates />
        <Settings />
        <Limits />
        <States />
      </main>
    </MemoryRouter>
  )
}

function SkinChooser() {
  const [skin, setSkin] = useState(() => normalizeSkinId(location.hash.split('skin=')[1]))
  useEffect(() => applySkinAttribute(skin), [skin])
  const chosen = SKINS.find(({ id }) => id === skin)
  return (
    <Card title="控件与皮肤" note={chosen && `${chosen.emoji} ${chosen.name} · ${chosen.desc}`}>
      <div className="row">
        {SKINS.map(({ id, name, emoji }) => (
          <ChipButton key={id} on={id === skin} onClick={() => setSkin(id)}>
            {emoji} {name}
          </ChipButton>
        ))}
      </div>
    </Card>
  )
}
