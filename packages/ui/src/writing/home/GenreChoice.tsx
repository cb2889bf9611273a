/*
 * Lets the pupil pick a genre before any composition is started. Each genre of the table becomes a
 * card; a live one lists its steps and can be chosen, one in preparation shows what is planned and
 * has a disabled button. The chosen genre goes up through onChoose, and nothing is stored here.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { contentSteps, DEFAULT_WRITING_STAGE, isLiveGenre, WRITING_GENRES, type WritingGenre } from '../genres.ts'
import { HintNote } from '../pieces.tsx'
import styles from './home.module.css'

interface ChoiceProps {
  /**
   * Locks the choice while a card is being made, since the page can return here before that
   * request has ended.
   */
  creating: boolean
  onChoose: (genre: WritingGenre) => void
}

function GenreCard({ genre, creating, onChoose }: ChoiceProps & { genre: WritingGenre }) {
  const isLive = isLiveGenre(genre)
  // Used for live genres; the others show just their number of steps. The minimum length below is
  // that of the default stage, because the stage is chosen later, in StartBlock.
  const names = contentSteps(genre).map(({ name }) => name)
  return (
    <Card
      className={classes(styles.genre, isLive ? styles.live : styles.planned)}
      title={genre.name}
      actions={!isLive && <Chip>筹备中</Chip>}
    >
      <HintNote>
        {isLive
          ? `${names.join(' → ')}，先想清楚再写`
          : `还没做：${genre.steps.length} 步引导 ＋ 画布「${genre.canvas}」＋ 专门的校验规则`}
      </HintNote>
      <div className="row spread">
        <Button
          tone={isLive ? 'primary' : 'plain'}
          disabled={!isLive || creating}
          onClick={firstClick(() => onChoose(genre))}
        >
          {isLive ? '选它' : '还没开'}
        </Button>
        {isLive && <span className="small">{`不少于 ${genre.minChars[DEFAULT_WRITING_STAGE]} 字`}</span>}
      </div>
    </Card>
  )
}

export function GenreChoice(props: ChoiceProps) {
  return (
    <>
      <PageHead title="写作" note="先选文体 —— 不同文体的思路不一样，引导也不一样" />
      <div className={styles.genres}>
        {WRITING_GENRES.map((genre) => (
          <GenreCard key={genre.id} genre={genre} {...props} />
        ))}
      </div>
      <Card title="为什么不是「写一篇作文」">
        <HintNote>
          这里不打分、不代写、不生成范文：它先把「写什么、为什么这么写」问清楚，再让你一段一段写、
          一段一段改。所以你会看到「构思卡」而不是「作文纸」。
        </HintNote>
      </Card>
    </>
  )
}
