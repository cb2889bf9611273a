import type { FamilyAdminEntry, familiesAdminApi } from '#service/api/familiesAdminApi.ts'

export type DeactivationMode = Parameters<typeof familiesAdminApi.deactivate>[1]
type AnswerOf<Name extends 'deactivate' | 'setAdmin'> = Awaited<ReturnType<(typeof familiesAdminApi)[Name]>>

export const CONFIRMATION_WORD = '确认删除'

export function adminButton({ ownerUserId, ownerIsAdmin, allDisabled }: FamilyAdminEntry) {
  if (!ownerUserId) return { disabled: true, title: '该家庭没有可设置为管理员的账号' }
  if (ownerIsAdmin) return { disabled: false, title: '取消管理员:移除户主账号的 admin 角色(该家庭恢复可注销)' }
  if (allDisabled) return { disabled: true, title: '家庭已停用,账号无法登录,不能设为管理员' }
  return { disabled: false, title: '设为管理员:给户主账号授予 admin 角色(可登录后台管理器)' }
}

export function deactivateButton({ hasAdmin, allDisabled }: FamilyAdminEntry) {
  if (hasAdmin) return { disabled: true, title: '系统租户不可注销(请先取消管理员)' }
  if (allDisabled) return { disabled: true, title: '已停用' }
  return { disabled: false, title: '注销家庭(学生账户同时注销)' }
}

export function deactivationNotice(name: string, mode: DeactivationMode, { affected }: AnswerOf<'deactivate'>): string {
  const { users, links, students, profileLogs } = affected
  return mode === 'soft'
    ? `已注销「${name}」:停用 ${users} 个账号(含学生账号)`
    : `已注销「${name}」:删除身份数据(账号 ${users} / 绑定 ${links} / 档案 ${students} / 档案日志 ${profileLogs})`
}

export function adminNotice(name: string, enabled: boolean, answer: AnswerOf<'setAdmin'>): string {
  const owner = answer.ownerName ? `户主「${answer.ownerName}」` : '该家庭户主'
  const unchanged = answer.changed === false ? '(已是该状态,无变更)' : ''
  return enabled
    ? `已把「${name}」设为管理员:${owner}现可登录后台管理器${unchanged}。该账号若已登录,需重新登录或刷新后生效;该家庭已不可注销、并排除出家庭使用统计。全站管理员账号 ${answer.adminCount} 个。`
    : `已取消「${name}」的管理员:${owner}的 admin 角色已移除${unchanged}。该家庭恢复可注销、并重新计入家庭使用统计。全站管理员账号 ${answer.adminCount} 个。`
}
