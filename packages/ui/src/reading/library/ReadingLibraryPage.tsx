import { BookOpen, CircleAlert, Search } from 'lucide'
import { type ReactNode, useEffect, useState } from 'react'
import { useSearchParams } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input, Select } from '#kit/controls/Field.tsx'
import { Icon, type IconNode } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useTogether } from '#kit/data/useTogether.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { prefersReducedMotion } from '#kit/motion.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { readingApi } from '#service/api/readingApi.ts'
import { useAuth } from '#service/session.tsx'
import styles from './library.module.css'
import {
  askedSubject,
  libraryMode,
  libraryName,
  neighbours,
  passageStatus,
  passagesOf,
  READING_REWARD_TEXT,
  READING_SORTS,
  READING_STATUS_FILTERS,
  visiblePassages,
} from './library.ts'
import { ContinueCard, PassageCard, PreviewDialog } from './PassageCards.tsx'
import { TrainingGoalPlanCards } from './TrainingGoalPlanCards.tsx'
import { usePassageActions } from './usePassageActions.ts'

const NOTE = '选一篇，一句一句读懂它 · 每篇按句推进，作答后自动续做'
const TEXTS = {
  classical: {
    title: '文言文逐句精读',
    note: '逐句翻译古文，逐字落实 · 按学段选篇，作答后自动续做',
    empty: '先看其它学段；新学段上线后这里会自动出现。',
  },
  modern: { title: '现代文逐句精读', note: NOTE, empty: '这一文体还没入库选文；有内容后这里会自动出现。' },
  subject: { title: '逐句精读', note: NOTE, empty: '先练另一个学科；新学科上线后这里会自动出现。' },
}

const intoMiddle = (element: HTMLElement | null) =>
  void element?.scrollIntoView({ block: 'center', behavior: prefersReducedMotion() ? 'auto' : 'smooth' })

