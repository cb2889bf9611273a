/*
 * Builds the pattern guides for openings and for endings from one six-section layout. Each
 * exported wrapper supplies the Chinese word for its part, a content object and the title of the
 * formulas section. The word is inserted into titles and table heads, and the rest of the text
 * comes from the content object.
 */
import { Formulas, GuideOneLine, GuideSection, GuideSteps, GuideTable, GuideTemplateCard, Lead } from './blocks.tsx'
import { ENDING_PATTERNS } from './content/endingPatterns.ts'
import { OPENING_PATTERNS } from './content/openingPatterns.ts'
import type { PatternsGuideText } from './content/shapes.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

interface PatternsGuideProps extends GuideProps {
  /**
   * Inserted as it stands into the titles, so 结尾 gives 初中记叙文 · 结尾常见套路与模板. The type keeps the
   * wording to the two parts.
   */
  part: '开头' | '结尾'
  text: PatternsGuideText
  /**
   * Passed in because the number it names differs: five formulas for openings, six for endings.
   */
  formulasTitle: string
}

/**
 * The titles for the twelve kinds and the eight questions are fixed for both parts, so both
 * content objects have to keep to those counts. The template cards sit in a hand-written `div`
 * because `Grid` accepts no further class.
 */
function PatternsGuide({ part, text, formulasTitle, onClose }: PatternsGuideProps) {
  return (
    <GuideModal
      title={`初中记叙文 · ${part}常见套路与模板`}
      ariaLabel={`初中记叙文${part}常见套路与模板`}
      sub={text.sub}
      onClose={onClose}
    >
      <Lead text={text.lead} />
      <GuideSection no={1} title={`一眼扫完：12 类${part}各干什么`}>
        <GuideTable head={[`${part}类型`, '主要作用', '适用题目', '示例']} rows={text.kinds} />
      </GuideSection>
      <GuideSection no={2} title={`按情绪阶段挑${part}节点`}>
        <GuideTable head={['情绪阶段', `常见${part}节点`, '主要作用', '常见写法']} rows={text.stages} />
      </GuideSection>
      <GuideSection no={3} title="按类照写：模板 ＋ 示例">
        <div className="wa-guide-grid wa-guide-templates">
          {text.templates.map((card, at) => (
            <GuideTemplateCard key={card.name} no={at + 1} {...card} />
          ))}
        </div>
      </GuideSection>
      <GuideSection no={4} title={formulasTitle}>
        <Formulas items={text.formulas} />
      </GuideSection>
      <GuideSection no={5} title={`按题目类型选${part}`}>
        <GuideTable head={['题目类型', `推荐${part}`, '模板示例']} rows={text.topics} />
      </GuideSection>
      <GuideSection no={6} title="动笔前，问自己八句">
        <GuideSteps items={text.questions} />
      </GuideSection>
      <GuideOneLine k="一句话总结">{text.summary}</GuideOneLine>
    </GuideModal>
  )
}

export const OpeningPatternsGuide = ({ onClose }: GuideProps) => (
  <PatternsGuide part="开头" text={OPENING_PATTERNS} formulasTitle="五条万能开头公式" onClose={onClose} />
)

export const EndingPatternsGuide = ({ onClose }: GuideProps) => (
  <PatternsGuide part="结尾" text={ENDING_PATTERNS} formulasTitle="六条万能结尾公式" onClose={onClose} />
)
