import { useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useFlash } from '#kit/data/useFlash.ts'
import { CREDIT_SCENE_NODES } from '#service/api/creditScenes.ts'
import styles from './ledgerDisplay.module.css'
import {
  defaultLabel,
  type LedgerDisplayConfig,
  ledgerSceneLabel,
  SCENE_DESCRIPTIONS,
  withLabel,
} from './ledgerScenes.ts'

const SWITCH_PAUSE_MS = 300

interface SceneBlockProps {
  scene: string
  isRegistered: boolean
  config: LedgerDisplayConfig
  onChange: (part: Partial<LedgerDisplayConfig>) => void
  onSwitched: (notice: string) => void
}

export function SceneBlock({ scene, isRegistered, config, onChange, onSwitched }: SceneBlockProps) {
  const { hiddenScenes, sceneLabels, subLabels } = config
  const [isPausing, pause] = useFlash<true>(SWITCH_PAUSE_MS)
  const isHidden = hiddenScenes.includes(scene)
  const label = ledgerSceneLabel(scene, sceneLabels)
  const nodes = entryOf(CREDIT_SCENE_NODES, scene)
  const toggle = () => {
    pause(true)
    onChange({ hiddenScenes: isHidden ? hiddenScenes.filter((other) => other !== scene) : [...hiddenScenes, scene] })
    onSwitched(`${isHidden ? '已开启' : '已关闭'}「${label}」`)
  }
  return (
    <li className={classes(styles.scene, isHidden && styles.hidden)}>
      <div>
        <div className="row">
          <b>{label}</b>
          <code className="muted">{scene}</code>
          {!isRegistered && (
            <Chip tone="warn" title="当前连接的后端版本尚未登记该计费场景：开关存不进去，等后端升级后才会生效">
              后端未支持
            </Chip>
          )}
        </div>
        <p className="small">
          {entryOf(SCENE_DESCRIPTIONS, scene)}{' '}
          {!isRegistered && (
            <b>
              {
                '—— 该场景只在本管理端列出：当前后端未登记（不会产生此类流水），开关不可用； 文案会保存，升级后端后生效。'
              }
            </b>
          )}
        </p>
      </div>
      <LabelField of={scene} labels={sceneLabels} onChange={(labels) => onChange({ sceneLabels: labels })} />
      <Chip tone={isHidden ? 'plain' : 'ok'}>{isHidden ? '已关闭' : '已开启'}</Chip>
      <Button
        small
        disabled={!isRegistered || isPausing === true}
        title={isRegistered ? undefined : '当前后端版本尚未登记该场景，升级后端后再配置'}
        onClick={firstClick(toggle)}
      >
        {isPausing ? '…' : isHidden ? '开启' : '关闭'}
      </Button>
      {nodes && (
        <div className={styles.nodes}>
          {nodes.map(({ key, label }) => (
            <div key={key}>
              <span>{label}</span>
              <LabelField of={key} labels={subLabels} onChange={(labels) => onChange({ subLabels: labels })} />
              <code className="muted">{key}</code>
            </div>
          ))}
        </div>
      )}
    </li>
  )
}

interface LabelFieldProps {
  of: string
  labels: Record<string, string>
  onChange: (labels: Record<string, string>) => void
}

/** The label is stored trimmed; the field keeps what is typed until it is left, or no blank could be typed. */
function LabelField({ of: key, labels, onChange }: LabelFieldProps) {
  const [typed, setTyped] = useState('')
  const stored = entryOf(labels, key) ?? ''
  return (
    <Input
      aria-label={`展示文案 ${key}`}
      placeholder={`默认:${defaultLabel(key)}`}
      value={stored && typed.trim() === stored ? typed : stored}
      onChange={({ target }) => {
        setTyped(target.value)
        onChange(withLabel(labels, key, target.value))
      }}
      onBlur={() => setTyped('')}
    />
  )
}
