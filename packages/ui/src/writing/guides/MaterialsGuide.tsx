/*
 * Shows writing materials in a tabbed dialog, with one tab for each category and a last one on
 * combining them. The selected key is the only state: the modal reports a click through `onTab`,
 * and the key is then looked up among the categories. A hit shows that category's list, a miss the
 * combination table.
 */
import { useState } from 'react'
import { GuideNote, GuideOneLine, GuideSteps, GuideTable, Lead } from './blocks.tsx'
import { MATERIAL_CATEGORIES, MATERIAL_COMBO_ROWS } from './content/materials.ts'
import { GuideModal, type GuideProps } from './GuideModal.tsx'

/**
 * The added key `combo` must differ from the category keys, because it is the failed lookup that
 * selects the combination panel.
 */
const TABS = [...MATERIAL_CATEGORIES, { key: 'combo', label: '组合使用' }]

export function MaterialsGuide({ onClose }: GuideProps) {
  // Starts on the first category, so the list of categories must not be empty.
  const [tab, setTab] = useState<string>(MATERIAL_CATEGORIES[0].key)
  const category = MATERIAL_CATEGORIES.find(({ key }) => key === tab)
  return (
    <GuideModal
      title="初中作文素材 · 五个「一个」"
      ariaLabel="初中作文素材枚举 · 五个「一个」"
      sub="**一件事、一个人、一个场景、一个细节、一种感受**。这些例子不是拿来抄的，是帮你想起自己的那一件。"
      tabs={TABS}
      activeTab={tab}
      onTab={setTab}
      onClose={onClose}
    >
      {category ? (
        <>
          <Lead text={category.fit} />
          <GuideSteps items={category.items} />
          <GuideNote k="写法提醒">{category.tip}</GuideNote>
        </>
      ) : (
        <>
          <Lead text="五类素材不是五篇文章，而是**同一个故事的五个侧面**。想起其中任何一个，都可以顺着它找出另外四个。" />
          <GuideTable
            head={['类型', '作用', '示例组合']}
            rows={MATERIAL_COMBO_ROWS.map(({ kind, use, eg }) => [kind, use, eg])}
          />
          <GuideOneLine k="一句话总结">在一个场景里，写一个人的一件事，用一个细节，带出一种感受。</GuideOneLine>
        </>
      )}
    </GuideModal>
  )
}
