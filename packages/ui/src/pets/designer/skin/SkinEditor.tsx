import { Fragment } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { CARD_BORDER_STYLES, type SkinTokenKey } from '#kit/skins/skins.ts'
import { type DesignerSkinTokenRecord, designerPetApi } from '#service/api/designerPetApi.ts'
import { DesignerColorInput, DesignerField, DesignerSelect, DesignerTextInput } from '../kit/fields.tsx'
import {
  ContentOriginBadge,
  DesignerButtons,
  DesignerForm,
  DesignerHint,
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerNotice,
  DesignerPanel,
  DesignerSectionLabel,
  SaveButton,
} from '../kit/panel.tsx'
import { type Editor, useEditor, useShelf } from '../kit/useEditor.ts'
import { SkinMock } from './SkinMock.tsx'
import styles from './skin.module.css'
import {
  ruleSevenBreach,
  SKIN_COLOUR_TOKENS,
  SKIN_TOKEN_GROUPS,
  SKIN_TOKEN_LABELS,
  type SkinValues,
  skinDelta,
  skinValues,
  tokenError,
  wearableValues,
} from './skinRules.ts'

interface SkinDraft {
  skin: DesignerSkinTokenRecord
  values: SkinValues
}

const skinDraftOf = (skin: DesignerSkinTokenRecord): SkinDraft => ({
  skin,
  values: skinValues(skin.skinId, skin.delta),
})

const RECORDS = {
  load: () => designerPetApi.listSkinTokens(),
  draftOf: skinDraftOf,
  idOf: ({ skin }: SkinDraft) => skin.skinId,
  showsFirst: true,
}

export function SkinEditor() {
  const action = useAction()
  const editor = useEditor(useShelf<SkinDraft>('皮肤'), RECORDS, action)
  const { items, draft } = editor
  const sidebar = (
    <>
      <h2>皮肤列表</h2>
      <DesignerListState of={editor} failed="加载失败:" />
      <DesignerList>
        {items.map((skin) => (
          <DesignerListItem
            key={skin.skinId}
            active={skin.skinId === draft?.skin.skinId}
            icon={skin.emoji}
            end={<ContentOriginBadge origin={skin.origin} />}
            onClick={() => editor.open(skinDraftOf(skin))}
          >
            {skin.name}
            {skin.readonly && <span className="small">(只读)</span>}
          </DesignerListItem>
        ))}
      </DesignerList>
    </>
  )
  return (
    <DesignerPanel
      title="皮肤编辑器"
      subtitle="编辑现有 22 款皮肤的令牌 delta;default 只读,主色撞铁律 7 会拒存。"
      sidebar={sidebar}
    >
      <ActionNotice of={action} />
      {editor.confirmation}
      {draft ? <SkinForm editor={editor} {...draft} /> : <p className="muted">从左侧选择一款皮肤。</p>}
    </DesignerPanel>
  )
}

function SkinForm({ editor, skin, values }: SkinDraft & { editor: Editor<DesignerSkinTokenRecord, SkinDraft> }) {
  const { busy, patch, change } = editor
  const { skinId, readonly = false, hasDoc } = skin
  const constants = skinValues(skinId)
  const delta = skinDelta(values, constants)
  const changed = Object.values(delta)
  const breach = ruleSevenBreach(delta)
  const canSave = !readonly && changed.length > 0 && !breach && !changed.some(tokenError)

  const save = () =>
    change(() => designerPetApi.upsertSkinToken(skinId, delta), { done: '已保存(重开学生端即生效)', next: skinDraftOf })

  const revert = () =>
    change(() => designerPetApi.deleteSkinToken(skinId), {
      done: '已撤销覆盖,回落常量值',
      fallback: '撤销失败',
      next: () => skinDraftOf({ ...skin, origin: 'constant', hasDoc: false, delta: {} }),
    })

  return (
    <>
      {readonly && <DesignerNotice>「经典(default)」是令牌化回归基准,只读不可编辑。</DesignerNotice>}
      <DesignerForm locked={busy || readonly}>
        <p className="muted">
          {skin.emoji} {skin.name} · {skinId}
        </p>
        {SKIN_TOKEN_GROUPS.map(({ caption, tokens }) => (
          <Fragment key={caption}>
            <DesignerSectionLabel>{caption}</DesignerSectionLabel>
            <div className={styles.tokens}>
              {tokens.map((token) => (
                <DesignerField key={token} label={SKIN_TOKEN_LABELS[token]} error={tokenError(delta[token] ?? '')}>
                  <SkinTokenControl
                    token={token}
                    constant={constants[token]}
                    value={values[token]}
                    onChange={(value) => patch({ values: { ...values, [token]: value } })}
                  />
                </DesignerField>
              ))}
            </div>
          </Fragment>
        ))}
      </DesignerForm>
      <DesignerSectionLabel>实时预览</DesignerSectionLabel>
      <SkinMock values={wearableValues(values)} />
      <DesignerNotice tone={breach ? 'error' : 'ok'}>
        <p>🔴 铁律 7(主色 vs --ok / --danger 同色系?):{breach ? '❌ 撞色,禁用保存' : '✅ 通过'}</p>
        {breach && <p>{breach}</p>}
      </DesignerNotice>
      <DesignerButtons>
        <SaveButton busy={busy} enabled={canSave} onClick={save} />
        <Button disabled={busy} onClick={() => exportJson(`skin-${skinId}.json`, { skinId, delta })}>
          导出 JSON
        </Button>
        {!readonly && (
          <Button
            title={hasDoc ? '删除库中覆盖,回落常量值' : '该皮肤没有库中覆盖'}
            disabled={busy || !hasDoc}
            onClick={revert}
          >
            撤销覆盖(回落常量)
          </Button>
        )}
      </DesignerButtons>
      {!readonly && changed.length === 0 && <DesignerHint>暂无改动(所有字段与常量一致)。</DesignerHint>}
    </>
  )
}

interface TokenControlProps {
  token: SkinTokenKey
  constant: string
  value: string
  onChange: (value: string) => void
}

function SkinTokenControl({ token, constant, ...control }: TokenControlProps) {
  if (SKIN_COLOUR_TOKENS.includes(token)) return <DesignerColorInput {...control} />
  if (token !== 'cardBorderStyle') return <DesignerTextInput width={220} {...control} />
  // A skin that names no style must be able to go back to naming none.
  const choices = constant ? CARD_BORDER_STYLES : ['', ...CARD_BORDER_STYLES]
  return <DesignerSelect {...control} options={choices.map((value) => ({ value, label: value || '未设置' }))} />
}

function exportJson(fileName: string, content: unknown) {
  const text = JSON.stringify(content, null, 2)
  try {
    const href = URL.createObjectURL(new Blob([text], { type: 'application/json' }))
    Object.assign(document.createElement('a'), { href, download: fileName }).click()
    URL.revokeObjectURL(href)
  } catch {
    void copyText(text)
  }
}
