import { Fragment } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { designerPetApi } from '#service/api/designerPetApi.ts'
import { PET_ACTION_PRESETS } from '../../petActions.ts'
import {
  DesignerForm,
  DesignerHint,
  DesignerList,
  DesignerListItem,
  DesignerListState,
  DesignerSectionLabel,
  RecordChips,
} from '../kit/panel.tsx'
import { type Shelf, useEditor, useShelf } from '../kit/useEditor.ts'
import { ActionForm } from './ActionForm.tsx'
import { type ActionDraft, actionDraftOf, NEW_ACTION } from './actionDraft.ts'
import styles from './actions.module.css'

const GROUPS = [
  { loops: true, title: '常驻待机(idle:*)', note: '按心情自动循环播放;学生端全落点生效' },
  { loops: false, title: '一次性动作', note: '点击 / 互动 / 成长事件触发,播完自动回待机' },
]

const FOOTNOTES = [
  `内置动作共 ${PET_ACTION_PRESETS.length} 条,恒为兜底(库为空 / 后端未部署时学生端仍能播)。`,
  '动作作用在**整个形象**上(不改 12 只内置骨架,也不动 15 件款式)⇒ 库 SVG 自造宠物同样适用。',
  '`prefers-reduced-motion: reduce` 下全部动作自动停帧。',
]

const RECORDS = {
  load: () => designerPetApi.listPetActions(),
  draftOf: actionDraftOf,
  idOf: ({ actionKey }: ActionDraft) => actionKey,
}

export function PetActionEditor({ shelf }: { shelf?: Shelf<ActionDraft> }) {
  const action = useAction()
  const editor = useEditor(useShelf('动作', shelf), RECORDS, action)
  const { items, draft, busy } = editor
  return (
    <DesignerForm locked={false}>
      <DesignerSectionLabel>动作库(内置常量 ∪ 库;库命中 → 学生端用库动作,未命中 → 内置常量)</DesignerSectionLabel>
      <DesignerListState of={editor} />
      <ActionNotice of={action} />
      {editor.confirmation}
      {GROUPS.map(({ loops, title, note }, place) => (
        <Fragment key={title}>
          <div className="row spread">
            <div>
              <h3>{title}</h3>
              <DesignerHint>{note}</DesignerHint>
            </div>
            {place === 0 && (
              <Button small disabled={busy} onClick={() => editor.open(NEW_ACTION)}>
                + 新增动作
              </Button>
            )}
          </div>
          <DesignerList>
            {items
              .filter(({ loop }) => (loop === 'infinite') === loops)
              .map((record) => (
                <DesignerListItem
                  key={record.actionKey}
                  active={record.actionKey === draft?.actionKey}
                  end={
                    <>
                      <span className="small">
                        {record.frames?.length ?? 0}帧 · {record.durationMs}ms
                      </span>
                      <RecordChips of={record} />
                    </>
                  }
                  onClick={() => editor.open(actionDraftOf(record))}
                >
                  {record.name} <span className="small">({record.actionKey})</span>
                </DesignerListItem>
              ))}
          </DesignerList>
        </Fragment>
      ))}
      {draft && <ActionForm editor={editor} draft={draft} />}
      <footer className={styles.footer}>
        {FOOTNOTES.map((note) => (
          <DesignerHint key={note}>{note}</DesignerHint>
        ))}
      </footer>
    </DesignerForm>
  )
}
