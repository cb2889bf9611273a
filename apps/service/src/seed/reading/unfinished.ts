import { type Passage, passagesOfKind } from './shape.ts'

// biome-ignore format: a sentence a line
const letter = passagesOfKind('语文', '文言文')({ id: 'jiezi-shu', title: '诫子书（节选）', author: '诸葛亮', gradeRange: [7, 8], sourceRef: '《诸葛亮集》' }, [
  ['夫君子之行，静以修身，俭以养德。', '君子靠什么修身、养德？ → 靠“静”来修身，靠“俭”来养德。“以”是“用来”的意思。', '君子的品行，是用宁静来修养身心，用节俭来培养品德。', '行：品行=品行|操守|行为', '静：宁静专一=宁静|安静|专一'],
  ['非淡泊无以明志，非宁静无以致远。', '“无以”是什么意思？ → 是“没有办法用来……”。两个“非……无以……”都是双重否定，语气更坚决。', '不看淡名利就无法明确志向，不宁静专一就无法达到远大的目标。', '无以：没有办法=无法|不能|没有办法', '致：达到=达到|实现'],
  ['夫学须静也，才须学也，非学无以广才，非志无以成学。', '', ''],
  ['淫慢则不能励精，险躁则不能治性。', '', ''],
])

/** Its last sentences have no question yet, so it can't be published. */
export const UNFINISHED_PASSAGE: Passage = {
  ...letter,
  status: 'pending_review',
  questions: letter.questions.filter(({ question }) => question),
}
