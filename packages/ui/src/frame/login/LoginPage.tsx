/*
 * Shows one card with either the sign-in or the registration form, and leads to the home page of
 * whoever gets in. `submit` makes the request and leaves the path in the `destination` ref, and
 * `enter`, run by the button's onDone, navigates there. Failures of both forms and of registration
 * codes pass through `showFailure`, which chooses between the version notice and the error line.
 * Changing the role or the form cancels the running attempt, so that its late failure isn't shown
 * under the wrong form.
 */
import { ChevronRight } from 'lucide'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { PRODUCT_NAME, PRODUCT_NAME_ZH } from '#domain/limits.ts'
import { classes } from '#kit/controls/classes.ts'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { useLatest } from '#kit/data/latest.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { playSound } from '#kit/sound/playSound.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import { classifyVersionGate, type VersionGateEvent } from '#service/apiError.ts'
import { preloadPortraitChunk } from '#service/prefetchKeys.ts'
import { writeRememberedLogin } from '#service/rememberedLogin.ts'
import { useAuth } from '#service/session.tsx'
import { homePathForRoles } from '../routes/home.ts'
import { ErrorLine } from './ErrorLine.tsx'
import { failureText, writeFailureText } from './failureText.ts'
import { LargeEnvelope, LoginIcon, QuestionMark, ShieldCheck, WechatMark } from './icons.tsx'
import styles from './LoginPage.module.css'
import { EMPTY_REGISTRATION, RegisterFields } from './RegisterFields.tsx'
import { ResetPasswordDialog } from './ResetPasswordDialog.tsx'
import { SignInFields } from './SignInFields.tsx'
import { codeNotice } from './smsCode.ts'
import { usePasswordReset } from './usePasswordReset.ts'
import { useSignIn } from './useSignIn.ts'
import { useSmsCode } from './useSmsCode.tsx'
import { useWarmUp } from './useWarmUp.ts'
import { VersionBlockNotice } from './VersionBlockNotice.tsx'
import { WhyParentModal } from './WhyParentModal.tsx'
import { useWechatLogin } from './wechat/useWechatLogin.ts'
import { WechatDialog } from './wechat/WechatDialog.tsx'

const ROLE_TABS = [
  { value: 'parent', label: '家长' },
  { value: 'student', label: '学生' },
] as const

/**
 * Tooltips by the state of the WeChat offer. The button is enabled only for `offered`.
 */
const WECHAT_TITLES = {
  offered: '用微信扫码登录',
  unreachable: '无法连接服务（后端未启动或端口被占用），暂不可用',
  none: '暂未开放',
}

