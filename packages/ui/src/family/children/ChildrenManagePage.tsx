import { type ComponentType, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { announceChildrenChanged } from '#kit/data/pupil.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useReturn } from '#kit/data/useFollow.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { useAuth } from '#service/session.tsx'
import { MAX_CHILDREN_PER_FAMILY } from '../childProfile.ts'
import { RemoveChildDialog, ResetPasswordDialog } from './AccountDialogs.tsx'
import type { ChildDialogProps } from './ChildDialog.tsx'
import { ChildRow, type ChildTask } from './ChildRow.tsx'
import { CreateChildCard } from './CreateChildCard.tsx'
import styles from './children.module.css'
import { LimitsDialog } from './LimitsDialog.tsx'
import { SubjectTimeDialog, TextbooksDialog } from './PanelDialogs.tsx'
import { AdvanceGradeDialog, SchoolSystemDialog } from './SchoolDialogs.tsx'

const DIALOGS: Record<ChildTask, ComponentType<ChildDialogProps>> = {
  system: SchoolSystemDialog,
  advance: AdvanceGradeDialog,
  limits: LimitsDialog,
  time: SubjectTimeDialog,
  textbooks: TextbooksDialog,
  password: ResetPasswordDialog,
  remove: RemoveChildDialog,
}

export function ChildrenManagePage() {
  const children = useAsyncData(async () => (await studentsApi.bound()) ?? [], [])
  return (
    <div className="page">
      <Loaded of={children}>{(list) => <Family list={list} source={children} />}</Loaded>
    </div>
  )
}

function Family({ list, source }: { list: StudentProfile[]; source: AsyncData<StudentProfile[]> }) {
  const { loading, error, reload, refresh } = source
  const { kidId, setKidId, refreshStudent } = useAuth()
  const [opened, setOpened] = useState<{ task: ChildTask; childId: string } | null>(null)
  const openChild = list.find(({ _id }) => _id === opened?.childId)
  const OpenDialog = opened && DIALOGS[opened.task]
  const opening = useAction()

  const open = (child: StudentProfile, task: ChildTask) => {
    if (task === 'textbooks') setKidId(child._id, child)
    const asked = document.activeElement
    opening.run(refresh, {
      id: `${child._id} ${task}`,
      onDone: (isFresh) => {
        // Filled from an old list it would save old limits back. A reload tells what is wrong.
        if (!isFresh) return reload()
        // After a long wait the parent may be filling in something else, or have asked for another dialog.
        const isAwaited = [asked, document.body].includes(document.activeElement)
        if (isAwaited) setOpened({ task, childId: child._id })
      },
    })
  }
  useReturn(refresh)
  const close = () => setOpened(null)
  const readAgain = () => {
    reload()
    refreshStudent()
  }
  const changed = () => {
    announceChildrenChanged()
    readAgain()
  }
  const done = () => {
    // The time plan stays open after a save, to tell how it went.
    if (opened?.task !== 'time') close()
    changed()
  }

  return (
    <>
      <PageHead
        title="孩子管理"
        note="孩子账号由家长统一创建与管理 · 孩子凭「姓名 + 密码」在学生入口直接登录,无需注册"
      />
      <Card
        title={
          <span className="row">
            孩子账号<Chip>{list.length} 个</Chip>
          </span>
        }
        note="点「学制」「使用限制」「学科与时间」可逐个孩子配置"
      >
        {list.length === 0 ? (
          <p className="state-box">暂无孩子账号,请在下方创建。</p>
        ) : (
          <ul className={styles.children}>
            {list.map((child) => (
              <ChildRow
                key={child._id}
                child={child}
                isCurrent={child._id === kidId && list.length > 1}
                isOpening={(task) => opening.busy(`${child._id} ${task}`)}
                onOpen={(task) => open(child, task)}
              />
            ))}
          </ul>
        )}
      </Card>
      <CreateChildCard isFull={list.length >= MAX_CHILDREN_PER_FAMILY} onCreated={readAgain} onLost={changed} />
      {OpenDialog && openChild && (
        <OpenDialog
          child={openChild}
          isOutdated={loading || error !== null}
          onClose={close}
          onDone={done}
          onLost={changed}
        />
      )}
    </>
  )
}
