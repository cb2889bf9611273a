import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { EvolutionStage } from '#service/api/designerPetApi.ts'
import { DesignerField, DesignerOptionalNumber, DesignerSelect, DesignerTextInput } from '../kit/fields.tsx'
import {
  DesignerButtons,
  DesignerForm,
  DesignerHint,
  DesignerNotice,
  DesignerSectionLabel,
  SaveButton,
} from '../kit/panel.tsx'
import styles from './species.module.css'
import { withThreshold } from './speciesDraft.ts'

const EVOLUTION_STAGE_OPTIONS = [
  { value: 'egg', label: '蛋 egg' },
  { value: 'juvenile', label: '幼年 juvenile' },
  { value: 'adult', label: '成年 adult' },
  { value: 'rare', label: '稀有 rare' },
] as const

const EVOLUTION_CONDITION_FIELDS = [
  { key: 'minLevel', label: '最低等级' },
  { key: 'minExp', label: '最低经验' },
  { key: 'minIntimacy', label: '最低亲密度' },
  { key: 'minAttrPeak', label: '属性峰值' },
] as const

const HOW_IT_ADVANCES =
  '第 1 项是初始阶段(通常「幼年」)。后续每项的条件表示「从上一阶段推进到本阶段」所需满足的门槛; **留空 = 无条件 = 永不推进**(存量兜底)。'
const BY_ATTRIBUTE =
  '⚠ 按属性推进受全局配置 `unlock.evolutionByAttribute` 控制:关闭时服务端**忽略 `minAttrPeak`**, 只按等级 / 经验 / 亲密度推进。'

interface ChainProps {
  chain: EvolutionStage[]
  onChange: (chain: EvolutionStage[]) => void
  onSave: () => void
  busy: boolean
  idValid: boolean
}

export function EvolutionChainTab({ chain, onChange, onSave, busy, idValid }: ChainProps) {
  const swap = (a: number, b: number) => onChange(chain.with(a, chain[b]).with(b, chain[a]))
  return (
    <DesignerForm locked={busy}>
      {!idValid && <DesignerNotice>请先在「档案」页签填好合法品种 ID 并保存,再配置进化链。</DesignerNotice>}
      <DesignerSectionLabel>阶段链(有序;第 1 阶段为初始阶段)</DesignerSectionLabel>
      <DesignerHint>{HOW_IT_ADVANCES}</DesignerHint>
      {chain.length === 0 && (
        <DesignerHint tone="warn">当前无阶段链 —— 保存后将落为默认 `[幼年]`(永不推进)。</DesignerHint>
      )}
      {chain.map((entry, at) => (
        <section key={at} className={styles.step} aria-label={`第 ${at + 1} 阶段`}>
          <header className="row spread">
            <h3>
              {at + 1}. {at === 0 ? '初始阶段' : '推进目标'}
            </h3>
            <div className="row">
              <Button small title="上移" disabled={at === 0} onClick={firstClick(() => swap(at, at - 1))}>
                ↑
              </Button>
              <Button
                small
                title="下移"
                disabled={at === chain.length - 1}
                onClick={firstClick(() => swap(at, at + 1))}
              >
                ↓
              </Button>
              <Button small onClick={firstClick(() => onChange(chain.toSpliced(at, 1)))}>
                删除
              </Button>
            </div>
          </header>
          <StageFields entry={entry} isFirst={at === 0} onChange={(next) => onChange(chain.with(at, next))} />
        </section>
      ))}
      <div>
        <Button tone="soft" onClick={() => onChange([...chain, { stage: 'juvenile' }])}>
          + 添加阶段
        </Button>
      </div>
      <DesignerHint tone="warn">{BY_ATTRIBUTE}</DesignerHint>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={idValid} onClick={onSave}>
          保存进化链
        </SaveButton>
      </DesignerButtons>
    </DesignerForm>
  )
}

interface StageProps {
  entry: EvolutionStage
  isFirst: boolean
  onChange: (entry: EvolutionStage) => void
}

function StageFields({ entry, isFirst, onChange }: StageProps) {
  return (
    <>
      <DesignerField label="阶段">
        <DesignerSelect
          options={EVOLUTION_STAGE_OPTIONS}
          value={entry.stage}
          onChange={(stage) => onChange({ ...entry, stage })}
        />
      </DesignerField>
      <DesignerField label="文案" hint="人类可读,不参与评估(可选)">
        <DesignerTextInput
          placeholder="如:陪伴它成长到 5 级"
          value={entry.require ?? ''}
          onChange={(require) => onChange({ ...entry, require })}
        />
      </DesignerField>
      {!isFirst && (
        <>
          <DesignerHint>推进条件(至少一项)</DesignerHint>
          <div className={styles.thresholds}>
            {EVOLUTION_CONDITION_FIELDS.map(({ key, label }) => (
              <DesignerField key={key} label={label}>
                <DesignerOptionalNumber
                  min={0}
                  width={120}
                  value={entry.cond?.[key] ?? null}
                  onChange={(value) => onChange(withThreshold(entry, key, value))}
                />
              </DesignerField>
            ))}
          </div>
        </>
      )}
    </>
  )
}
