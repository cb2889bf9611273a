import type { reasoningOcrApi } from '#api/reasoningOcrApi.ts'
import { requireOcr } from '#model/family/aiModels.ts'
import { SAMPLE_NOTE } from '#model/work/papers/pictures.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { think } from '#server/thinking.ts'

/** Photos with next to nothing on them are smaller than this once they are compressed. */
const BLANK_PHOTO_CHARS = 12_000

/** The note stands there as a picture's caption: it is shown, but doesn't go into the pupil's own words. */
const RECOGNISED = `〔图：${SAMPLE_NOTE}〕

<|ref|>text<|/ref|><|box|>[[80, 140, 900, 420]]<|/box|>
1. 先圈出题目里的条件，再看要求的是什么。
2. 把条件写成式子：设要求的量为 x，列出方程。
3. 卡在最后一步，不确定单位要不要换算。

<|ref|>image<|/ref|><|box|>[[120, 480, 620, 880]]<|/box|>`

answer<typeof reasoningOcrApi.recognize, { image?: string }>(
  'POST /students/:id/reasoning-ocr',
  { image: 'text' },
  async ({ body: { image = '' } }) => {
    if (!image.startsWith('data:image/')) throw badRequest('请上传一张图片')
    requireOcr()
    await think(1500)
    const empty = image.length < BLANK_PHOTO_CHARS
    return { empty, markdown: empty ? '' : RECOGNISED, truncated: false }
  },
)
