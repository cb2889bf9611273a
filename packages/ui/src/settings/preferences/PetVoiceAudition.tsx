/*
 * Lets the user pick a life stage and hear three pets greet in the voice of that stage. The stage
 * held in state drives the hint, the note about system speech and the argument of `speakPet`. What
 * is known of the system voice shapes that note alone and never locks a button. `disabled` locks
 * the pet buttons, while `isSilent` just adds a warning above them.
 */
import { useEffect, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { ensureAudio } from '#kit/sound/engine.ts'
import { speakPet, speechVoiceStatus } from '#pets/petVoice.ts'

export const PET_VOICE_STAGE_TABS = [
  { value: 'juvenile', label: '1 阶 · 幼年', hint: '各自的动物叫' },
  { value: 'adult', label: '2 阶 · 成年', hint: '人类小孩的声音' },
  { value: 'rare', label: '3 阶 · 稀有', hint: '老人的声音' },
] as const

/**
 * Taken from the tabs through their `as const`, so a tab added there widens this type, and
 * `speakPet` has to accept the new value.
 */
type Stage = (typeof PET_VOICE_STAGE_TABS)[number]['value']

const SPEAKERS = [
  ['学仔', 'xuezi'],
  ['星咪', 'xingmi'],
  ['龙龙', 'longlong'],
] as const

/** The system fills its list of voices late. */
function useSpeechVoice() {
  // Passed as a function, so the first look happens once, on mounting, and not on each render.
  const [status, setStatus] = useState(speechVoiceStatus)
  useEffect(() => {
    // Looks again 300 ms and 1200 ms after mounting. A voice that turns up later goes unnoticed
    // until the component is mounted anew.
    const timers = [300, 1200].map((ms) => setTimeout(() => setStatus(speechVoiceStatus()), ms))
    return () => timers.forEach(clearTimeout)
  }, [])
  return status
}

export function PetVoiceAudition({ disabled, isSilent }: { disabled: boolean; isSilent: boolean }) {
  const [stage, setStage] = useState<Stage>('juvenile')
  const speech = useSpeechVoice()
  const greet = (species: string) => {
    // Runs inside the click, because browsers hold back sound until the user has acted on the
    // page.
    ensureAudio()
    speakPet(species, 'greet', stage)
  }
  return (
    <>
      <div className="row">
        <b>宠物语音</b>
        <Tabs silent label="宠物阶段" tabs={PET_VOICE_STAGE_TABS} value={stage} onChange={setStage} />
      </div>
      {stage !== 'juvenile' && (
        <p className="small">
          台词音频已<b>内置</b>（离线可用，13 只按品种微调音高）。
          {speech.ready ? (
            <>
              系统语音 <b>{speech.name}</b> 作为兜底{speech.local ? '（本机）' : '（在线，断网不可用）'}。
            </>
          ) : (
            '这台设备没有中文系统语音，仅在音频缺失时会退回宠物叫声。'
          )}
        </p>
      )}
      {isSilent && <Notice tone="warn">宠物语音音量是 0，下面的试听听不到声音 —— 把上面那条滑杆往右拖即可。</Notice>}
      <div className="row">
        <span className="small">{PET_VOICE_STAGE_TABS.find(({ value }) => value === stage)?.hint}</span>
        {SPEAKERS.map(([name, species]) => (
          <Button key={species} small data-sfx="none" disabled={disabled} onClick={() => greet(species)}>
            {name}
          </Button>
        ))}
      </div>
    </>
  )
}
