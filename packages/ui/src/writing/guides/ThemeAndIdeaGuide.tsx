/*
 * Explains how to settle the theme of an essay and the idea behind it, from telling the two apart
 * to common mistakes. The running text is written in place, and the lists and tables come from one
 * content module, imported as a namespace. Where a content record does not have the shape that a
 * block expects, it is converted on the spot. Nothing is stored, and the caller decides when the
 * dialog closes.
 */
import {
  Article,
  Bullets,
  Grid,
  GuideNote,
  GuideOneLine,
  GuideSection,
  GuideSteps,
  GuideTable,
  KeyValues,
  Lead,
  NamedTexts,
  Para,
} from './blocks.tsx'
import * as text from './content/themeAndIdea.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

/**
 * Theme records become arrays in the order of the table head, so a changed column order must be
 * changed in both places. Each narrowing turns into a key and a value with the quotation brackets
 * added here, and its `wide` text must be unique because it ends up as the React key. The better
 * ideas sit side by side in a `Grid`, whereas the mistakes follow one below the other. The prose
 * names five ways and six characters, so those lists cannot change length without it.
 */
export function ThemeAndIdeaGuide({ onClose }: GuideProps) {
  return (
    <GuideModal
      title="初中作文 · 主题与立意怎么定"
      sub="主题管**写什么**，立意管**想说什么**。动笔前把它们想成一句话，选材和详略就都有了依据。"
      onClose={onClose}
    >
      <Lead text="**立意，就是你希望读者读完以后带走的那一句话。**它不必惊人，但得是你从这件事里亲自得来的。" />
      <Para text="同样写学骑车，有人写「摔倒了要爬起来」，有人写「爸爸早就松了手，却一直跟在后面跑」。事情一样，后一篇更让人记得住。" />
      <GuideSection no={1} title="先弄清：主题和立意的区别">
        <GuideTable
          head={['项目', '主题', '立意']}
          rows={text.THEME_TABLE.map(({ k, topic, idea }) => [k, topic, idea])}
        />
        <GuideNote k="注意">
          课本里的「主题」也常指中心思想。这里分开说是为了好下手；构思卡上的「主题句」，要写到**立意**这一层。
        </GuideNote>
      </GuideSection>
      <GuideSection no={2} title="确定主题的四步法">
        <Article no={1} name="审题：抓关键词和限制条件">
          <Para text="主题不能离开题目另起炉灶。先圈关键词，看清写谁、写哪段时间、写几件事。" />
          <Para text="再看题目已经给了什么，还缺什么。缺的那一半，就是留给你的。" />
          <Bullets items={text.KEYWORD_HINTS} />
        </Article>
        <Article no={2} name="选材：从真实生活里找「有感触的小事」">
          <Para text="事情不怕小，怕的是你自己都没感觉。可以往这四处找：" />
          <Bullets items={text.SMALL_THINGS} />
        </Article>
        <Article no={3} name="提炼：问自己三个问题">
          <Bullets items={text.THREE_QUESTIONS} />
          <Para text="把三个答案连起来：「我原以为……，直到……，才明白……」，主题句就有了雏形。" />
        </Article>
        <Article no={4} name="聚焦：把宽泛主题缩小">
          <KeyValues
            rows={text.NARROWINGS.map(({ wide, narrow }) => ({ k: `「${wide}」`, v: `缩小为「${narrow}」` }))}
          />
        </Article>
      </GuideSection>
      <GuideSection no={3} title="立意怎么「立」得更好">
        <Para text="好的立意首先要**切题**、**真实**、**集中**，然后才求**深一点**、**新一点**。下面五种办法，一篇用一种就够。" />
        <Grid>
          <NamedTexts items={text.BETTER_IDEAS} numbered />
        </Grid>
      </GuideSection>
      <GuideSection no={4} title="一个实用流程卡">
        <Para text="拿到题目没头绪时，在草稿纸上照这六个字走一遍：" />
        <GuideSteps items={text.FLOW_STEPS} />
      </GuideSection>
      <GuideSection no={5} title="示例：《那一次，我懂得了______》">
        <Para text="半命题先别急着填「感恩」「坚强」。先找到事，再从事里找那个词。" />
        <KeyValues rows={text.WORKED_EXAMPLE} />
      </GuideSection>
      <GuideSection no={6} title="常见误区">
        <NamedTexts items={text.PITFALLS} numbered />
      </GuideSection>
      <GuideOneLine k="记这一句就够了">写一件真的小事，说一个只有经历过它才说得出的意思。</GuideOneLine>
      <Para text="写着写着发现自己真正想说的是另一句话，也很正常：回来改主题句，再看看材料还合不合。" />
    </GuideModal>
  )
}