/** The first screen: signs parents and pupils in, registers parents, replaces forgotten passwords. */
export function LoginPage() {
  const { login, registerParent } = useAuth()
  const navigate = useNavigate()
  const [mode, setMode] = useState<'login' | 'register'>('login')
  const [error, setError] = useState('')
  // Kept apart from `error`, and shown instead of it when both are set.
  const [versionBlock, setVersionBlock] = useState<VersionGateEvent | null>(null)
  const [registration, setRegistration] = useState(EMPTY_REGISTRATION)
  const [sentText, setSentText] = useState('')
  const [whyOpen, setWhyOpen] = useState(false)
  // Each call begins a new attempt and returns a check whether it is still the latest one.
  const attempt = useLatest()
  // A ref, since nothing rendered depends on it and `enter` must see the value without waiting for
  // another render.
  const destination = useRef<string | null>(null)
  const form = useRef<HTMLFormElement>(null)
  const submitRow = useRef<HTMLDivElement>(null)
  const registers = mode === 'register'

  useWarmUp()
  const signIn = useSignIn()
  // Runs when the sign-in fields become ready, and again when the form is exchanged, as the new
  // one has other fields.
  useEffect(() => {
    if (signIn.ready && form.current) focusNextField(form.current)
  }, [signIn.ready, registers])
  const wechat = useWechatLogin(setVersionBlock)
  // Registration and password reset are given the same action for sending their codes.
  const smsSends = useAction()
  // The callbacks use `clearFailure` and `showFailure`, which are declared further down. That
  // works only because they are called after the render has passed those lines.
  const registerCode = useSmsCode('register', smsSends, {
    onSent: (answer) => {
      clearFailure()
      setSentText(codeNotice(answer))
    },
    onFailed: (failure) => void showFailure(failure),
  })
  const reset = usePasswordReset(smsSends, {
    onVersionBlock: setVersionBlock,
    onChanged: (phone, password) => {
      const { account, remember } = signIn.fields
      // Touches the sign-in form only if it holds the account that was reset: `Mama ` with a space
      // matches `mama`. The old password is wrong now, so it is replaced if the account is
      // remembered and emptied otherwise.
      if (account.trim().toLowerCase() === phone.toLowerCase()) signIn.change({ password: remember ? password : '' })
    },
  })

  const clearFailure = () => {
    setError('')
    setVersionBlock(null)
  }
  /** Another form is shown: what an attempt with the one before still brings doesn't belong to it. */
  const startAfresh = () => {
    attempt.cancel()
    clearFailure()
  }
  /** True when the client's version was refused, which has a notice of its own. */
  const showFailure = (failure: unknown): boolean => {
    // Null for an ordinary failure, which then becomes a text worded for the form in use.
    const block = classifyVersionGate(failure)
    if (block) setVersionBlock(block)
    else setError((registers ? writeFailureText : failureText)(failure))
    return block !== null
  }

  const submit = async () => {
    const isLatest = attempt()
    // Starts loading early without delaying the sign-in. A failed preload is swallowed, as it must
    // not count as a failed sign-in.
    preloadPortraitChunk().catch(() => {})
    clearFailure()
    // Checked before any request, so nothing is sent without consent.
    if (registers && !registration.agreement) {
      setError('请先阅读并同意《用户协议》与《隐私政策》')
      return false
    }
    try {
      if (registers) {
        await registerParent(registration)
        destination.current = '/parent'
      } else {
        const { account, password, remember } = signIn.fields
        const roles = await login(account, password)
        await writeRememberedLogin(signIn.role, { account, password, remember })
        // The path follows from the roles the backend returned, not from the tab that was chosen.
        destination.current = homePathForRoles(roles)
      }
      return true
    } catch (failure) {
      // The order matters: an outdated attempt ends here before `showFailure` can display
      // anything. For the latest one, a version refusal ends quietly with its notice, while an
      // ordinary failure is displayed by the same call and then thrown on to the button.
      if (!isLatest() || showFailure(failure)) return false
      throw failure
    }
  }
  const enter = () => {
    const path = destination.current
    // Emptied at once, so that a second call finds no path and doesn't navigate again.
    destination.current = null
    if (!path) return
    playSound('success')
    // Replaces the login entry in the history, so the back button doesn't return to it.
    navigate(path, { replace: true })
  }

  const submitByEnter = (event: KeyboardEvent<HTMLFormElement>) => {
    const target = event.target as HTMLElement
    // Enter also confirms what a Chinese input method is composing, and reaches here from dialogs that the form opened.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing || !event.currentTarget.contains(target)) return
    // A button has its own action for Enter, and a textarea needs it for a new line.
    if (target.closest('button, textarea')) return
    // Stops the browser's own submission, which would click the submit button a second time. It
    // comes before the check for repeats, so a held key doesn't submit that way either. The click
    // below goes through ResultButton, as one with the mouse does.
    event.preventDefault()
    // A key that is held down would try a wrong password again and again.
    if (!event.repeat) submitRow.current?.querySelector('button')?.click()
  }

  const switchMode = () => {
    startAfresh()
    // `registers` still has the value from before the switch, so this runs on the way to
    // registration. What was typed there earlier stays, except the password.
    if (!registers) setRegistration((form) => ({ ...form, password: '' }))
    setMode(registers ? 'login' : 'register')
  }

  return (
    <main className={styles.page}>
      <Leaves />
      <section className={classes('card', styles.card, registers && styles.registers)}>
        <Brand />
        <Greeting registers={registers} />
        {registers ? (
          <button type="button" className={styles.why} onClick={() => setWhyOpen(true)}>
            <QuestionMark />
            为什么一定要家长本人创建？
            <LoginIcon of={ChevronRight} size={14} />
          </button>
        ) : (
          <Tabs
            label="登录身份"
            className={styles.roles}
            tabs={ROLE_TABS}
            value={signIn.role}
            onChange={(role) => {
              signIn.chooseRole(role)
              startAfresh()
            }}
          />
        )}
        <form
          ref={form}
          className={styles.form}
          noValidate
          onSubmit={(event) => event.preventDefault()}
          onKeyDown={submitByEnter}
        >
          {registers ? (
            <RegisterFields
              form={registration}
              onChange={(part) => setRegistration((form) => ({ ...form, ...part }))}
              smsCode={registerCode}
              codeNotice={sentText}
            />
          ) : (
            <SignInFields
              signIn={signIn}
              onForgotten={() => {
                // Clears the text only. A version notice stays, since a reset doesn't change the
                // refused version.
                setError('')
                reset.show()
              }}
            />
          )}
          {versionBlock ? <VersionBlockNotice block={versionBlock} /> : error && <ErrorLine>{error}</ErrorLine>}
          <div className={styles.submitRow} ref={submitRow}>
            <ResultButton type="submit" className="btn btn-primary login-submit" onRun={submit} onDone={enter}>
              {registers ? '注册并进入' : '登 录'}
            </ResultButton>
          </div>
          {!registers && (
            <>
              <p className={styles.divider}>其他方式</p>
              <div className={styles.others}>
                <button
                  type="button"
                  className="btn"
                  disabled={wechat.offer !== 'offered'}
                  title={WECHAT_TITLES[wechat.offer]}
                  onClick={wechat.show}
                >
                  <WechatMark />
                  微信登录
                </button>
                <button type="button" className="btn" disabled title="暂未开放">
                  <LargeEnvelope />
                  验证码登录
                </button>
              </div>
            </>
          )}
        </form>
        <p className={styles.footer}>
          {registers ? '已有账号？' : '还没有账号？'}
          <button type="button" className={styles.link} onClick={switchMode}>
            {registers ? '返回登录' : '注册新账号'}
            <LoginIcon of={ChevronRight} size={14} />
          </button>
        </p>
      </section>
      <p className={styles.rights}>
        <ShieldCheck />
        {PRODUCT_NAME_ZH} · 保留所有权利
      </p>

      {wechat.open && <WechatDialog wechat={wechat} />}
      <ResetPasswordDialog reset={reset} />
      <WhyParentModal open={whyOpen} onClose={() => setWhyOpen(false)} />
      {registerCode.captcha}
      {reset.smsCode.captcha}
      {wechat.smsCode.captcha}
    </main>
  )
}

