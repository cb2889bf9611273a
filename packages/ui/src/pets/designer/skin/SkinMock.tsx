import { carriesWhite } from '#kit/skins/contrast.ts'
import styles from './skin.module.css'
import type { SkinValues } from './skinRules.ts'

/** The frame in small, wearing the form's values. */
export function SkinMock({ values }: { values: SkinValues }) {
  const borderColor = values.cardBorderColor || 'transparent'
  const borderRadius = values.btnRadius || 8
  return (
    <div className={styles.mock} style={{ background: values.bg }} role="img" aria-label="皮肤预览">
      <div className={styles.bar} title="侧栏" style={{ background: values.sidebarBg, borderColor }} />
      <div
        className={styles.card}
        style={{
          background: values.card,
          borderWidth: values.cardBorderWidth || 0,
          borderStyle: values.cardBorderStyle || 'solid',
          borderColor,
          borderRadius: values.cardRadius || 12,
          boxShadow: values.cardShadow || 'none',
        }}
      >
        <p>卡片内容示例</p>
        <div className="row">
          <span
            className={styles.sample}
            style={{
              background: carriesWhite(values.primary) ? values.primary : values.primaryHover,
              color: 'var(--on-primary)',
              borderRadius,
              boxShadow: values.btnPrimaryShadow || 'none',
            }}
          >
            主按钮(白字)
          </span>
          <span
            className={styles.sample}
            style={{ background: values.primarySoft, color: values.primary, borderRadius }}
          >
            浅底标签
          </span>
        </div>
      </div>
    </div>
  )
}
