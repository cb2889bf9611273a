import { classes } from '../controls/classes.ts'

interface AiGeneratedBadgeProps {
  variant?: 'badge' | 'note'
  className?: string
  title?: string
}

/** Stands beside every analysis, explanation or grade that a model has written. */
export function AiGeneratedBadge({
  variant = 'badge',
  className,
  title = '本内容由人工智能生成，仅供参考，请结合教材与教师指导使用',
}: AiGeneratedBadgeProps) {
  const look = variant === 'note' ? 'vl-ai-label is-note' : 'badge vl-ai-label'
  return (
    <span className={classes(look, className)} data-vl-ai-badge="1" title={title}>
      该内容由AI生成
    </span>
  )
}
