import { type FormEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { useAuth } from '#service/session.tsx'
import { homePathForRoles } from '../routes/home.ts'

export function LoginPage() {
  const { login } = useAuth()
  const navigate = useNavigate()
  const [error, setError] = useState('')

  const submit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault()
    const form = new FormData(event.currentTarget)
    try {
      const roles = await login(String(form.get('account')), String(form.get('password')))
      navigate(homePathForRoles(roles), { replace: true })
    } catch (failure) {
      setError((failure as Error).message)
    }
  }

  return (
    <main className="page">
      <form className="card" onSubmit={submit}>
        <h1>青禾问学</h1>
        <label className="field">
          账号
          <input className="input" name="account" autoComplete="username" />
        </label>
        <label className="field">
          密码
          <input className="input" name="password" type="password" autoComplete="current-password" />
        </label>
        {error && <p className="notice warn">{error}</p>}
        <button className="btn btn-primary" type="submit">
          登录
        </button>
      </form>
    </main>
  )
}