export function ReadingLibraryPage() {
  const { studentId } = useAuth()
  const [query] = useSearchParams()
  const mode = libraryMode(query.get('genre'))
  const asked = askedSubject(mode, query.get('subject'))
  const [subject, setSubject] = usePersistentState('readingLibrary.subject', asked ?? '语文')
  const [stage, setStage] = usePersistentState('readingLibrary.stage', 'primary')
  const [status, setStatus] = usePersistentState('readingLibrary.status', 'all')
  const [sort, setSort] = usePersistentState('readingLibrary.sort', 'default')
  const [search, setSearch] = useState('')
  useEffect(() => {
    if (asked) setSubject(asked)
  }, [asked, setSubject])

  const passages = useAsyncData(() => readingApi.passages(), [])
  const loadedProgress = useAsyncData(async () => (studentId ? readingApi.progress(studentId) : []), [studentId])
  const hasProgress = useTogether(loadedProgress.initialLoading)
  const actions = usePassageActions(studentId)
  const { notice, preview } = actions

  const all = passages.data ?? []
  const progress = loadedProgress.current ?? []
  const progressOf = new Map(progress.map((entry) => [entry.passageId, entry]))
  const library = { mode, subject, stage }
  const base = passagesOf(all, library)
  const visible = visiblePassages(base, progressOf, { search, status, sort })
  const doing = base.filter(({ id }) => passageStatus(progressOf.get(id)) === 'doing').length
  const [resume] = progress.flatMap((entry) => {
    const passage = base.find(({ id }) => id === entry.passageId)
    return passage && !entry.finished && typeof entry.resumeFrom === 'number' ? { passage, progress: entry } : []
  })
  const libraries = neighbours(all, library)
  const chooseLibrary = mode === 'classical' ? setStage : setSubject

  function content() {
    if (passages.loading || !hasProgress) return <Skeleton />
    if (passages.error) {
      const text = '请检查网络后重试。已练过的进度不会丢失，重试后会从原处继续。'
      return (
        <StateBox tone="danger" icon={CircleAlert} title="选文库加载失败" text={text}>
          <Button onClick={passages.reload}>重试</Button>
        </StateBox>
      )
    }
    if (all.length === 0) {
      const text = '逐句精读未开放或选文尚未入库时，这里会是空的。'
      return <StateBox tone="info" icon={BookOpen} title="选文库还没有可用选文" text={text} />
    }
    if (base.length === 0) {
      const other = libraries.find(({ count }) => count > 0)
      return (
        <StateBox tone="info" icon={BookOpen} title={`${libraryName(library)}文库正在筹备中`} text={TEXTS[mode].empty}>
          {other && <Button onClick={() => chooseLibrary(other.value)}>去{other.label}文库</Button>}
        </StateBox>
      )
    }
    if (visible.length === 0) {
      const title = search.trim() ? `没有匹配「${search.trim()}」的选文` : '没有符合当前筛选的选文'
      const clear = () => {
        setSearch('')
        setStatus('all')
      }
      return (
        <StateBox tone="warn" icon={Search} title={title} text="换个关键词，或清空筛选条件后重试。">
          <Button onClick={clear}>清空筛选</Button>
        </StateBox>
      )
    }
    return (
      <ul className={styles.passages}>
        {visible.map((passage) => (
          <PassageCard key={passage.id} passage={passage} progress={progressOf.get(passage.id)} actions={actions} />
        ))}
      </ul>
    )
  }

  return (
    <div className={withNoCopy('page')}>
      <div className={styles.about}>
        <PageHead title={TEXTS[mode].title} note={TEXTS[mode].note}>
          {!passages.loading && passages.loaded && <span className="muted">共 {base.length} 篇可选</span>}
          {!passages.loading && doing > 0 && (
            <Chip tone="on">
              <i className={styles.dot} />
              进行中 {doing} 篇
            </Chip>
          )}
        </PageHead>
        <p className="small">🫘 {READING_REWARD_TEXT}，每周计划达成另有额外糖豆</p>
      </div>
      {notice && (
        <p key={notice.text} ref={intoMiddle} className={classes('notice', notice.tone)} role="alert">
          {notice.text}
        </p>
      )}
      {studentId && <TrainingGoalPlanCards studentId={studentId} />}
      <Card>
        <div className="row">
          {libraries.length > 0 && (
            <Segmented
              label={mode === 'classical' ? '学段' : '学科'}
              options={libraries.map(({ value, label, count }) => ({
                value,
                label: passages.loaded ? `${label} ${count}` : label,
              }))}
              value={mode === 'classical' ? stage : subject}
              onChange={chooseLibrary}
            />
          )}
          <Input
            type="search"
            className={styles.search}
            placeholder="搜索篇名或作者"
            aria-label="搜索篇名或作者"
            value={search}
            onChange={(event) => setSearch(event.target.value)}
          />
        </div>
        <div className="row">
          <div className="row">
            {Object.entries(READING_STATUS_FILTERS).map(([value, label]) => (
              <ChipButton key={value} on={value === status} onClick={() => setStatus(value)}>
                {label}
              </ChipButton>
            ))}
          </div>
          <Select
            aria-label="排序方式"
            className={styles.sort}
            value={sort}
            onChange={(event) => setSort(event.target.value)}
          >
            {Object.entries(READING_SORTS).map(([value, label]) => (
              <option key={value} value={value}>
                {label}
              </option>
            ))}
          </Select>
        </div>
      </Card>
      {resume && <ContinueCard {...resume} actions={actions} />}
      {content()}
      {preview && <PreviewDialog passage={preview} progress={progressOf.get(preview.id)} actions={actions} />}
    </div>
  )
}

function Skeleton() {
  return (
    <div className={styles.passages} aria-busy data-vl-boot-fallback="">
      {[1, 2, 3].map((row) => (
        <div key={row} className="card">
          <div className="skeleton" style={{ width: '30%' }} />
          <div className="skeleton" style={{ width: '55%' }} />
        </div>
      ))}
    </div>
  )
}

interface StateBoxProps {
  tone: 'danger' | 'info' | 'warn'
  icon: IconNode
  title: string
  text: string
  children?: ReactNode
}

function StateBox({ tone, icon, title, text, children }: StateBoxProps) {
  return (
    <div className="state-box" role={tone === 'danger' ? 'alert' : undefined}>
      <span className={styles.stateIcon} data-tone={tone}>
        <Icon of={icon} size={24} />
      </span>
      <p className="state-title">{title}</p>
      <p className="small">{text}</p>
      {children}
    </div>
  )
}
