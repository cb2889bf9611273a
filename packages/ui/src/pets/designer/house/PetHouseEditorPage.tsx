import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { designerPetApi } from '#service/api/designerPetApi.ts'
import { PetHouseScene } from '../../PetHouseScene.tsx'
import {
  DesignerHint,
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerPanel,
  DesignerSectionLabel,
  DesignerStage,
  RecordChips,
} from '../kit/panel.tsx'
import { useEditor, useShelf } from '../kit/useEditor.ts'
import {
  type FurnitureDraft,
  furnitureDraftOf,
  NEW_FURNITURE,
  NEW_THEME,
  previewFurniture,
  type ThemeDraft,
  themeDraftOf,
} from './houseDrafts.ts'
import { FurnitureForm, ThemeForm } from './houseForms.tsx'

const TABS = [
  { value: 'theme', label: '主题' },
  { value: 'furniture', label: '家具' },
] as const

const THEMES = {
  load: () => designerPetApi.listHouseThemes(),
  draftOf: themeDraftOf,
  idOf: ({ themeId }: ThemeDraft) => themeId,
  showsFirst: true,
}
const FURNITURE = {
  load: () => designerPetApi.listFurniture(),
  draftOf: furnitureDraftOf,
  idOf: ({ furnitureId }: FurnitureDraft) => furnitureId,
  showsFirst: true,
}

export function PetHouseEditorPage() {
  const action = useAction()
  const themes = useEditor(useShelf<ThemeDraft>('房屋主题'), THEMES, action)
  const furniture = useEditor(useShelf<FurnitureDraft>('家具'), FURNITURE, action)
  const [tab, setTab] = useState<'theme' | 'furniture'>('theme')
  const isThemeTab = tab === 'theme'

  const sidebar = (
    <>
      <Segmented label="编辑内容" options={TABS} value={tab} onChange={setTab} />
      <div className="row spread">
        <h2>{isThemeTab ? '房屋主题' : '家具预设'}</h2>
        <Button
          small
          tone="soft"
          disabled={action.busy()}
          onClick={() => (isThemeTab ? themes.open(NEW_THEME) : furniture.open(NEW_FURNITURE))}
        >
          + 新建
        </Button>
      </div>
      <DesignerListState of={{ ...(isThemeTab ? themes : furniture), loading: false }} failed="加载失败:" />
      <DesignerList>
        {isThemeTab
          ? themes.items.map((theme) => (
              <DesignerListItem
                key={theme.themeId}
                active={theme.themeId === themes.draft?.themeId}
                icon={theme.icon || '🏠'}
                end={<RecordChips of={theme} />}
                onClick={() => themes.open(themeDraftOf(theme))}
              >
                {theme.name}
              </DesignerListItem>
            ))
          : furniture.items.map((piece) => (
              <DesignerListItem
                key={piece.furnitureId}
                active={piece.furnitureId === furniture.draft?.furnitureId}
                icon={piece.emoji || '🪑'}
                end={<RecordChips of={piece} />}
                onClick={() => furniture.open(furnitureDraftOf(piece))}
              >
                {piece.name}
              </DesignerListItem>
            ))}
      </DesignerList>
    </>
  )

  return (
    <DesignerPanel
      title="宠物房屋编辑器"
      subtitle="维护房屋主题与家具预设,保存后由学生端「库优先 + 常量兜底」生效。"
      sidebar={sidebar}
    >
      <ActionNotice of={action} />
      {themes.confirmation}
      {furniture.confirmation}
      {isThemeTab
        ? themes.draft && <ThemeForm editor={themes} draft={themes.draft} />
        : furniture.draft && <FurnitureForm editor={furniture} draft={furniture.draft} />}
      {!themes.draft && !furniture.draft && (themes.loading || furniture.loading) && <p className="muted">加载中…</p>}
      <DesignerSectionLabel>200×160 小屋实时预览</DesignerSectionLabel>
      <DesignerStage>
        <PetHouseScene
          size={280}
          wallpaper={themes.draft?.wallpaper || NEW_THEME.wallpaper}
          floor={themes.draft?.floor || NEW_THEME.floor}
          night={themes.draft?.themeId === 'h_night'}
          furnitureDefs={previewFurniture(furniture.items, furniture.draft)}
        />
      </DesignerStage>
      <DesignerHint>
        预览使用当前主题草稿的壁纸/地板 + 全部家具(含正在编辑的草稿),主体位置居中,与 PetWidget 小屋同口径。
      </DesignerHint>
    </DesignerPanel>
  )
}
