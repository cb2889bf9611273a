import { useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import type { OcrTestResult } from '#service/api/ocrTestApi.ts'
import { BlocksSection } from './BlocksSection.tsx'
import { docKindLabel, formatOcrDuration, formLabel, ocrCountChips } from './labels.ts'
import { GradeSection, HandwriteSection } from './penSections.tsx'
import { OutcomeChip, ResultHead, Scroller, Section, UsageChip, Warnings } from './pieces.tsx'
import { QuestionsSection } from './QuestionsSection.tsx'
import { ReadingSection } from './ReadingSection.tsx'
import styles from './result.module.css'

interface OcrResultCardProps {
  result: OcrTestResult
  /** The image that was sent. */
  imageDataUrl: string
  /** Inside another card: a bordered box. */
  embedded?: boolean
}

export function OcrResultCard({ result, imageDataUrl, embedded }: OcrResultCardProps) {
  const [hasCopyFailed, setCopyFailed] = useState(false)
  const copy = async (text: string) => setCopyFailed(!(await copyText(text)))
  const { form, text, raw } = result
  /** A form shows its own section even when it is empty; a whole run only those that hold something. */
  const shows = (list: unknown[] | undefined, ...forms: string[]) =>
    form === 'whole' ? Boolean(list?.length) : forms.includes(form)

  return (
    <section className={classes(embedded ? styles.embedded : 'card', styles.result)}>
      <ResultHead title="识别结果" run={result}>
        <Chip tone="on">{formLabel(form)}</Chip>
        <Chip>{docKindLabel(result.docKind)}</Chip>
        <OutcomeChip ok={result.ok} />
        <Chip>耗时 {formatOcrDuration(result.durationMs)}</Chip>
        <UsageChip run={result} />
        {ocrCountChips(result.counts).map((chip) => (
          <Chip key={chip.key} tone={chip.tone}>
            {chip.text}
          </Chip>
        ))}
      </ResultHead>
      {hasCopyFailed && (
        <Notice tone="bad" reveal>
          复制失败（浏览器拒绝访问剪贴板）
        </Notice>
      )}
      <Warnings run={result} />
      {form === 'text' && (
        <Section copyText="复制正文" onCopy={() => copy(text ?? '')}>
          <Scroller label="正文" height={520} className={styles.textBox}>
            {text || '（空）'}
          </Scroller>
        </Section>
      )}
      {shows(result.blocks, 'block') && <BlocksSection result={result} imageDataUrl={imageDataUrl} />}
      {shows(result.questions, 'stem', 'option') && <QuestionsSection result={result} copy={copy} />}
      {shows(result.gradeMarks, 'grade') && <GradeSection result={result} copy={copy} />}
      {shows(result.handwrites, 'handwrite') && <HandwriteSection result={result} copy={copy} />}
      {shows(result.readings, 'reading') && <ReadingSection result={result} copy={copy} />}
      {raw && <RawOutput raw={raw} />}
    </section>
  )
}

function RawOutput({ raw }: { raw: string }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <div className={styles.section}>
      <div>
        <Button small tone="quiet" aria-expanded={isOpen} onClick={firstClick(() => setOpen(!isOpen))}>
          {isOpen ? '收起原始输出' : `查看原始输出（${raw.length} 字符）`}
        </Button>
      </div>
      {isOpen && (
        <Scroller label="原始输出" height={420} className={classes('mono', styles.textBox)}>
          {raw}
        </Scroller>
      )}
    </div>
  )
}
