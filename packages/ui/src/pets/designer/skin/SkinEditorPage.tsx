import { lazy } from 'react'

// This file comes with the main code, which every pupil loads; the editor itself is for designers alone.
const SkinEditor = lazy(async () => ({ default: (await import('./SkinEditor.tsx')).SkinEditor }))

export function SkinEditorPage() {
  return <SkinEditor />
}
