/*
 * Builds three reference dialogs for narrative writing: the order of events, the course of
 * feelings, and the choice of details about a person. The first two share one five-section layout,
 * which takes its body from a content object and its section titles and table heads from a thin
 * wrapper. The third has sections of its own and shares only the node cards with them. Data flows
 * one way, from the content modules through these components into the blocks. There is no state
 * here, and closing is left to the caller's `onClose`.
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
  Lead,
  Para,
  Quote,
} from './blocks.tsx'
import {
  DETAIL_KINDS,
  DETAIL_NODES,
  DETAIL_QUESTIONS,
  DETAIL_STAGES,
  PEOPLE_DETAILS,
} from './content/characterDetails.ts'
import { EMOTION_LINE } from './content/emotionLine.ts'
import { NARRATIVE_LINE } from './content/narrativeLine.ts'
import type { LineGuideText, NodeCard } from './content/shapes.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

/**
 * Numbers come from the position in the array, so reordering the content renumbers the cards. The
 * name doubles as the React key and must be unique within one list.
 */
function NodeCards({ nodes }: { nodes: readonly NodeCard[] }) {
  return (
    <Grid>
      {nodes.map(({ name, items, mood, tip }, at) => (
        <Article key={name} no={at + 1} name={name}>
          <Bullets items={items} />
          <GuideNote k="情绪">{mood}</GuideNote>
          <GuideNote k="写法提醒">{tip}</GuideNote>
        </Article>
      ))}
    </Grid>
  )
}

interface LineGuideProps extends GuideProps {
  title: string
  ariaLabel: string
  text: LineGuideText
  /**
   * The headings spell out counts, such as six nodes for one guide and seven for the other.
   * Nothing derives them from the arrays, so a node, curve or question added to the content needs
   * its heading changed by hand.
   */
  headings: Record<'nodes' | 'curves' | 'contrast' | 'questions', string>
  /**
   * Needs as many entries as a row of `text.contrast` has cells, because the table looks up each
   * cell's label in the head by position.
   */
  contrastHead: string[]
}

/**
 * What is left in `frame` after the destructuring, namely the title, the `ariaLabel` and
 * `onClose`, goes straight to the modal, while `sub` comes from the content. Only the section
 * titles that differ between the two guides are parameters. The first section's title is fixed
 * here and so reads the same in both.
 */
function LineGuide({ text, headings, contrastHead, ...frame }: LineGuideProps) {
  return (
    <GuideModal sub={text.sub} {...frame}>
      <Lead text={text.lead} />
      <GuideSection no={1} title="按情绪阶段分类的常见节点">
        <GuideTable head={['情绪阶段', '常见节点', '主要作用', '常见写法']} rows={text.stages} />
      </GuideSection>
      <GuideSection no={2} title={headings.nodes}>
        <NodeCards nodes={text.nodes} />
      </GuideSection>
      <GuideSection no={3} title={headings.curves}>
        {text.curves.map(({ name, flow, fits }) => (
          <Article key={name} name={name}>
            <Quote text={flow} />
            <GuideNote k="适合题目">{fits}</GuideNote>
          </Article>
        ))}
      </GuideSection>
      <GuideSection no={4} title={headings.contrast}>
        <GuideTable head={contrastHead} rows={text.contrast} />
        <GuideNote k="一句话区分">{text.distinction}</GuideNote>
      </GuideSection>
      <GuideSection no={5} title={headings.questions}>
        <GuideSteps items={text.questions} />
      </GuideSection>
      <GuideOneLine k="一句话总结">{text.summary}</GuideOneLine>
    </GuideModal>
  )
}

export const NarrativeLineGuide = ({ onClose }: GuideProps) => (
  <LineGuide
    title="初中记叙文 · 叙事线怎么排"
    ariaLabel="初中记叙文叙事线常见节点"
    text={NARRATIVE_LINE}
    headings={{
      nodes: '叙事线里的六个具体节点',
      curves: '四个常见的情绪曲线模板',
      contrast: '转折与高潮的区别',
      questions: '动笔前，问自己七句',
    }}
    contrastHead={['项目', '转折', '高潮']}
    onClose={onClose}
  />
)

export const EmotionLineGuide = ({ onClose }: GuideProps) => (
  <LineGuide
    title="初中记叙文 · 情感线怎么走"
    ariaLabel="初中记叙文情感线常见节点"
    text={EMOTION_LINE}
    headings={{
      nodes: '情感线里的七个具体节点',
      curves: '四个常见的情感曲线模板',
      contrast: '情感线与叙事线的关系',
      questions: '动笔前，问自己八句',
    }}
    contrastHead={['项目', '叙事线', '情感线']}
    onClose={onClose}
  />
)

/**
 * Does not go through `LineGuide`, since it has neither curves nor a contrast table. Its two
 * five-column tables ask for `wide`. Cell texts and the sample in `Quote` are shown literally, so
 * double asterisks for bold work in the lead, the notes and the steps but not there.
 */
export function CharacterDetailsGuide({ onClose }: GuideProps) {
  return (
    <GuideModal
      title="初中记叙文 · 人物细节怎么选"
      ariaLabel="初中记叙文人物细节常见节点"
      sub="细节不在多，在于**只属于这个人**，并且**放在要紧的地方**。"
      onClose={onClose}
    >
      <Lead text="人物跟着事情走过八个阶段：**出场 → 日常 → 反常 → 冲突 → 转折 → 高潮 → 和解 → 回味**。挑两三个阶段，各放一个细节，人就活了。" />
      <GuideSection no={1} title="按描写类型分类（八类）">
        <GuideTable wide head={['类型', '常见细节', '作用', '示例', '写法提醒']} rows={DETAIL_KINDS} />
      </GuideSection>
      <GuideSection no={2} title="按叙事与情绪阶段分类">
        <GuideTable head={['情绪阶段', '常见人物细节节点', '主要作用', '常见写法']} rows={DETAIL_STAGES} />
      </GuideSection>
      <GuideSection no={3} title="八个阶段各写什么（每阶段五例）">
        <NodeCards nodes={DETAIL_NODES} />
      </GuideSection>
      <GuideSection no={4} title="六类人物的细节组合">
        <GuideTable
          wide
          head={['人物类型', '日常细节', '反常/转折细节', '高潮细节', '升华细节']}
          rows={PEOPLE_DETAILS}
        />
      </GuideSection>
      <GuideSection no={5} title="人物细节写作公式">
        <Para text="**一处特征 ＋ 一串动作 ＋ 一句话 ＋ 我的反应**。拿「奶奶给我缝扣子，我很感动」来试一试：" />
        <Quote text="奶奶把缠着白线的老花镜往上推了推，捻细线头，对着灯穿了三次才穿过去。“这针眼，越做越小了。”她笑着说。我本想催她快点，话到嘴边，伸手把台灯往她那边挪了挪。" />
      </GuideSection>
      <GuideSection no={6} title="动笔前，问自己八句">
        <GuideSteps items={DETAIL_QUESTIONS} />
      </GuideSection>
      <GuideOneLine k="一句话总结">别告诉读者他是怎样的人，让读者看见他怎样做一件小事。</GuideOneLine>
    </GuideModal>
  )
}
