/*
 * Draws the WeChat sign-in dialog with one of four bodies, picked on each render from the state of
 * the scan: consent, the code, a hint in the phone shell, or the binding of a phone number. It
 * keeps no state itself; the bodies read and change everything through the object from
 * useWechatLogin, which is handed to them whole. The usual path runs from consent to the code, and
 * on to the binding when a poll asks for a phone.
 */
import { Mail, X } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { AgreementConsent } from '#kit/legal/AgreementConsent.tsx'
import { IS_PHONE_SHELL } from '#service/identity.ts'
import { ErrorLine } from '../ErrorLine.tsx'
import { LargeEnvelope, LoginIcon } from '../icons.tsx'
import { LoginField } from '../LoginField.tsx'
import { CODE_FIELD, SendCodeButton } from '../useSmsCode.tsx'
import type { WechatLogin } from './useWechatLogin.ts'
import styles from './WechatDialog.module.css'
import { IS_WECHAT_BROWSER, validityText } from './wechatScan.ts'

const TITLE = '微信扫码登录'

export function WechatDialog({ wechat }: { wechat: WechatLogin }) {
  const { scan, close } = wechat
  const { qr, needsPhone } = scan
  // The embedded page is 500 wide and needs the 550 modal; the 220 image and the other faces fit
  // into 380.
  const framed = qr && !qr.qrImage && !needsPhone && !IS_PHONE_SHELL
  // The order matters. A missing code comes first because HintFace and QrFace read qr without a
  // check, and needsPhone comes before the shell test so that a phone can be bound inside the
  // phone shell too.
  const Face = !qr ? ConsentFace : needsPhone ? BindingFace : IS_PHONE_SHELL ? HintFace : QrFace
  // Escape gets no handler during the binding, while the mask and the close button keep theirs:
  // closing wipes the typed phone and code.
  return (
    <Modal label={TITLE} width={framed ? 550 : 380} onMask={close} onEscape={needsPhone ? undefined : close}>
      <header className="modal-head">
        <h2>{needsPhone ? '绑定手机号' : TITLE}</h2>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={close}>
          <LoginIcon of={X} />
        </button>
      </header>
      <div className="modal-body">
        <Face wechat={wechat} />
      </div>
    </Modal>
  )
}

interface FaceProps {
  wechat: WechatLogin
}

/**
 * A failed request for a code leaves qr null, so its error appears here, next to the button that
 * tries again.
 */
function ConsentFace({ wechat: { scan, consent, setConsent, openQr } }: FaceProps) {
  return (
    <>
      <p>
        微信只用于确认身份，还需绑定<strong>手机号</strong>作为登录账号（用于登录与找回密码）；
        微信昵称仅作显示名。登录后可在「孩子管理」里为孩子创建学习账号。
      </p>
      <AgreementConsent agreed={consent} onChange={setConsent} />
      {scan.error && <ErrorLine>{scan.error}</ErrorLine>}
      <Button tone="primary" busy={scan.generating} disabled={scan.generating || !consent} onClick={openQr}>
        {scan.generating ? '生成中...' : '同意并生成二维码'}
      </Button>
    </>
  )
}

/**
 * Phone and code live in the scan rather than in the form, so close wipes them both, while a
 * refreshed code keeps the phone.
 */
function BindingFace({ wechat: { scan, change, smsCode, requestCode, bind, close } }: FaceProps) {
  return (
    <form
      className={styles.face}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page, losing the
        // scan.
        event.preventDefault()
        void bind()
      }}
    >
      <p>
        {scan.nickname ? `已识别微信「${scan.nickname}」，` : '微信授权已完成，'}
        请绑定手机号完成登录。该手机号将作为你的登录账号。
      </p>
      <LoginField label="手机号" icon={<LoginIcon of={Mail} />}>
        <Input
          type="tel"
          inputMode="numeric"
          maxLength={11}
          autoComplete="tel"
          placeholder="请输入手机号"
          value={scan.phone}
          onChange={(event) => change({ phone: event.target.value })}
        />
      </LoginField>
      <LoginField
        label="短信验证码"
        icon={<LargeEnvelope />}
        trailing={<SendCodeButton code={smsCode} className="btn btn-quiet btn-sm" onClick={requestCode} />}
      >
        <Input {...CODE_FIELD} value={scan.code} onChange={(event) => change({ code: event.target.value })} />
      </LoginField>
      {scan.codeNotice && <p className="small">{scan.codeNotice}</p>}
      {scan.error && <ErrorLine>{scan.error}</ErrorLine>}
      <Button tone="primary" type="submit" busy={scan.binding}>
        {scan.binding ? '绑定中...' : '绑定并登录'}
      </Button>
      <Button tone="quiet" small onClick={close}>
        取消
      </Button>
    </form>
  )
}

function HintFace({ wechat }: FaceProps) {
  // Present whenever this face is chosen, since WechatDialog shows ConsentFace while qr is null.
  const { authUrl } = wechat.scan.qr!
  return (
    <>
      <p>
        {IS_WECHAT_BROWSER
          ? '已检测到你在微信中打开，可直接用当前微信登录。'
          : '微信扫码登录需要在电脑上打开 Vellora 完成；手机上请使用手机号密码登录。'}
      </p>
      {IS_WECHAT_BROWSER && authUrl && (
        <Button tone="primary" onClick={() => location.assign(authUrl)}>
          微信一键登录
        </Button>
      )}
      <ScanActions wechat={wechat} />
    </>
  )
}

/**
 * An image is preferred over the embedded page. The frame is keyed by its address, so a code with
 * a new address mounts a fresh frame instead of navigating the old one.
 */
function QrFace({ wechat }: FaceProps) {
  const { qr, loaded } = wechat.scan
  const { qrImage, qrUrl, authUrl, expiresIn } = qr!
  return (
    <>
      {qrImage ? (
        <img className={styles.code} src={qrImage} width={220} height={220} alt="微信登录二维码" />
      ) : (
        <iframe
          key={qrUrl}
          className={styles.frame}
          src={qrUrl}
          title="微信登录二维码"
          width={500}
          height={470}
          scrolling="no"
          allow="local-network-access"
        />
      )}
      <p className={styles.tip}>
        请用微信「扫一扫」
        <br />
        扫码并在手机上确认后，这里会自动登录
      </p>
      <p className={`small ${styles.tip}`}>{validityText(expiresIn, loaded)}</p>
      {authUrl && (
        <a className="btn btn-soft" href={authUrl} target="_blank" rel="noreferrer">
          二维码显示不出来？在浏览器中打开
        </a>
      )}
      <ScanActions wechat={wechat} />
    </>
  )
}

/**
 * Once a scan has failed or expired the polling has ended, and refreshing is the way on: openQr
 * puts a new qr in place, which clears the error and starts the polling again.
 */
function ScanActions({ wechat: { scan, openQr, close } }: FaceProps) {
  return (
    <>
      {scan.error && <ErrorLine>{scan.error}</ErrorLine>}
      <div className={styles.actions}>
        <Button tone="quiet" small disabled={scan.generating} onClick={openQr}>
          {scan.generating ? '刷新中...' : '刷新二维码'}
        </Button>
        <Button tone="quiet" small onClick={close}>
          关闭
        </Button>
      </div>
    </>
  )
}
