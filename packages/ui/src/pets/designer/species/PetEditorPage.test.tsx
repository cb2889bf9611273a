// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { designerPetApi } from '#service/api/designerPetApi.ts'
import { NEW_ACTION } from '../actions/actionDraft.ts'
import { ID_TAKEN } from '../kit/checks.ts'
import { PetEditorPage } from './PetEditorPage.tsx'
import { NEW_SPECIES } from './speciesDraft.ts'

const svgSource = '<svg viewBox="0 0 120 120"></svg>'
const CLOUD = { ...NEW_SPECIES, speciesId: 'sp_yun', name: '云云', hasLibrarySvg: true, svgSource }
const button = (name: string | RegExp) => screen.findByRole<HTMLButtonElement>('button', { name })

async function open() {
  answer(designerPetApi, 'listSpecies', { items: [CLOUD] })
  return (await renderPage(<PetEditorPage />, { as: 'designer' })).user
}

test('a new species under an id in use can be written by no tab', async () => {
  const user = await open()
  await user.click(await button('+ 新建'))
  await user.type(screen.getByLabelText('品种 ID'), 'yun')
  screen.getByText(ID_TAKEN)
  await user.click(screen.getByRole('tab', { name: '进化链' }))
  expect((await button('保存进化链')).disabled).toBe(true)
  await user.click(screen.getByRole('tab', { name: '外形' }))
  expect((await button('回退到内置骨架')).disabled).toBe(true)
})

test('the only copy of a drawing goes after a question, and stays in the form when that fails', async () => {
  const user = await open()
  const drop = answer(designerPetApi, 'deleteSpeciesSvg', () => refuse('暂时不能回退'))
  await user.click(await button(/云云/))
  await user.click(screen.getByRole('tab', { name: '外形' }))
  await user.click(await button('回退到内置骨架'))
  expect(drop.calls).toEqual([])
  await user.click(await button('删除'))
  await screen.findByText('暂时不能回退')
  expect(screen.getByLabelText<HTMLTextAreaElement>('库 SVG 源码').value).toBe(svgSource)
})

test('tabs keep what was edited in them; another species asks first', async () => {
  const user = await open()
  const source = () => screen.getByLabelText<HTMLTextAreaElement>('库 SVG 源码')
  await user.click(await button(/云云/))
  await user.click(screen.getByRole('tab', { name: '外形' }))
  await user.type(source(), '<!')
  await user.click(screen.getByRole('tab', { name: '档案' }))
  await user.click(screen.getByRole('tab', { name: '外形' }))
  expect(source().value).toBe(`${svgSource}<!`)
  await user.click(await button('+ 新建'))
  screen.getByText(/当前外形有未保存的改动/)
  await user.click(await button('取消'))
  expect(source().value).toBe(`${svgSource}<!`)
  await user.click(await button('+ 新建'))
  await user.click(await button('确认'))
  expect(screen.getByLabelText<HTMLInputElement>('品种 ID').value).toBe('sp_')
})

test('a new species whose save got no reply is read from the list, and can be saved again', async () => {
  const user = await open()
  await user.click(await button('+ 新建'))
  await user.type(screen.getByLabelText('品种名'), '雨雨')
  await user.type(screen.getByLabelText('品种 ID'), 'yu')
  answer(designerPetApi, 'upsertSpecies', () => {
    answer(designerPetApi, 'listSpecies', { items: [CLOUD, { ...NEW_SPECIES, speciesId: 'sp_yu', name: '雨雨' }] })
    return Promise.reject(new TypeError('Failed to fetch'))
  })
  await user.click(await button('保存'))
  await button(/雨雨/)
  expect(screen.queryByText(ID_TAKEN)).toBeNull()
  expect((await button('保存')).disabled).toBe(false)
})

test('what somebody else has saved meanwhile is replaced only after a question', async () => {
  const user = await open()
  const save = answer(designerPetApi, 'upsertSpecies', undefined)
  await user.click(await button(/云云/))
  await user.type(screen.getByLabelText('品种名'), '!')
  answer(designerPetApi, 'listSpecies', { items: [{ ...CLOUD, icon: '🌧️' }] })
  await user.click(await button('保存'))
  await screen.findByText(/有人保存过新的改动/)
  await user.click(await button('取消'))
  expect(save.calls).toEqual([])
  await user.click(await button('保存'))
  await user.click(await button('继续'))
  await screen.findByText('已保存')
  expect(save.calls).toHaveLength(1)
  // What this editor saved itself is no news.
  await user.click(await button('保存'))
  expect(save.calls).toHaveLength(2)
})

test('another drawing saved meanwhile is replaced only after a question, also when that was refused once', async () => {
  const user = await open()
  const save = answer(designerPetApi, 'upsertSpeciesSvg', undefined)
  await user.click(await button(/云云/))
  await user.click(screen.getByRole('tab', { name: '外形' }))
  await user.type(screen.getByLabelText('库 SVG 源码'), ' ')
  answer(designerPetApi, 'listSpecies', { items: [{ ...CLOUD, svgSource: '<svg viewBox="0 0 120 120"><g/></svg>' }] })
  for (const reply of ['取消', '取消', '继续']) {
    expect(save.calls).toEqual([])
    await user.click(await button('保存'))
    await user.click(await button(reply))
  }
  expect(save.calls).toHaveLength(1)
})

test('a new record replaces nothing that somebody else has saved meanwhile under its id', async () => {
  const user = await open()
  const save = answer(designerPetApi, 'upsertSpecies', undefined)
  await user.click(await button('+ 新建'))
  await user.type(screen.getByLabelText('品种名'), '雨雨')
  await user.type(screen.getByLabelText('品种 ID'), 'yu')
  answer(designerPetApi, 'listSpecies', { items: [CLOUD, { ...NEW_SPECIES, speciesId: 'sp_yu', name: '小雨' }] })
  await user.click(await button('保存'))
  expect([screen.getAllByText(ID_TAKEN).length, save.calls.length]).toEqual([2, 0])
})

test('a new action under the key of a built-in one is saved without a question', async () => {
  const user = await open()
  await user.click(await button(/云云/))
  const preset = { ...NEW_ACTION, actionKey: 'tap-bounce', name: '弹一下', hasDoc: false, hasConstant: true }
  answer(designerPetApi, 'listPetActions', { items: [preset] })
  const save = answer(designerPetApi, 'upsertPetAction', undefined)
  await user.click(screen.getByRole('tab', { name: '动作' }))
  await user.click(await button('+ 新增动作'))
  await user.type(screen.getByLabelText('动作键'), 'tap-bounce')
  await user.type(screen.getByLabelText('名称'), '弹两下')
  await user.click(await button('保存'))
  expect(save.calls).toHaveLength(1)
})
