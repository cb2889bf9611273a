/*
 * Takes a photo of notes from the first question to the words in the reasoning. `start` opens a
 * question or goes straight to shooting, `shot` begins the reading, and `take` sorts the answer:
 * nothing readable, pictures only, a second question, or words to `apply`. Photo, result, error
 * and view are kept here for whoever draws them, while the reasoning stays with the caller and
 * changes only through `onReasoning`. A second hook cuts the figures out of the same photo once
 * the markdown says where they are.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { errorText } from '#kit/data/errorText.ts'
import { useLatest } from '#kit/data/latest.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { cropImage, cropImageDataUrl, FULL_CROP_RECT, loadImage } from '#kit/images/cropImage.ts'
import { parseOcrFigureBoxes } from '#kit/text/ocr/ocrText.ts'
import { useHandler } from '#kit/useHandler.ts'
import { reasoningOcrApi } from '#service/api/reasoningOcrApi.ts'
import { figureRects, recognisedText } from './recognisedText.ts'

/**
 * 8 MiB, compared with the shrunk picture and not with the file the pupil chose.
 */
const MAX_PHOTO_BYTES = 8 * 1024 * 1024

export type PhotoView = 'rendered' | 'raw' | 'photo'

interface Recognised {
  /**
   * The answer with its pictures and layout marks still in it, because the figures are located
   * from those.
   */
  markdown: string
  /** What can go into the reasoning; null when the photo holds only pictures. */
  text: string | null
  /** The words went into the reasoning, where the pupil may have changed them since. */
  applied: boolean
  truncated: boolean
}

interface ReasoningPhoto {
  studentId?: string
  reasoning: string
  onReasoning: (text: string) => void
  /** The pupil works on the reasoning. */
  onActive: () => void
  onBusyChange?: (busy: boolean) => void
}

