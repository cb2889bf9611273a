/**
 * Chinese labels shown for the stored kind codes of materials and details.
 */
export const MATERIAL_KIND_LABELS = {
  event: '一件事',
  person: '一个人',
  scene: '一个场景',
  detail: '一个细节',
  feeling: '一种感受',
}

export const DETAIL_KIND_LABELS = { action: '动作', speech: '语言', environment: '环境', object: '物件', sense: '感官' }
