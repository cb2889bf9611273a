/*
 * Takes chosen JSON files through classification, a dry-run check and the commit. Classification
 * fills found, from which the sources and options of the two later steps are derived; both of
 * those report through setResults, and each result is drawn as one file report. The commit button
 * opens only when mayCommit accepts the sources together with their results, so a check has to
 * come first. All steps share one action, which disables the buttons while it is busy and selects
 * the progress text.
 */
import { FolderOpen } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { FileButton } from '../pieces.tsx'
import styles from '../templates.module.css'
import { ImportFileReport } from './ImportFileReport.tsx'
import { classifyImportFiles, type ImportClassification } from './importFiles.ts'
import { type FileResult, mayCommit, runImportCheck, runImportCommit } from './importRuns.ts'
import { TRIMMABLE_IMPORT_FIELDS } from './importTables.ts'

/**
 * The keys double as the ids given to action.run below. A step run under an id that is not a key
 * here would still work, but without its progress text.
 */
const STEPS = {
  classify: '读取并分类文件…',
  check: '服务端闸门预检中(dry-run,不写库)…',
  commit: '正式入库(commit;服务端重跑全量闸门)…',
}

export function ExtractedImportTab() {
  // Null means that no classification has finished yet, which differs from one that found no
  // source files: the summary is shown for the latter.
  const [found, setFound] = useState<ImportClassification | null>(null)
  const [results, setResults] = useState<FileResult[]>([])
  const [dropFields, setDropFields] = useState<string[]>([])
  const [showsRejected, setShowsRejected] = useState(false)
  const action = useAction()
  // Each entry is a pair of step and text. The first step that is busy gives its text, and with
  // none busy the result is undefined, so no notice is drawn.
  const status = Object.entries(STEPS).find(([step]) => action.busy(step))?.[1]

  const sources = found?.sources ?? []
  // Several files may name the same question, and classification keeps the repeats: x, y, x, z
  // becomes x, y, z here. Before any file is chosen the Set is built from undefined, which gives
  // an empty list.
  const blacklistSourceNos = [...new Set(found?.blacklistSourceNos)]
  const options = { dropFields, blacklistSourceNos, templateMap: found?.templateMap ?? [] }
  const canCommit = mayCommit(sources, results)

  // The old results go when new files arrive. Kept, they would show reports of the earlier files
  // and be given to mayCommit beside sources they were not made from.
  const classify = (files: File[]) =>
    action.run(() => classifyImportFiles(files), {
      id: 'classify',
      onDone: (classification) => {
        setFound(classification)
        setResults([])
      },
    })
  // setResults is called repeatedly with a growing list, so reports appear one file after another
  // while the check is still running.
  const check = () => action.run(() => runImportCheck(sources, options, setResults), { id: 'check' })
  // The check's results go in as well, since they decide which files are sent. The options are
  // those of the moment of the click, so a field ticked after the check is still dropped.
  const commit = () => action.run(() => runImportCommit(sources, results, options, setResults), { id: 'commit' })
  // Filtering the full list, rather than adding to dropFields, keeps the fixed order and rules out
  // repeats. With fields A, B, C and C already dropped, ticking A gives A, C; the changed field
  // follows isDropped and the others keep their state.
  const drop = (field: string, isDropped: boolean) =>
    setDropFields(TRIMMABLE_IMPORT_FIELDS.filter((each) => (each === field ? isDropped : dropFields.includes(each))))

  return (
    <>
      <Card>
        <p className={styles.explanation}>
          <b>提取题目入库</b>
          {'(环节⑤唯一题目写库通道,人工确认后执行):docx 提取战役的'}
          <b>完美级</b>
          {'暂存 JSON ('}
          <code>{'{"meta","items"}'}</code>
          {')一起可多选:'}
          <b>脏题排除清单/剔除记录</b>
          {'(在册题目永久拒入)与 '}
          <b>-真题分析</b>
          {
            ' 评估表(逐题 template_id 精确绑定 + 其脏题自动进黑名单)会被自动归类。 服务端全量闸门(版本登记/答案溯源/禁用词/图片退化/版权四字段/考点与学科学段一致/查重幂等/必绑模板) 任一不过 → '
          }
          <b>整题拒入</b>
          {';meta 非 perfect 或版本未登记 → 整文件拒入。commit 不信任本页预检,重跑闸门后才写库。'}
        </p>
        <div className="row">
          <FileButton
            tone={found ? 'soft' : 'primary'}
            icon={FolderOpen}
            accept=".json"
            disabled={action.busy()}
            onPick={classify}
          >
            选择题目文件(.json 多选)
          </FileButton>
        </div>
        {status && <Notice>{status}</Notice>}
        <ActionNotice of={action} />
        {found && <Classified found={found} blacklisted={blacklistSourceNos.length} />}
        <div className="row">
          <span className="muted">入库前裁剪:</span>
          {TRIMMABLE_IMPORT_FIELDS.map((field) => (
            <Checkbox
              key={field}
              checked={dropFields.includes(field)}
              onChange={({ target }) => drop(field, target.checked)}
            >
              {`去掉 ${field}`}
            </Checkbox>
          ))}
          <span className="small">(裁剪只影响落库内容;闸门判定始终按原值,裁不出干净题)</span>
        </div>
        <div className="row">
          <Button
            tone={found && !canCommit ? 'primary' : 'plain'}
            disabled={action.busy() || sources.length === 0}
            onClick={check}
          >
            预检报告(dry-run)
          </Button>
          <Button
            tone={canCommit ? 'primary' : 'plain'}
            disabled={action.busy() || !canCommit}
            onClick={firstClick(commit)}
          >
            确认入库(仅闸门通过题)
          </Button>
          {results.some(({ commitRows }) => commitRows?.length) && (
            <Checkbox checked={showsRejected} onChange={({ target }) => setShowsRejected(target.checked)}>
              展示拒入明细
            </Checkbox>
          )}
        </div>
      </Card>
      {results.map((result, place) => (
        <ImportFileReport key={place} result={result} showsRejected={showsRejected} />
      ))}
    </>
  )
}

/**
 * The blacklist count comes in separately because it is taken after repeats are removed, while the
 * file labels count entries per file. Labels of 2, 1 and 1 entries can therefore stand beside a
 * total of 3.
 */
function Classified({ found, blacklisted }: { found: ImportClassification; blacklisted: number }) {
  const { sources, blacklistFiles, templateMap, templateFiles, unknownFiles, parseErrors } = found
  // The place serves as key because nothing keeps two labels from being equal.
  const line = (title: string, files: string[], tone: 'on' | 'warn' | 'plain') => (
    <div className={styles.chips}>
      <b>{title}</b>
      {files.map((file, place) => (
        <Chip key={place} tone={tone}>
          {file}
        </Chip>
      ))}
    </div>
  )
  const sourceFiles = sources.map(({ name, items }) => `${name}(${items.length}题)`)
  return (
    <div className={styles.inset}>
      {line(`题源文件 ${sources.length} 个`, sourceFiles, 'on')}
      {line(`黑名单 sourceNo ${blacklisted} 条`, blacklistFiles, 'warn')}
      {line(`评估表模板绑定 ${templateMap.length} 条`, templateFiles, 'plain')}
      {unknownFiles.length > 0 && <p className="muted">{`未识别(已忽略): ${unknownFiles.join('、')}`}</p>}
      {parseErrors.map(({ file, msg }, place) => (
        <p key={place} className={styles.bad}>{`解析失败 ${file}: ${msg}`}</p>
      ))}
    </div>
  )
}