/** Reads a photo of handwritten notes into the reasoning. The photo itself stays in memory. */
export function useReasoningPhotoOcr({ studentId, reasoning, onReasoning, onActive, onBusyChange }: ReasoningPhoto) {
  const action = useAction()
  const busy = action.busy()
  // 'ask' comes before a photo when there is text already, 'shoot' while one is being taken,
  // 'askAgain' when the text was changed during the reading; null means nothing is open.
  const [step, setStep] = useState<'ask' | 'shoot' | 'askAgain' | null>(null)
  const [error, setError] = useState<string | null>(null)
  const [result, setResult] = useState<Recognised | null>(null)
  const [photo, setPhoto] = useState<string | null>(null)
  const [view, setView] = useState<PhotoView>('rendered')
  const [expanded, setExpanded] = useState(true)
  const crops = useFigureCrops(photo, result?.markdown)
  // `take` runs after the recognition has come back, when the `reasoning` of its own render may be
  // out of date, so the current text is asked for through this.
  const reasoningNow = useHandler(() => reasoning)

  // An effect event sees the newest callback without being a dependency: the caller hears on mount
  // and when `busy` changes, not when it passes a new function.
  const tellBusy = useEffectEvent(() => onBusyChange?.(busy))
  useEffect(() => tellBusy(), [busy])

  const showPhoto = (message: string) => {
    setError(message)
    setView('photo')
    setExpanded(true)
  }

  // Replaces the whole reasoning and doesn't append, so whether the old text may go must be
  // settled before this is called.
  const apply = (recognised: Recognised) => {
    onReasoning(recognised.text ?? '')
    onActive()
    setResult({ ...recognised, applied: true })
    setView('rendered')
    setExpanded(true)
  }

  const take = (answer: { empty?: boolean; markdown?: string; truncated?: boolean }, before: string) => {
    const markdown = answer.markdown ?? ''
    if (answer.empty || !markdown.trim()) {
      return showPhoto('这张照片没读到可以写进思路的文字；照片里的图请点「原图」查看，思路框保持原样。')
    }
    // An empty string becomes null, so that a photo of pictures only leaves `replace` nothing to
    // put in.
    const text = recognisedText(markdown) || null
    const recognised = { markdown, text, applied: false, truncated: answer.truncated === true }
    // Stored even when there are no words, since the figures are cut out from its markdown.
    setResult(recognised)
    if (!text) return showPhoto('照片里只读到了图、没有可写进思路的文字；思路框保持原样，请点「原图」查看。')
    // What was written while the photo was being read isn't thrown away without a question.
    const written = reasoningNow()
    // With "ab" at the start and "abc" now, the pupil is asked; text that is unchanged since the
    // reading began, or blank by now, is replaced at once.
    if (written !== before && written.trim()) return setStep('askAgain')
    apply(recognised)
  }

  const recognise = (file: File) => {
    if (!studentId) return
    const before = reasoningNow()
    const read = async () => {
      const source = URL.createObjectURL(file)
      // An object URL keeps the file in memory until it is revoked, so it is released whether the
      // shrinking works or fails.
      const shrunk = await cropImageDataUrl(source, FULL_CROP_RECT, { maxEdge: 2000, quality: 0.88 }).finally(() =>
        URL.revokeObjectURL(source),
      )
      // Null stands for too large and arrives in `onDone`, not `onFailed`. The earlier photo and
      // result are still there at this point, as they are replaced only below.
      if (shrunk.bytes > MAX_PHOTO_BYTES) return null
      setResult(null)
      setPhoto(shrunk.dataUrl)
      return reasoningOcrApi.recognize(studentId, shrunk.dataUrl)
    }
    setError(null)
    action.run(read, {
      onDone: (answer) => (answer ? take(answer, before) : setError('图片太大，请裁剪或重拍一张')),
      onFailed: (failure) => {
        setError(errorText(failure, '识别失败，请重试'))
        setView('photo')
      },
    })
  }

  return {
    busy,
    step,
    error,
    result,
    photo,
    crops,
    view,
    expanded,
    setView,
    toggleExpanded: () => setExpanded((open) => !open),
    start() {
      if (!studentId || busy) return
      setError(null)
      setStep(reasoning.trim() ? 'ask' : 'shoot')
    },
    shoot: () => setStep('shoot'),
    stop: () => setStep(null),
    shot(photos: File[]) {
      setStep(null)
      // Only the first photo is read; an empty list just closes the step.
      if (photos[0]) recognise(photos[0])
    },
    replace() {
      setStep(null)
      if (result?.text) apply(result)
    },
    remove() {
      // The words are taken out again only while the reasoning equals them exactly; after a single
      // changed character the text stays.
      if (result?.text && reasoning === result.text) onReasoning('')
      setResult(null)
      setPhoto(null)
      setError(null)
      setView('rendered')
      setExpanded(true)
    },
  }
}

export type ReasoningPhotoState = ReturnType<typeof useReasoningPhotoOcr>

/** The pictures of the photo, cut out where the recognition found them. */
function useFigureCrops(photo: string | null, markdown: string | undefined): string[] {
  const [crops, setCrops] = useState<string[]>([])
  const latest = useLatest()
  useEffect(() => {
    // Loading takes time and the photo can change meanwhile, so crops are accepted only if no
    // later run has begun.
    const isLatest = latest()
    setCrops([])
    // Boxes are in percent of the photo and become fractions: left 25 and width 50 give x 0.25 and
    // w 0.5.
    const rects = photo && markdown ? figureRects(parseOcrFigureBoxes(markdown)) : []
    if (!photo || rects.length === 0) return
    loadImage(photo)
      .then((image) => rects.map((rect) => cropImage(image, rect, { maxEdge: 1000, quality: 0.9 }).dataUrl))
      .then((found) => isLatest() && setCrops(found))
      .catch(() => {
        // The whole photo can still be looked at.
      })
  }, [latest, photo, markdown])
  return crops
}
