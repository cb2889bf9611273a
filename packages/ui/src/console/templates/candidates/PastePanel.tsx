/*
 * Takes template JSON from a text box or from files and hands it to the desk, where the candidates
 * are previewed and stored. Pasted text goes through parsePastedTemplates with the chosen point,
 * files through readTemplateFiles, which also reports its progress back into this panel's own
 * state. Both run under one action, whose notice shows in the file section. While candidates are
 * being stored, isStoring locks the text box and both buttons, so the desk gets no new input from
 * here.
 */
import { useState } from 'react'
import { copyText } from '#kit/clipboard.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { TextArea } from '#kit/controls/Field.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { offeredName, type PointChoice } from '../nodeWalks.ts'
import { FileButton, ScrollBox } from '../pieces.tsx'
import styles from '../templates.module.css'
import { type Desk, parsePastedTemplates, put } from './desk.ts'
import { type FileReading, readTemplateFiles, type UnmatchedFile } from './templateFiles.ts'

const EXAMPLE = {
  type: '选择题(计算)',
  difficulty: 1,
  difficulty_range: [1, 2],
  thought: { given: ['两个一位数'] },
  capability_impact: [{ dimension: '计算能力', weight: 1 }],
  related_points: [],
  error_types: ['计算错误'],
  scoring: '选对得满分',
  answer_requirement: '只选一项',
}
/**
 * The example is serialised from an object, so the placeholder stays valid JSON when a field of
 * EXAMPLE changes.
 */
const PLACEHOLDER = `支持 {"items":[…]}、单个模板对象、或只含一个对象的数组,例如:\n${JSON.stringify({ items: [EXAMPLE] })}`

export function PastePanel({ desk, choice, isStoring }: { desk: Desk; choice: PointChoice; isStoring: boolean }) {
  const [text, setText] = useState('')
  // readTemplateFiles fills this through setReading, which replaces the whole object when given a
  // value, so fields left out of an update disappear from the panel. In report, a line that starts
  // with '✓' is drawn as a success and the rest as failures.
  const [{ progress, report, unmatched }, setReading] = useState<FileReading>({})
  const action = useAction()
  // The ids keep the two jobs of the shared action apart, so just the button that was pressed
  // shows its busy text.
  const [isParsing, isReading] = [action.busy('parse'), action.busy('read')]
  const parse = () => action.run(() => parsePastedTemplates(desk, text, choice), { id: 'parse' })
  const read = (files: File[]) => action.run(() => readTemplateFiles(desk, files, choice, setReading), { id: 'read' })

  return (
    <Card
      title="📋 贴文本解析模板(JSON)"
      note="粘贴模板 JSON(可在 Coze / DeepSeek 网页版生成后复制),代码直接解析;解析结果在下方面板预览→查重→确认入库"
    >
      <TextArea
        aria-label="模板 JSON"
        className="mono"
        rows={4}
        placeholder={PLACEHOLDER}
        disabled={isParsing || isStoring}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
      <div className="row">
        <Button tone="soft" busy={isParsing} disabled={!text.trim() || isStoring} onClick={parse}>
          {isParsing ? '解析中...' : '解析模板'}
        </Button>
        <span className="small">
          {choice.pointId ? `目标考点: ${offeredName(choice) ?? '未知考点'}` : '未选考点:题型按通用清单规范化'}
        </span>
      </div>
      <div className={styles.divided}>
        <div className={styles.noted}>
          <FileButton accept=".json,.txt,.md" busy={isReading} disabled={isStoring} onPick={read}>
            {isReading ? '读取文件中...' : '📁 从文件读取'}
          </FileButton>
          <span className="small">
            {
              '可多选文件(数量不限,逐个顺序读取,内存占用 ≈ 单文件大小);单文件 ≤ 10MB;内容格式与上方粘贴一致; 文件名=考点名(先选对学科/学段),各文件候选自动入库到对应考点;预查重为快速模式(向量层在入库时兜底)'
            }
          </span>
        </div>
        {progress && <p className="muted">{progress}</p>}
        <ActionNotice of={action} />
        {report && (
          <ScrollBox label="文件报告" className="mono">
            {report.map((line, place) => (
              <p key={place} className={line.startsWith('✓') ? styles.ok : styles.bad}>
                {line}
              </p>
            ))}
          </ScrollBox>
        )}
        {!!unmatched?.length && <Unmatched files={unmatched} tell={(message) => put(desk, { message })} />}
      </div>
    </Card>
  )
}

function Unmatched({ files, tell }: { files: UnmatchedFile[]; tell: (message: string) => void }) {
  const [isOpen, setOpen] = useState(false)
  const copy = async () => {
    // Tabs between the fields let the list paste into spreadsheet columns. A file '方程' with 2
    // templates and no note gives two columns; a note adds a third, and an empty one leaves no
    // trailing tab.
    const lines = files.map(({ name, count, note }) => [name, count, ...(note ? [note] : [])].join('\t'))
    tell(
      (await copyText(lines.join('\n')))
        ? `已复制 ${files.length} 个未匹配文件名到剪贴板(格式: 文件名<Tab>模板数<Tab>备注)。`
        : '复制失败,请展开清单手动选择复制。',
    )
  }
  return (
    <>
      <div className={styles.noted}>
        <Button small aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          {`📊 统计未匹配考点(${files.length} 个文件)`}
        </Button>
        <Button small onClick={copy}>
          复制清单
        </Button>
        <span className="small">
          这些文件名未命中当前学科/学段的考点下拉列表(先确认学科/学段选对);复制后可据此建立文件名→考点映射
        </span>
      </div>
      {isOpen && (
        <ScrollBox label="未匹配的文件" className="mono">
          {files.map(({ name, count, note }, place) => (
            <p key={place}>{`${name} → ${count} 个模板${note ? `(${note})` : ''}`}</p>
          ))}
        </ScrollBox>
      )}
    </>
  )
}
