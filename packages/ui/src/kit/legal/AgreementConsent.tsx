/*
 * Renders a consent checkbox whose label holds links to two legal texts, and shows the chosen text
 * in a modal. The caller owns the tick; the component itself only remembers which document is
 * open. A link sets that key, which mounts a dialog that loads the text and shows progress, an
 * error with a retry, or the text itself. Closing sets the key back to null and leaves the tick
 * alone.
 */
import { useState } from 'react'
import { PRIVACY_POLICY_VERSION, SUPPORT_EMAIL } from '#domain/limits.ts'
import { Button } from '../controls/Button.tsx'
import { LoadErrorState, LoadingState } from '../data/StateBoxes.tsx'
import { useAsyncData } from '../data/useAsyncData.ts'
import { Modal } from '../dialogs/Modal.tsx'
import { MarkdownBlocks } from '../text/markdown.ts'
import styles from './AgreementConsent.module.css'

/** The texts are large, so each is loaded when somebody opens it. */
const DOCUMENTS = {
  user_agreement: {
    name: '《用户协议》',
    version: '1.6',
    load: async () => (await import('./userAgreement.ts')).userAgreement,
  },
  privacy_policy: {
    name: '《隐私政策》',
    version: PRIVACY_POLICY_VERSION,
    load: async () => (await import('./privacyPolicy.ts')).privacyPolicy,
  },
}
/**
 * Derived from the table, so a document added there is accepted as a key without a second list to
 * maintain.
 */
type DocumentKey = keyof typeof DOCUMENTS

interface AgreementConsentProps {
  agreed: boolean
  onChange: (agreed: boolean) => void
}

/** The tick under which a parent accepts both documents, and the documents themselves. */
export function AgreementConsent({ agreed, onChange }: AgreementConsentProps) {
  const [open, setOpen] = useState<DocumentKey | null>(null)
  // These buttons sit inside the checkbox's label. As interactive content they take the click for
  // themselves, so opening a text does not tick the box, and their type keeps them from submitting
  // a surrounding form.
  const link = (key: DocumentKey) => (
    <button type="button" className={styles.link} onClick={() => setOpen(key)}>
      {DOCUMENTS[key].name}
    </button>
  )
  return (
    <>
      <div className={styles.row}>
        <input
          id="legal-consent"
          type="checkbox"
          checked={agreed}
          onChange={(event) => onChange(event.target.checked)}
        />
        <label htmlFor="legal-consent">
          我已阅读并同意{link('user_agreement')}与{link('privacy_policy')}
        </label>
      </div>
      {open && <DocumentDialog key={open} of={open} onClose={() => setOpen(null)} />}
    </>
  )
}

function DocumentDialog({ of, onClose }: { of: DocumentKey; onClose: () => void }) {
  const { name, version, load } = DOCUMENTS[of]
  const title = `${name} v${version}`
  // The loader comes from the module-level table and is the same function on every render. One
  // created inline would be a new dependency each time.
  const text = useAsyncData(load, [load])
  return (
    <Modal label={title} width={640} className={styles.document} onMask={onClose} onEscape={onClose}>
      <h2>{title}</h2>
      <div className={styles.reading}>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: a long text has to scroll by keyboard */}
        <div className={styles.text} tabIndex={0}>
          {text.initialLoading && <LoadingState />}
          {text.error && <LoadErrorState message={text.error} onRetry={text.reload} />}
          {text.data && <MarkdownBlocks text={text.data} />}
        </div>
        <div className={styles.complaints}>
          <b>投诉与举报方式</b>
          <span>应用内：「设置 → 帮助与反馈」在线提交入口</span>
          <span>
            客服邮箱：<a href={`mailto:${SUPPORT_EMAIL}`}>{SUPPORT_EMAIL}</a>
          </span>
          <span>
            涉未成年人事项优先办理，一般不超过 3
            个工作日；也可以向中央网信办违法和不良信息举报中心举报，或者向公安机关报案。
          </span>
        </div>
      </div>
      <footer className="modal-foot">
        <Button tone="primary" onClick={onClose}>
          关闭
        </Button>
      </footer>
    </Modal>
  )
}
