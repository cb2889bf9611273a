/*
 * Lays out a six-step method for reading an essay prompt, from circling key words to checking the
 * outline. Explanations and worked examples are written in place, while the longer lists come from
 * the content module. It keeps no state and only passes `onClose` on to the modal.
 */
import {
  Bullets,
  FillIn,
  Grid,
  GuideNote,
  GuideOneLine,
  GuideSection,
  GuideSteps,
  KeyValues,
  NamedTexts,
  Para,
  Quote,
} from './blocks.tsx'
import {
  IMAGES,
  OUTLINE_QUESTIONS,
  READING_QUESTIONS,
  RESTRICTIONS,
  TITLE_EYES,
  TITLE_WORDS,
} from './content/promptReading.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

/**
 * The dialog is marked `selectable`, and the tests expect its class on this guide and not on the
 * other ones offered by buttons. For the key words of a title, `eye` and `body` are joined into
 * one text with a bold label. The full stop between them is added here, so `eye` must come without
 * one. The sentence to fill in has three blanks with hints, which become boxes reading 事, 情感 / 道理
 * and 题眼.
 */
export function PromptReadingGuide({ onClose }: GuideProps) {
  return (
    <GuideModal
      title="初中记叙文 · 怎么审题"
      sub="审题就是弄清三件事：**必须写什么**、**不能写什么**、**力气花在哪里**。"
      selectable
      onClose={onClose}
    >
      <GuideSection no={1} title="读题三遍，圈出关键词">
        <Para text="第一遍读大意，第二遍一个词一个词地圈，第三遍连提示语和要求一起读。边读边问：" />
        <Bullets items={READING_QUESTIONS} />
        <Para text="以《那一次，我没有放弃》为例，八个字里有三条规定：" />
        <KeyValues rows={TITLE_WORDS} />
      </GuideSection>
      <GuideSection no={2} title="找「题眼」，定详略">
        <Para text="题眼是题目里分量最重的词，常常是动词、形容词，或一个不起眼的副词。试着把它去掉：题目的意思变了，就是它。" />
        <Grid>
          <NamedTexts items={TITLE_EYES.map(({ name, eye, body }) => ({ name, body: `**题眼：**${eye}。${body}` }))} />
        </Grid>
        <Para text="题眼指向哪里，哪里就详写；其余的交代清楚就够了。" />
      </GuideSection>
      <GuideSection no={3} title="看清限制条件">
        <Para text="限制是题目画的圈：圈里随你写，出了圈，写得再好也是偏题。" />
        <KeyValues rows={RESTRICTIONS} />
        <Para text="例如《又见桂花开》：「又」说明至少见过两回，只写今年这一回就漏了题意；两回之间变了什么，正是文章要写的。" />
      </GuideSection>
      <GuideSection no={4} title="挖掘深层含义">
        <Para text="有些题目说的是一样东西，指的却不止这样东西。先想它本来是什么，再想生活里什么像它。" />
        <Grid>
          <NamedTexts items={IMAGES} />
        </Grid>
        <GuideNote k="注意">深层含义要**从一件真事里长出来**。通篇只有比喻、没有事情，就不是记叙文了。</GuideNote>
      </GuideSection>
      <GuideSection no={5} title="确定中心，再选材料">
        <Para text="别急着套用写熟了的那件事。先把下面这句话填完整：" />
        <FillIn text="我要通过____（事），写出____（情感 / 道理），扣住题目里的____（题眼）。" />
        <Para text="比如写《藏在饭盒里的爱》：" />
        <Quote text="我要通过发现爸爸每天把鱼刺挑净才装进饭盒这件事，写出他不说出口的疼爱，扣住题目里的「藏」。" />
        <Para text="三个空填不顺，多半是材料和题目不合。这时换材料，比写到一半再改省事得多。" />
      </GuideSection>
      <GuideSection no={6} title="列提纲自检">
        <Para text="每段用一句话记下写什么，标上「详」或「略」，再对着题目问五句：" />
        <GuideSteps items={OUTLINE_QUESTIONS} />
      </GuideSection>
      <GuideOneLine k="审题口诀">
        读题三遍把词圈，找准题眼详略见；限制条条都看清，字面背后想一遍；先定中心后选材，提纲对题再开篇。
      </GuideOneLine>
      <Para text="考场上留三五分钟做完这六步，不算浪费：**方向对了，后面的每一句才算数。**" />
    </GuideModal>
  )
}
