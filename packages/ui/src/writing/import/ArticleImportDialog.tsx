/*
 * Takes an article that is already written, pasted or read from a text file, and sends it to be
 * made into a new card. Each change of the text is parsed at once, and the preview drives the
 * hints and decides whether sending is possible. Reading and sending are separate actions with
 * separate notices. The text stays through failures and is kept as a draft until an import
 * succeeds.
 */
import { FileText } from 'lucide'
import { type ChangeEvent, useMemo, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { writingApi } from '#service/api/writingApi.ts'
import { ApiError } from '#service/apiError.ts'
import type { WritingGenre } from '../genres.ts'
import { PARAGRAPH_INDENT } from '../paper/paragraphs.ts'
import {
  IMPORT_FILE_MAX_BYTES,
  IMPORT_MAX_CHINESE_CHARS,
  IMPORT_MIN_CHINESE_CHARS,
  type ImportPreview,
  parseImportedArticle,
} from './parseArticle.ts'

export type ImportAnswer = Awaited<ReturnType<typeof writingApi.importArticle>>

interface ArticleImportDialogProps {
  studentId: string
  /**
   * Just the id to send and the name to show, so a caller needs no complete genre.
   */
  genre: Pick<WritingGenre, 'id' | 'name'>
  stage: string
  onClose: () => void
  onDone: (answer: ImportAnswer) => void
  /** The article may have been imported without an answer. */
  onLost?: () => void
}

export function ArticleImportDialog({ studentId, genre, stage, onClose, onDone, onLost }: ArticleImportDialogProps) {
  const [text, setText] = useState('')
  // The draft is kept per pupil, not per genre or stage, so text left behind under one genre comes
  // back under another.
  const settled = useUnsaved({
    record: `writing.import.${studentId}`,
    dirty: text !== '',
    draft: text,
    restore: setText,
  })
  // After 'done' the dialog stays locked; 'hopeless' adds advice not to repeat the attempt but
  // doesn't disable the button.
  const [outcome, setOutcome] = useState<'done' | 'hopeless' | null>(null)
  const picker = useRef<HTMLInputElement>(null)
  const reading = useAction()
  const sending = useAction()
  const preview = useMemo(() => parseImportedArticle(text), [text])
  const { chars, paragraphs } = preview
  // An empty text isn't called short: the preview line speaks for it, and the missing paragraphs
  // disable sending.
  const isShort = chars > 0 && chars < IMPORT_MIN_CHINESE_CHARS
  const isLong = chars > IMPORT_MAX_CHINESE_CHARS
  // Still true after success, so the article can't be sent twice before the page has moved on.
  const isSending = sending.busy() || outcome === 'done'

  const pick = ({ target }: ChangeEvent<HTMLInputElement>) => {
    const file = target.files?.[0]
    // Emptied so that picking the same file again fires a change event; the file has to be taken
    // out first.
    target.value = ''
    if (!file) return
    // Checked before reading, so that an oversized file is never loaded into memory.
    if (file.size > IMPORT_FILE_MAX_BYTES) {
      return reading.tell('文件超过 2MB —— 一篇作文不会有这么大，先确认一下选的是不是别的文件。', 'bad')
    }
    reading.run(() => readText(file), {
      failed: () => '这个文件读不出来（可能不是纯文本）。可以直接把正文粘进来。',
      onDone: (read) => {
        // Replaces the text only after a successful read; a file that fails leaves what was typed
        // untouched.
        setText(read)
        // The notice of an earlier sending spoke of the old text, and the advice for a hopeless
        // case is shown only along with it.
        sending.tell(null)
      },
    })
  }

  const send = () =>
    sending.run(() => writingApi.importArticle(studentId, { text, genreId: genre.id, stage }), {
      onLost,
      onDone: (answer) => {
        // Comes before onDone, which may leave the page: by then the text must no longer count as
        // unsaved.
        settled()
        setOutcome('done')
        onDone(answer)
      },
      // Only an explicit false is hopeless. A failure without that flag, or of another kind, sets
      // null and so also takes back an earlier verdict.
      onFailed: (failure) => setOutcome(failure instanceof ApiError && failure.retryable === false ? 'hopeless' : null),
    })

  // A click beside the dialog closes it, except while sending or after success.
  return (
    <Modal label="上传我的文章" width={680} onMask={isSending ? undefined : onClose}>
      <h2>上传我的文章</h2>
      <div className="modal-body">
        <p className="muted">
          把你<b>已经写好</b>的{genre.name}
          {
            '贴进来。系统会按你原来的分段放进作文纸， 再顺着文章把构思（题目、立意、素材、叙事线、情感线、细节、开头、结尾）补上。'
          }
          <br />
          <b>一个字都不会改你的</b>：不加句、不润色、不替你补情节 —— 只是把你的稿子读一遍。
        </p>
        <div className="row">
          <Button small icon={FileText} disabled={isSending} onClick={() => picker.current?.click()}>
            选一个 .txt 文件
          </Button>
          <span className="small">或者直接把全文粘到下面（段与段之间空一行、或每段一行都行）</span>
          <input ref={picker} type="file" accept=".txt,.md,text/plain" hidden onChange={pick} />
        </div>
        <textarea
          className="input"
          rows={9}
          aria-label="文章全文"
          placeholder={`${PARAGRAPH_INDENT}那天放学，雨下得很大……`}
          value={text}
          disabled={isSending}
          onChange={(event) => setText(event.target.value)}
        />
        {reading.notice && (
          <Notice tone="bad" reveal>
            {reading.notice.text}
          </Notice>
        )}
        <PreviewLine {...preview} />
        {isShort && (
          <Notice tone="warn">
            {`至少 ${IMPORT_MIN_CHINESE_CHARS} 个字才读得出构思（还差 ${IMPORT_MIN_CHINESE_CHARS - chars} 字）。整篇贴进来，不要只贴一段。`}
          </Notice>
        )}
        {isLong && (
          <Notice tone="warn">{`一次最多 ${IMPORT_MAX_CHINESE_CHARS} 字（现在 ${chars} 字）—— 是不是把整份材料都贴进来了？`}</Notice>
        )}
        {sending.notice && (
          <Notice tone="bad" reveal>
            <p>{sending.notice.text}</p>
            {outcome === 'hopeless' && <p>这不是你操作的问题，不用反复点 —— 先用「开始新的构思」自己填也一样。</p>}
          </Notice>
        )}
      </div>
      <footer className="modal-foot">
        <Button disabled={isSending} onClick={onClose}>
          取消
        </Button>
        <Button tone="primary" busy={isSending} disabled={paragraphs.length === 0 || isShort || isLong} onClick={send}>
          {isSending ? '正在读你的文章…' : '读入并还原构思'}
        </Button>
      </footer>
      <p className="small">会新建一份构思卡（和「开始新的构思」新建的那份一样），你可以在里面接着改、一段一段检查。</p>
    </Modal>
  )
}

/** Fails for what is no UTF-8 text: a browser would put a mark in place of each character that it can't read. */
async function readText(file: File): Promise<string> {
  const text = await file.text()
  // A file that truly contains this character is refused as well. The message of the error isn't
  // shown, since pick supplies its own.
  if (text.includes('\ufffd')) throw new Error('not UTF-8')
  return text
}

/**
 * Tells what the split did before anything is sent: the title that was found, paragraphs made from
 * sentences, and the number of joins.
 */
function PreviewLine({ title, paragraphs, mode, chars, mergedFolds }: ImportPreview) {
  if (paragraphs.length === 0) return <p className="muted">还没有正文。</p>
  return (
    <p>
      现在 <b>{chars}</b> 字，将分成 <b>{paragraphs.length}</b> 段
      {title === null ? '（没识别到标题，正文全部进作文纸）' : `，标题识别到「${title}」（正文不含标题）`}
      {mode === 'sentences' && '，原文没有分段，按句子帮你分了段'}
      {mergedFolds > 0 && `，另合并了 ${mergedFolds} 处过碎的段`}。
    </p>
  )
}
