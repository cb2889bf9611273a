import { memo } from 'react'
import type { ClassicsSentence } from '#service/api/classicsApi.ts'
import { ClassicsClickableText } from '../words/ClassicsClickableText.tsx'
import { useMarkedWords, type WordsProps } from './useMarkedWords.ts'

type OriginalTextProps = WordsProps & { paragraphs: readonly ClassicsSentence[][] }

export const ClassicsOriginalText = memo(function ClassicsOriginalText({ paragraphs, ...words }: OriginalTextProps) {
  const text = paragraphs.map((paragraph) => paragraph.map(({ en }) => en).join(' ')).join('\n')
  const { textProps, boxProps, sheet } = useMarkedWords(text, paragraphs.flat(), words)
  return (
    <>
      <article className="card cl-original" {...boxProps}>
        {paragraphs.map((paragraph, at) => (
          <p key={at}>
            {paragraph.map(({ index, en }) => (
              <span key={index} data-si={index} title={`第 ${index} 句`}>
                <ClassicsClickableText text={en} dense {...textProps} />{' '}
              </span>
            ))}
          </p>
        ))}
      </article>
      {sheet}
    </>
  )
})
