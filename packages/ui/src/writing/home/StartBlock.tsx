/*
 * Offers the two ways into a new composition, an empty card or an article already written, next to
 * an outline of the genre's steps. It keeps no state: the stage comes from the page and each
 * change goes back through onStage, so the minimum length shown follows the selection at once.
 * Creating and importing are likewise left to the page's callbacks.
 */
import { Upload } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Field, Select } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { contentSteps, genreStages, isClosingStep, stageLabel, type WritingGenre } from '../genres.ts'
import { HintNote } from '../pieces.tsx'
import styles from './home.module.css'

interface StartProps {
  genre: WritingGenre
  /**
   * A key of genre.minChars as well as the selected option, so it should be one of the genre's own
   * stages.
   */
  stage: string
  /**
   * Marks the create button as busy and disables the import, so that the two ways can't be started
   * side by side.
   */
  creating: boolean
  onStage: (stage: string) => void
  onCreate: () => void
  onImport: () => void
}

export function StartBlock({ genre, stage, creating, onStage, onCreate, onImport }: StartProps) {
  // The closing steps are named in the sentence under the numbered list, which holds the content
  // steps. That sentence speaks of two steps in fixed words, so it has to change with the number
  // of closing steps in a genre.
  const closing = genre.steps.filter(isClosingStep).map(({ name }) => name)
  return (
    <div className={styles.start}>
      <Card title="开始新的构思">
        <Field label="学段" className={styles.stage}>
          <Select value={stage} onChange={({ target }) => onStage(target.value)}>
            {genreStages(genre).map((key) => (
              <option key={key} value={key}>
                {stageLabel(key)}
              </option>
            ))}
          </Select>
        </Field>
        <HintNote>
          题目来源：自拟、老师给的、题库里的题都行 —— 第 1 步把题目抄进去，后面每一步都在回答「这篇怎么想」。
        </HintNote>
        <div className="row">
          <Chip>{`不少于 ${genre.minChars[stage]} 字`}</Chip>
          <Chip>{`共 ${genre.steps.length} 步`}</Chip>
          <Chip>随时离开 · 自动保存</Chip>
        </div>
        <div className="row">
          <Button tone="primary" busy={creating} onClick={firstClick(onCreate)}>
            {creating ? '正在建卡…' : '开始新的构思'}
          </Button>
          <span className="small">第 1 步只要写清题目</span>
        </div>
        <div className={classes('row', styles.under)}>
          已经有写好的文章？
          <Button
            small
            icon={Upload}
            title="把你已经写好的文章贴进来 —— 按你原来的分段放进作文纸，再顺着文章补上构思"
            disabled={creating}
            onClick={onImport}
          >
            上传我的文章
          </Button>
          <span className="small">按你原来的分段放进作文纸，再顺着文章补上构思</span>
        </div>
      </Card>
      <Card title="构思流程">
        <ol className={styles.flow}>
          {contentSteps(genre).map(({ key, name }, at) => (
            <li key={key}>
              <span>{at + 1}</span>
              {name}
            </li>
          ))}
        </ol>
        <p className={classes('small', styles.under)}>{`最后两步：${closing.join(' → ')}，只给建议不打分`}</p>
      </Card>
    </div>
  )
}
