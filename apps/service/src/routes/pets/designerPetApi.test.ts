import { expect, test } from 'vitest'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()

test('a new species keeps its drawing through a later save, and comes into the shop once', async () => {
  const cloud = '/designer/pet/species/sp_yun'
  const record = { name: '云云', icon: '☁️', status: 'active', stageChain: [] }
  const svgSource = '<svg viewBox="0 0 120 120"></svg>'
  await expect(as.pupil.put(cloud, record)).rejects.toThrow('403')
  await as.designer.put(cloud, record)
  await expect(as.designer.put(`${cloud}/svg`, { svgSource: '<script/>' })).rejects.toThrow('400')
  await as.designer.put(`${cloud}/svg`, { svgSource })
  await as.designer.put(cloud, record)
  expect(await as.pupil.get('/content/pet-species')).toMatchObject({ species: [{ speciesId: 'sp_yun', svgSource }] })

  expect(await as.designer.post(`${cloud}/shop-item`, {})).toEqual({ created: true, itemId: 'i_pet_yun' })
  expect(await as.designer.post(`${cloud}/shop-item`, {})).toMatchObject({ created: false })
  expect(JSON.stringify(await as.pupil.get('/students/s-xiaohe/shop/items'))).toContain('i_pet_yun')
})

test('what somebody has paid for is withdrawn, never deleted', async () => {
  const swing = '/designer/pet/house/furniture/f_swing'
  const drum = '/designer/pet/house/furniture/f_drum'
  const shown = async () =>
    (await as.pupil.get<{ furniture: { furnitureId: string; status: string }[] }>('/content/pet-house')).furniture.map(
      ({ furnitureId, status }) => `${furnitureId} ${status}`,
    )
  for (const path of [swing, drum]) {
    await as.designer.put(path, { name: '新家具', emoji: '🎠', x: 20, y: 120, status: 'active' })
    const furnitureId = path.split('/').at(-1)!
    const item = { name: '新家具', icon: '🎠', price: 1, status: 'on', payload: { furnitureId } }
    await as.designer.put(`/designer/pet/shop-items/i_${furnitureId}`, item)
  }
  await as.pupil.post('/students/s-xiaohe/shop/orders', { itemId: 'i_f_swing' })
  const prize = { name: '鼓', icon: '🥁', kind: 'item', itemId: 'i_f_drum', qty: 1, weight: 1, status: 'active' }
  await as.operator.put('/admin/pet/gifts/pg_drum', { ...prize, sortOrder: 9 })
  expect([await as.designer.del(swing), await as.designer.del(drum)]).toEqual([
    { withdrawn: true },
    { withdrawn: false },
  ])
  expect(await shown()).toEqual(['f_swing disabled'])
  expect(JSON.stringify(await as.pupil.get('/students/s-xiaohe/shop/items'))).not.toContain('i_f_swing')
  expect(JSON.stringify(await as.pupil.get('/students/s-xiaohe/pet/gifts'))).not.toContain('i_f_drum')
})
