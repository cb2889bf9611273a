// Rich text, markdown, symbols, avatars, cropping and the stem drag, signed in as the seeded pupil.
import { useEffect, useRef, useState } from 'react'
import { AVATAR_FRAME_IDS } from '#domain/shopItems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { type CropRect, cropImageDataUrl } from '#kit/images/cropImage.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { ImageCropDialog } from '#kit/images/ImageCropDialog.tsx'
import { insertAtCaret } from '#kit/text/insertAtCaret.ts'
import { MarkdownBlocks } from '#kit/text/markdown.ts'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { SymbolPicker } from '#kit/text/SymbolPicker.tsx'
import { endStemDrag, hasStemDrag, STEM_DRAG_ATTRS, startStemDrag, takeStemDrop } from '#kit/text/stemDrag.ts'
import { API_BASE, setAccessToken } from '#service/identity.ts'

const QUESTION = `<h3>例题</h3><p>如图，在 △<em>ABC</em> 中，<b>AB = AC</b>，点 D 在 BC 上。a < b 时，下列说法正确的是（　）</p>
<img src="/api/v1/teaching-images/fig-isosceles" alt="等腰三角形">
<ol><li>∠B = ∠C</li><li>AD ⊥ BC</li></ol>
<table><thead><tr><th>时间</th><th>路程</th></tr></thead><tbody><tr><td>1 h</td><td align="right">60 km</td></tr><tr><td>2 h</td><td align="right">120 km</td></tr></tbody></table>
<svg viewBox="0 0 120 60" width="240"><defs><linearGradient id="sky"><stop offset="0" stop-color="#4c6ef5"/><stop offset="1" stop-color="#e7f0ff"/></linearGradient></defs><rect width="120" height="60" rx="6" fill="url(#sky)"/><circle cx="60" cy="30" r="16" fill="#fff"/></svg>
<pre><code>print("你好")</code></pre><img src="/api/v1/teaching-images/none" alt="电路图">`

const AGREEMENT = `# 用户协议
## 一、总则
欢迎使用。请在使用前**仔细阅读**本协议，
并确认您已理解全部内容。
### 1.1 定义
- 用户：使用本服务的人
- 监护人：**未成年人**的父母
3. 第一条
7. 第二条
> 未满十四周岁的用户，
> 请在监护人陪同下使用。
---
| 数据 | 用途 |
|:--|--:|
| 手机号 | 登录 |
| 作答记录 | 分析薄弱点 |`

const CLAUSES = ['一辆汽车每小时行驶 60 千米', '行驶了 2.5 小时', '求行驶的路程']

function samplePhoto(): string {
  const canvas = document.createElement('canvas')
  canvas.width = 900
  canvas.height = 600
  const paint = canvas.getContext('2d')!
  paint.fillStyle = '#f4efe2'
  paint.fillRect(0, 0, 900, 600)
  paint.fillStyle = '#333'
  paint.font = '40px sans-serif'
  for (let line = 1; line < 9; line++) paint.fillText(`${line}. 3x + ${line} = ${line * 4}`, 60, line * 64)
  return canvas.toDataURL()
}

export default function TextPage() {
  const [ready, setReady] = useState(false)
  useEffect(() => {
    fetch(`${API_BASE}/auth/login`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ account: 'xiaohe', password: 'xiaohe123' }),
    })
      .then((answer) => answer.json())
      .then(({ accessToken }) => {
        setAccessToken(accessToken)
        setReady(true)
      })
  }, [])
  if (!ready) return null
  return (
    <main className="page">
      <section className="card">
        <h2>Rich text</h2>
        <RichHtml html={QUESTION} noSelect />
      </section>
      <Answer />
      <section className="card">
        <h2>Avatars</h2>
        <div className="row">
          <FramedAvatar avatar="🐼" name="小明" />
          <FramedAvatar name=" 小明" />
          <FramedAvatar avatar="/teaching-images/fig-cuboid" name="图" />
          {AVATAR_FRAME_IDS.map((frame) => (
            <FramedAvatar key={frame} frame={frame} avatar="🦊" style={{ width: 48, height: 48, fontSize: 26 }} />
          ))}
        </div>
      </section>
      <Cropping />
      <section className="card">
        <h2>Markdown</h2>
        <MarkdownBlocks text={AGREEMENT} />
      </section>
    </main>
  )
}

function Answer() {
  const [text, setText] = useState('路程 = 速度')
  const field = useRef<HTMLTextAreaElement>(null)
  return (
    <section className="card">
      <h2>Answer field</h2>
      <div className="row vl-nocopy">
        {CLAUSES.map((clause) => (
          <button
            type="button"
            key={clause}
            className="chip"
            draggable
            {...STEM_DRAG_ATTRS}
            onDragStart={(event) => startStemDrag(event.dataTransfer, clause)}
            onDragEnd={endStemDrag}
          >
            {clause}
          </button>
        ))}
      </div>
      <textarea
        ref={field}
        className="input"
        value={text}
        onChange={(event) => setText(event.target.value)}
        onDragOver={(event) => hasStemDrag(event.dataTransfer) && event.preventDefault()}
        onDrop={(event) => {
          const clause = takeStemDrop(event.dataTransfer)
          if (clause) setText(insertAtCaret(text, clause, field.current?.selectionStart).text)
          event.preventDefault()
        }}
      />
      <SymbolPicker value={text} onChange={setText} subject="物理" inputRef={field} maxLength={200} />
    </section>
  )
}

function Cropping() {
  const [source, setSource] = useState<{ src: string; ratio?: number } | null>(null)
  const [result, setResult] = useState('')
  const cut = async (rect: CropRect) => {
    setResult((await cropImageDataUrl(source!.src, rect, { maxEdge: 400 })).dataUrl)
    setSource(null)
  }
  return (
    <section className="card">
      <h2>Crop</h2>
      <div className="row">
        <Button onClick={() => setSource({ src: samplePhoto() })}>裁剪照片</Button>
        <Button onClick={() => setSource({ src: samplePhoto(), ratio: 1 })}>裁剪头像</Button>
      </div>
      {result && <img src={result} alt="" style={{ maxWidth: 300 }} />}
      {source && (
        <ImageCropDialog
          src={source.src}
          aspectRatio={source.ratio}
          title="裁剪照片"
          hint="拖四个角或四条边"
          onCancel={() => setSource(null)}
          onConfirm={cut}
        />
      )}
    </section>
  )
}
