/*
 * Offers two documents on the first paragraph of a story in one dialog: how to write it, and which
 * traps to avoid. A table maps each document's key to its titles, its closing standard and the
 * component that draws its body. The modal looks up the entry for `doc` and puts the body between
 * the shared frame and the closing line. The bodies take no props and read their content from the
 * imported lists.
 */
import { Article, Bullets, GuideNote, GuideOneLine, GuideSection, GuideSteps, Lead, Para, Quote } from './blocks.tsx'
import { EXERCISE, FIVE_QUESTIONS, RULES, TECHNIQUES, TRAPS } from './content/firstParagraph.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

/**
 * The techniques are numbered by picking a character from a string of five, so the third gets 三. A
 * sixth technique would get `undefined`, and its card would then have no badge. For a rule, the
 * self-check note appears only if `check` has text.
 */
function How() {
  return (
    <>
      <GuideSection no={1} title="五种实用的开头技巧">
        {TECHNIQUES.map(({ name, does, sample, label, note }, at) => (
          <Article key={name} no={'一二三四五'[at]} name={name}>
            <Para text={does} />
            <Quote text={sample} />
            <GuideNote k={label}>{note}</GuideNote>
          </Article>
        ))}
      </GuideSection>
      <GuideSection no={2} title="四条硬性要求">
        {RULES.map(({ title, body, check }, at) => (
          <Article key={title} no={at + 1} name={title}>
            <Para text={body} />
            {check && <GuideNote k="自检">{check}</GuideNote>}
          </Article>
        ))}
      </GuideSection>
      <GuideSection no={3} title="一个可操作的练习方法">
        <Para text="拿你写过的记叙文开头，做三件事：" />
        <GuideSteps items={EXERCISE} />
      </GuideSection>
    </>
  )
}

/**
 * Several signs become a bullet list, while a single one stands as plain text without a bullet.
 * The closing section has a tick in place of a number because it is a check on the whole, not
 * another trap.
 */
function Traps() {
  return (
    <>
      <Lead text="写坏的开头不外两种：一种**没有叙事功能**，删掉也不可惜；一种**有功能但拖累全文**，说得太多、太早或太满。" />
      {TRAPS.map(({ title, signs, why, fix }, at) => (
        <Article key={title} no={at + 1} name={title}>
          <dl className="wa-guide-kv">
            <div>
              <dt>典型表现</dt>
              <dd>{signs.length > 1 ? <Bullets items={signs} /> : signs[0]}</dd>
            </div>
            <div>
              <dt>问题分析</dt>
              <dd>{why}</dd>
            </div>
            <div className="wa-guide-fix">
              <dt>修改方向</dt>
              <dd>{fix}</dd>
            </div>
          </dl>
        </Article>
      ))}
      <GuideSection no="✓" title="写完第一段，快速回答五个问题">
        <GuideSteps items={FIVE_QUESTIONS} />
      </GuideSection>
    </>
  )
}

export const OPENING_GUIDE_DOCS = {
  how: {
    title: '记叙文开头 · 第一段怎么写',
    sub: '核心任务只有两个：**定调**（奠定全文情感基调）、**抓人**（让读者有往下读的欲望）。',
    Body: How,
    standard: '读完第一段，读者知道这是个什么味道的故事，并且想问一句「后来呢」。',
  },
  traps: {
    title: '记叙文开头 · 常见的十二个坑',
    sub: '按「典型表现 → 问题分析 → 修改方向」逐条自查，**哪一条对上了，就只看那一条**。',
    Body: Traps,
    standard: '好的第一段只属于这一篇：删了它文章会缺一块，读了它就想看第二段。',
  },
}

/**
 * Derived from the table, so an entry added there becomes a valid `doc` without a second list to
 * maintain.
 */
export type OpeningGuideDoc = keyof typeof OPENING_GUIDE_DOCS

export function OpeningGuideModal({ doc, onClose }: GuideProps & { doc: OpeningGuideDoc }) {
  // `Body` keeps its capital because JSX takes a lower-case tag for an HTML element, not for a
  // component held in a variable.
  const { title, sub, Body, standard } = OPENING_GUIDE_DOCS[doc]
  return (
    <GuideModal title={title} sub={sub} footNote="这只是参考 —— 不改你的稿子，也不打分。" onClose={onClose}>
      <Body />
      <GuideOneLine k="一句话标准">{standard}</GuideOneLine>
    </GuideModal>
  )
}