/** What is left to type, or the last field, so that Enter alone signs in. On a phone the keyboard would cover the form. */
function focusNextField(form: HTMLFormElement): void {
  // Leaves the focus where the user has already put it in a field. Without matchMedia the result
  // is undefined, which counts as no fine pointer.
  if (document.activeElement?.matches('input') || !globalThis.matchMedia?.('(pointer: fine)').matches) return
  // Checkboxes hold nothing to type. With `mama` filled in and no password, the password field
  // gets the focus; with both filled in, the last field does.
  const fields = [...form.querySelectorAll<HTMLInputElement>('input:not([type=checkbox])')]
  ;(fields.find((field) => !field.value) ?? fields.at(-1))?.focus()
}

/** The logo's two leaves as light behind the card. */
function Leaves() {
  // `slice` fills the whole area and crops what juts out, and `YMax` keeps the bottom edge, where
  // the leaves meet, in view. The fills refer to their gradients by id, so these ids must be
  // unique in the page.
  return (
    <svg className={styles.leaves} viewBox="0 0 1200 800" preserveAspectRatio="xMidYMax slice" aria-hidden>
      <defs>
        <linearGradient id="leaf-left" x1="0" y1="0" x2="1" y2="1">
          <stop offset="0" stopColor="var(--ok)" stopOpacity=".2" />
          <stop offset="1" stopColor="var(--ok)" stopOpacity=".04" />
        </linearGradient>
        <linearGradient id="leaf-right" x1="1" y1="0" x2="0" y2="1">
          <stop offset="0" stopColor="var(--primary)" stopOpacity=".2" />
          <stop offset="1" stopColor="var(--primary)" stopOpacity=".04" />
        </linearGradient>
      </defs>
      <path fill="url(#leaf-left)" d="M600 860C300 830 90 600 60 190c300 10 540 260 540 670Z" />
      <path fill="url(#leaf-right)" d="M600 860c0-410 240-700 560-740 20 430-200 700-560 740Z" />
      <path className={styles.veins} d="M596 856C480 610 330 420 150 290M604 856c90-250 250-480 460-620" />
    </svg>
  )
}

function Brand() {
  // True until the image fails to load. Then it is taken out, so that no broken picture stands
  // beside the name.
  const [hasLogo, setHasLogo] = useState(true)
  return (
    <p className={styles.brand}>
      {hasLogo && (
        <img
          src={`${import.meta.env.BASE_URL}logo.png`}
          width={36}
          height={36}
          alt=""
          onError={() => setHasLogo(false)}
        />
      )}
      {PRODUCT_NAME}
    </p>
  )
}

function Greeting({ registers }: { registers: boolean }) {
  // The key changes with the form, so React builds a new header instead of updating the old one,
  // and a CSS animation on it would start again.
  return (
    <header key={String(registers)} className={styles.greeting}>
      <h1>
        {registers ? (
          <>
            创建<em>家长</em>账号
          </>
        ) : (
          '欢迎回来'
        )}
      </h1>
      <p>{registers ? '注册后为孩子创建学习账号' : '登录后继续今天的学习计划'}</p>
    </header>
  )
}
