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
