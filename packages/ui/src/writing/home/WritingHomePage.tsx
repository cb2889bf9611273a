/*
 * Runs the home page of the writing training for the current pupil. The genre in the address
 * decides the view: without a live one the choice of genres is shown, otherwise the start block
 * and the list of cards. Creating and the work in the list share one action and one notice, and
 * whenever a reply is lost, the list is loaded again to show what really happened.
 */
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { REPLY_LOST_TEXT } from '#kit/data/errorText.ts'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { writingApi } from '#service/api/writingApi.ts'
import { writingPaperPath, writingWorkshopPath } from '../cards.ts'
import { DEFAULT_WRITING_STAGE, findLiveGenre } from '../genres.ts'
import { ArticleImportDialog } from '../import/ArticleImportDialog.tsx'
import { CardList } from './CardList.tsx'
import { GenreChoice } from './GenreChoice.tsx'
import styles from './home.module.css'
import { StartBlock } from './StartBlock.tsx'

/**
 * The key mounts Home anew for another pupil, so no stage, notice or open import dialog passes
 * from one to the next.
 */
export function WritingHomePage() {
  const studentId = useCurrentStudentId()
  return (
    <div className={`page ${styles.home}`}>
      {studentId ? (
        <Home key={studentId} studentId={studentId} />
      ) : (
        <Card>
          <EmptyState title="先选择孩子" description="构思卡要记到具体的人名下。" />
        </Card>
      )}
    </div>
  )
}

/** Far more compositions than anybody writes: none may be out of reach. */
const ALL_CARDS = 500

function Home({ studentId }: { studentId: string }) {
  const navigate = useNavigate()
  // Keeping the genre in the address lets it survive a reload; setting an empty query leads back
  // to the choice.
  const [query, setQuery] = useSearchParams()
  const [stage, setStage] = useState<string>(DEFAULT_WRITING_STAGE)
  const [isImporting, setImporting] = useState(false)
  const list = useAsyncData(() => writingApi.list(studentId, { limit: ALL_CARDS }), [studentId])
  const action = useAction()
  const creating = action.busy('create')
  const genre = findLiveGenre(query.get('genre'))
  // Has to stay below all the hooks, which React needs in the same order on each render. The list
  // is therefore requested even while the choice is shown.
  if (!genre) return <GenreChoice creating={creating} onChoose={({ id }) => setQuery({ genre: id })} />

  // Its own id lets the page tell a running creation from other work on the shared action.
  const create = () =>
    action.run(() => writingApi.create(studentId, { genreId: genre.id, stage }), {
      id: 'create',
      onLost: list.refresh,
      onDone: ({ workspaceId }) => navigate(writingWorkshopPath({ workspaceId })),
    })

  return (
    <>
      <PageHead above="专项训练 · 语文" title={`写作 · ${genre.name}`} note="先想清楚再写 · 不打分 · 不代写">
        <Button onClick={firstClick(() => setQuery({}))}>换个文体</Button>
      </PageHead>
      <StartBlock
        genre={genre}
        stage={stage}
        creating={creating}
        onStage={setStage}
        onCreate={create}
        onImport={() => setImporting(true)}
      />
      <ActionNotice of={action} />
      <CardList studentId={studentId} genre={genre} list={list} action={action} />
      {isImporting && (
        <ArticleImportDialog
          studentId={studentId}
          genre={genre}
          stage={stage}
          onClose={() => setImporting(false)}
          onLost={() => {
            // The list tells whether it worked; the text waits for another try.
            setImporting(false)
            // The dialog's own notice vanishes with the dialog, so the message is put into the
            // notice of the page.
            action.tell(REPLY_LOST_TEXT, 'bad')
            list.refresh()
          }}
          onDone={(answer) => navigate(writingPaperPath(answer), { state: { imported: answer.imported } })}
        />
      )}
    </>
  )
}
