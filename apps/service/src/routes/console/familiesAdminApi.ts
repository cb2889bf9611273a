import type { FamilyAdminEntry, familiesAdminApi } from '#api/familiesAdminApi.ts'
import { type Family, families, findFamily, isAdmin, maskedPhone } from '#model/family/families.ts'
import { people } from '#model/family/people.ts'
import { removeFamily } from '#model/work/removal.ts'
import { countOf } from '#server/sums.ts'
import '#model/history/families.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const entryOf = ({ tenantId, name, createdAt, members, profiles, owner, ...family }: Family): FamilyAdminEntry => ({
  _id: tenantId,
  name,
  createdAt,
  allDisabled: family.isDisabled,
  hasAdmin: family.isSystem,
  ownerUserId: owner?.userId,
  ownerIsAdmin: owner && isAdmin(owner),
  ownerName: owner?.name,
  ownerPhoneMasked: maskedPhone(owner?.phone),
  parentCount: countOf(members, ({ roles }) => roles.includes('parent')),
  studentCount: countOf(members, ({ studentId }) => studentId),
  profileCount: profiles.length,
  memberCount: members.length,
})

answer<typeof familiesAdminApi.list>('GET /admin/families', ({ query: { keyword = '', offset = 0, limit = 50 } }) => {
  const found = families().filter(({ name, owner }) => name.includes(keyword) || owner?.name.includes(keyword))
  return { items: found.slice(Number(offset), Number(offset) + Number(limit)).map(entryOf), total: found.length }
})

answer<typeof familiesAdminApi.deactivate, { mode?: string }>(
  'POST /admin/families/:id/deactivate',
  ({ params, body }) => {
    const family = findFamily(params.id)
    if (family.isSystem) throw badRequest('系统租户不可注销')
    const { members, profiles } = family
    const affected = { users: members.length, links: 0, students: 0, profileLogs: 0 }
    if (body.mode === 'soft') {
      for (const member of members) member.disabled = true
      return { affected }
    }
    if (body.mode !== 'hard') throw badRequest('请选择注销方式')
    const links = entryOf(family).parentCount * profiles.length
    removeFamily(family)
    return { affected: { ...affected, students: profiles.length, links } }
  },
)

answer<typeof familiesAdminApi.setAdmin, { enabled?: boolean }>(
  'POST /admin/families/:id/admin',
  ({ params, body }) => {
    const { owner, isDisabled } = findFamily(params.id)
    const enabled = body.enabled === true
    if (!owner) throw badRequest('该家庭没有可设置为管理员的账号')
    if (enabled && isDisabled) throw badRequest('家庭已停用，不能设为管理员')
    const changed = isAdmin(owner) !== enabled
    // The console's token stands for an administrator, so one has to remain.
    if (changed && !enabled && countOf(people(), isAdmin) === 1) throw badRequest('不能取消最后一个管理员')
    if (changed) owner.roles = enabled ? [...owner.roles, 'admin'] : owner.roles.filter((role) => role !== 'admin')
    return { ownerName: owner.name, changed, adminCount: countOf(people(), isAdmin) }
  },
)
