/*
 * Turns text into playable speech and an audio file into text, in two independent panels. Each
 * keeps its last answer through `useToolRun` and shares the page's action, so neither can start
 * while any tool is running. Speech is started by a button; transcription starts as soon as a file
 * is picked. Audio travels as base64 both ways: it is put into a data address for the player, and
 * read out of the file before sending.
 */
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { aiToolboxApi } from '#service/api/aiToolboxApi.ts'
import { FormGrid, SelectField, TextAreaField } from '../../shared/EditForm.tsx'
import { TextBox } from '../TextBox.tsx'
import { type PanelProps, StartRow, useToolRun } from './pieces.tsx'
import styles from './toolbox.module.css'
import { readAsBase64 } from './toolbox.ts'

/**
 * The keys are the values sent to the service; the texts are only what the select shows.
 */
const VOICES = optionsOf({ stella: 'stella（女声）', tide: 'tide（男声）' })
const FORMATS = optionsOf({ wav: 'wav（带容器头，可直接播）', pcm: 'pcm（裸流，仅供拼接）' })

export function SpeakPanel({ isShown, model, action }: PanelProps) {
  const [text, setText] = useState('apple')
  const [voice, setVoice] = useState('stella')
  const [format, setFormat] = useState('wav')
  // Shapes the answer before it is stored. `isRaw` is fixed with the format that was sent, so
  // changing the select afterwards doesn't alter how the existing audio is treated.
  const [speech, run] = useToolRun(action, async () => {
    // The audio is split off so that it is kept once, inside the address, and not a second time
    // beside it.
    const { audioB64, ...answer } = await aiToolboxApi.tts({ model, text, voice, format })
    // No player can read a raw stream; loaded ahead, it would be reported as a broken resource.
    return { ...answer, isRaw: format === 'pcm', address: `data:${answer.contentType};base64,${audioB64}` }
  })
  // Returning here takes the player off the page, so switching to another tool ends playback,
  // while the stored speech remains.
  if (!isShown) return null
  return (
    <Card>
      <TextAreaField label="文本（≤2000 字符）" rows={3} value={text} onChange={setText} />
      <FormGrid columns={2}>
        <SelectField label="音色" options={VOICES} value={voice} onChange={setVoice} />
        <SelectField label="格式" options={FORMATS} value={format} onChange={setFormat} />
      </FormGrid>
      <StartRow action={action} label="合成" running="合成中…" needs={text} onStart={run}>
        同一段文本同音色再点一次会显示「缓存命中」—— 缓存命中不产生调用、不计费
      </StartRow>
      {speech && (
        <div className={styles.result}>
          <p className="small">
            {`${speech.contentType} · ${speech.bytes} 字节 · ${speech.cached ? '缓存命中（未回源）' : `${speech.elapsedMs}ms`}`}
          </p>
          {/* biome-ignore lint/a11y/useMediaCaption: what is spoken stands in the field above */}
          <audio controls src={speech.address} preload={speech.isRaw ? 'none' : 'metadata'} />
        </div>
      )}
    </Card>
  )
}

export function TranscribePanel({ isShown, model, action }: PanelProps) {
  // The file comes as an argument because it is never put into state. Reading it inside the run
  // means the action is already busy meanwhile, and a read error is handled like a failed request.
  // A type the browser doesn't know is an empty string and is sent as undefined.
  const [heard, run] = useToolRun(action, async (file: File) =>
    aiToolboxApi.asr({ model, audioB64: await readAsBase64(file), filename: file.name, mime: file.type || undefined }),
  )
  if (!isShown) return null
  // The duration is given in seconds with one decimal, so 1530 ms reads "1.5s"; a missing or zero
  // one is called unknown. An empty transcript is a valid result and is shown as such.
  return (
    <Card>
      <Notice>
        只接受 <b>16-bit PCM WAV</b> 或 <b>Ogg Opus</b>。浏览器录音默认产出的 webm/opus <b>不在</b>
        支持列表里，需要先转码 —— 产品侧接线时这是第一个坑。
      </Notice>
      <div className="row">
        <input
          type="file"
          className={styles.picker}
          aria-label="音频文件"
          accept=".wav,.ogg,audio/wav,audio/ogg"
          disabled={action.busy()}
          // Emptied first, or picking the same file again would go unnoticed.
          onClick={({ currentTarget }) => {
            // Browsers fire no change event when the chosen file equals the current value. A
            // cancelled dialog leaves no file, and `onChange` then starts nothing.
            currentTarget.value = ''
          }}
          onChange={({ target }) => target.files?.[0] && run(target.files[0])}
        />
        <span className="muted" role="status">
          {action.busy() && '转写中…'}
        </span>
      </div>
      {heard && (
        <div className={styles.result}>
          <p className="small">
            {`${heard.bytes} 字节 · ${heard.durationMs ? `${(heard.durationMs / 1000).toFixed(1)}s 音频` : '时长未知'} · ${heard.elapsedMs}ms `}
            {heard.empty && '· 空文本（静音或无人说话，属合法结果）'}
          </p>
          <TextBox>{heard.text || '(空)'}</TextBox>
        </div>
      )}
    </Card>
  )
}
