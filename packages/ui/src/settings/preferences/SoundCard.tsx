/*
 * Shows the sound settings of the device and lets the user try them out. The values come from
 * `useSoundSettings`, and each control writes its one field through `setSoundSettings`, so the
 * card keeps no copy of its own. Volumes are fractions in the settings and percentages on screen,
 * converted at the slider. The audition buttons play through the sound engine and change no
 * setting.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { ensureAudio } from '#kit/sound/engine.ts'
import { previewSound } from '#kit/sound/playSound.ts'
import { setSoundSettings, useSoundSettings } from '#kit/sound/soundSettings.ts'
import { SettingRow, SettingsSwitch } from '../pieces.tsx'
import { PetVoiceAudition } from './PetVoiceAudition.tsx'
import styles from './preferences.module.css'

/**
 * The label shown and the id of the sound. `as const` keeps the ids literal, which limits
 * `audition` to these four.
 */
const AUDITIONS = [
  ['试听 · 轻点', 'tap'],
  ['答对', 'success'],
  ['答错', 'wrong'],
  ['金币', 'coin'],
] as const

/**
 * Rounding removes what floating point leaves behind: 100 * 0.55 is 55.00000000000001 and becomes
 * 55. A volume under 0.005 counts as 0 and brings up the warning about silence.
 */
const percentOf = (volume: number) => Math.round(100 * volume)

/** The sounds of this device; every control takes effect at once. */
export function SoundCard() {
  const { enabled, volume, voice, voiceVolume } = useSoundSettings()
  // The engine is made ready first, within the click, as browsers want a user's action before a
  // page may sound.
  const audition = (sound: (typeof AUDITIONS)[number][1]) => {
    ensureAudio()
    previewSound(sound)
  }
  // `enabled` outranks the rest: without it both sliders and the audition buttons are locked. The
  // pet slider needs `voice` as well. The two switches are never locked here, so either can be
  // turned back on at any time.
  return (
    <Card id="st-sound" title="声音与音效" note="轻点、翻页、答题结果都有对应的声音">
      <SettingRow
        name="界面音效"
        about="点击、开关、翻页、答题对错都会有一声轻响。关闭后全站静音，不影响任何功能与判分，并在这台设备上记住。"
      >
        <SettingsSwitch
          on={enabled}
          label={enabled ? '关闭界面音效' : '开启界面音效'}
          onToggle={() => setSoundSettings({ enabled: !enabled })}
        />
      </SettingRow>
      <VolumeRow
        name="界面音效音量"
        about="点击、开关、翻页、答对答错的响度。安静环境建议 40% 以下；调到 0 等于静音，但宠物语音不受影响。"
        volume={volume}
        disabled={!enabled}
        onChange={(next) => setSoundSettings({ volume: next })}
      />
      <SettingRow
        name="宠物语音"
        about={
          '每只宠物有自己的嗓音：学仔、麦麦、霄霄会像小人一样应你，猫、狗、龙、水母则各叫各的。 关掉后只剩一声轻轻的"啾"，不会完全没反应。'
        }
      >
        <SettingsSwitch
          on={voice}
          label={voice ? '关闭宠物语音' : '开启宠物语音'}
          onToggle={() => setSoundSettings({ voice: !voice })}
        />
      </SettingRow>
      <VolumeRow
        name="宠物语音音量"
        about="宠物叫和说话的音量，与上面的界面音效互不影响。嫌它吵就调低这里，点击声仍保持原样。"
        volume={voiceVolume}
        disabled={!enabled || !voice}
        onChange={(next) => setSoundSettings({ voiceVolume: next })}
      />
      <div className={styles.auditions}>
        {percentOf(volume) === 0 && (
          <Notice tone="warn">界面音效音量是 0，下面的试听听不到声音 —— 把上面那条滑杆往右拖即可。</Notice>
        )}
        <div className="row">
          {AUDITIONS.map(([label, sound]) => (
            <Button key={sound} small data-sfx="none" disabled={!enabled} onClick={() => audition(sound)}>
              {label}
            </Button>
          ))}
        </div>
        <PetVoiceAudition disabled={!enabled} isSilent={percentOf(voiceVolume) === 0} />
      </div>
    </Card>
  )
}

interface VolumeRowProps {
  name: string
  about: string
  /**
   * A fraction from 0 to 1, and `onChange` answers in the same unit; percentages don't leave the
   * row.
   */
  volume: number
  disabled: boolean
  onChange: (volume: number) => void
}

/**
 * Has no state of its own: the slider shows what the settings hold. Moved to 35 it hands 0.35 to
 * `onChange`, and the stored 0.35 comes back as 35 for both the slider and the text.
 */
function VolumeRow({ name, about, volume, disabled, onChange }: VolumeRowProps) {
  return (
    <SettingRow name={name} about={about}>
      <span className={styles.volume}>
        <input
          type="range"
          min={0}
          max={100}
          step={5}
          aria-label={name}
          value={percentOf(volume)}
          disabled={disabled}
          onChange={({ target }) => onChange(Number(target.value) / 100)}
        />
        <span>{percentOf(volume)}%</span>
      </span>
    </SettingRow>
  )
}
