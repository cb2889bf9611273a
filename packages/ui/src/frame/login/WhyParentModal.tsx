/*
 * Explains in a modal why a parent has to create the account in person. The text is fixed and the
 * modal keeps no state. Mask, Escape, cross and confirm button all call the same `onClose`, so the
 * parent can't tell a confirmation from a dismissal.
 */
import { CalendarDays, Eye, ShieldMinus, UserPlus, X } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { LoginIcon, QuestionMark } from './icons.tsx'
import styles from './WhyParentModal.module.css'

/**
 * Drawn in this order, with the titles as React keys, so no two may be the same. The last
 * description speaks of the three controls above it: it has to stay last, and adding or removing a
 * reason means changing its wording too.
 */
export const WHY_PARENT_REASONS = [
  {
    icon: CalendarDays,
    title: '设定学习计划与时长',
    description:
      '每周可学时长、科目与每日目标由家长设定,工作日与节假日可分开。交给孩子自建,第一件事就是把时长调到最低、科目只留最轻松的。',
  },
  {
    icon: Eye,
    title: '监督真实学习状态',
    description:
      '答题时长、失焦次数、在线状态只汇总到家长端;做题过快、长时间离开会自动提醒家长。孩子自己「监督自己」,等于没有监督。',
  },
  {
    icon: ShieldMinus,
    title: '管住积分与花销',
    description: '积分充值、每天最多学多久、每天最多花多少积分,都由家长掌握。交给孩子自主控制,这些上限多半一直关着。',
  },
  {
    icon: UserPlus,
    title: '为孩子创建并绑定学习账号',
    description:
      '孩子账号只能由家长创建、由家长绑定。所以家长账号一旦由孩子自己注册,上面三条管控就全部落到他自己手里——这才是「必须本人创建」的真正原因。',
  },
]

/**
 * The caller owns `open` and must set it to false in `onClose`, or the modal stays. While closed
 * nothing is mounted, so each opening starts with a fresh Modal.
 */
export function WhyParentModal({ open, onClose }: { open: boolean; onClose: () => void }) {
  if (!open) return null
  return (
    <Modal label="为什么一定要家长本人创建" width={520} onMask={onClose} onEscape={onClose}>
      <header className={styles.head}>
        <span className={styles.question}>
          <QuestionMark size={40} />
        </span>
        <div>
          <h2>为什么一定要家长本人创建？</h2>
          <p className="small">家长账号是「管理端」,孩子账号只是「学习端」——两件事不该由同一个人决定。</p>
        </div>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
          <LoginIcon of={X} />
        </button>
      </header>
      <div className={styles.body}>
        <ul className={styles.reasons}>
          {WHY_PARENT_REASONS.map(({ icon, title, description }) => (
            <li key={title}>
              <span className={styles.reasonIcon}>
                <LoginIcon of={icon} />
              </span>
              <div>
                <h3>{title}</h3>
                <p>{description}</p>
              </div>
            </li>
          ))}
        </ul>
        <div className={styles.warning}>
          <h3>把管理权交给孩子,剩下的就是「偷懒的空间」</h3>
          <p>
            学习时长可以调到最低、科目只挑最容易的、积分花多少没有上限——而这些决定本该由家长来做,且家长端不会收到任何提醒。家长账号本质上是一把「管理钥匙」,不是随便挑一个登录方式。
          </p>
        </div>
      </div>
      <footer className={styles.foot}>
        <span className="small">一个家长账号可以绑定多个孩子</span>
        <Button tone="primary" onClick={onClose}>
          我明白了
        </Button>
      </footer>
    </Modal>
  )
}
