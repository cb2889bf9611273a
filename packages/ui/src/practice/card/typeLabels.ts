export const TYPE_LABELS: Record<string, string> = { choice: '选择题', fill: '填空题', match: '连线题' }
