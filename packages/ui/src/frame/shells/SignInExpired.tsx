import { Button } from '#kit/controls/Button.tsx'
import { useAuth } from '#service/session.tsx'
import { useSignInExpired } from '#service/signedIn.ts'

/** Stands above every page, since many a page saves in the background, or tells only that something failed. */
export function SignInExpired() {
  const { logout } = useAuth()
  return (
    useSignInExpired() && (
      <div className="sign-in-expired" role="alert">
        登录已过期，重新登录后才能继续。
        <Button tone="primary" small onClick={logout}>
          重新登录
        </Button>
      </div>
    )
  )
}
