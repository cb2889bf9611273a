// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { answer, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type PetRecord, petApi } from '#service/api/petApi.ts'
import * as giftsApi from '#service/api/petGiftsApi.ts'
import { walletApi } from '#service/api/walletApi.ts'
import { owning, PET } from './companion/pet.fixture.ts'
import { PetWidget } from './PetWidget.tsx'
import { PET_PLACE_EVENT, readPetAnchor } from './petAnchor.ts'
import { notifyPetExpGrant, onPetEvent, tellPetChanged } from './petNews.ts'
import { speakPetThrottled } from './petVoice.ts'

vi.mock('./petVoice.ts')
vi.mock('./petContent.ts')

const petIs = (pet: Partial<PetRecord>) =>
  answer(petApi, 'state', { enabled: true, hasPet: true, pet: { ...PET, ...pet } })
const fab = () => button('和 豆包 说话')
const dialogs = () => screen.queryAllByRole('dialog').map((dialog) => dialog.getAttribute('aria-label'))
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const MOUSE = { pointerType: 'mouse', clientX: 940, clientY: 640 }

async function show(pet: Partial<PetRecord> = {}) {
  petIs(pet)
  await renderPage(<PetWidget studentId="s1" />, { route: '*' })
  for (const [side, length] of Object.entries({ offsetLeft: 898, offsetTop: 598, offsetWidth: 84 }))
    Object.defineProperty(fab(), side, { value: length })
}

async function goTo(path: string) {
  history.pushState(null, '', `#${path}`)
  fireEvent.popState(window)
  await flush()
}

async function press(element: HTMLElement) {
  fireEvent.click(element)
  await flush()
}

async function showCare(pet: Partial<PetRecord>, ...itemIds: string[]) {
  answer(walletApi, 'inventory', owning(...itemIds))
  await show(pet)
  fireEvent.contextMenu(fab())
  await press(screen.getByRole('menuitem', { name: '照顾它' }))
  await pass(320)
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  answer(petApi, 'chatHistory', [])
  answer(giftsApi, 'listPetGifts', { enabled: true, gifts: [{ giftId: 'pg_a', name: '蛋糕', icon: '🍰' }] })
})
afterEach(() => void vi.useRealTimers())

test.each([{ enabled: false }, { hasPet: false }, { pet: null }])('nothing floats with %o', async (state) => {
  answer(petApi, 'state', { enabled: true, hasPet: true, pet: PET, ...state })
  expect((await renderPage(<PetWidget studentId="s1" />)).container.innerHTML).toBe('')
})

test('a pet that comes while the page stays open floats at once', async () => {
  answer(petApi, 'state', { enabled: true, hasPet: false })
  await renderPage(<PetWidget studentId="s1" />)
  petIs({})
  act(tellPetChanged)
  await flush()
  fab()
})

test.each([
  [400, 0, ['和豆包聊天'], undefined],
  [500, 9, ['和豆包聊天'], undefined],
  [500, 8, [], 'sticky'],
])('a press of %d ms that slips by %d pixels', async (ms, slip, opened, mode) => {
  await show()
  fireEvent.pointerDown(fab(), MOUSE)
  fireEvent.pointerMove(fab(), { ...MOUSE, clientX: 940 + slip })
  await pass(ms)
  fireEvent.pointerUp(fab(), MOUSE)
  await press(fab())
  expect([dialogs(), document.querySelector<HTMLElement>('.pet-ring')?.dataset.petRingMode]).toEqual([opened, mode])
})

test('the keys choose placement, and Escape returns a pet that was never placed to its corner', async () => {
  await show()
  fireEvent.contextMenu(fab())
  for (const key of ['ArrowLeft', 'ArrowRight', 'Enter']) fireEvent.keyDown(document.body, { key })
  expect(dialogs()).toEqual([])
  await pass(320)
  expect([dialogs(), document.documentElement.dataset.petAnchor]).toEqual([['调整宠物位置'], 'free'])
  fireEvent.keyDown(document.body, { key: 'Escape' })
  expect([dialogs(), document.documentElement.dataset.petAnchor, readPetAnchor()]).toEqual([[], undefined, null])
})

test('the click that drops the pet is swallowed, however long the button is held', async () => {
  await show()
  fireEvent(window, new Event(PET_PLACE_EVENT))
  fireEvent.pointerDown(fab(), { ...MOUSE, clientX: 0, clientY: 0 })
  await pass(700)
  fireEvent.pointerUp(fab(), MOUSE)
  await press(fab())
  expect([dialogs(), readPetAnchor()]).toEqual([[], { x: 0, y: 0 }])
  await press(fab())
  expect(dialogs()).toEqual(['和豆包聊天'])
})

test('a new level is cheered, a stronger pet is not; a new mood is voiced, but not during practice', async () => {
  const events: string[] = []
  onTestFinished(onPetEvent((name) => events.push(name)))
  await show()
  await press(fab())
  petIs({ speciesId: 'sp_tuantu', level: 9, mood: 'hungry' })
  await goTo('/session')
  expect([events, dialogs(), vi.mocked(speakPetThrottled).mock.calls]).toEqual([[], [], []])
  petIs({ speciesId: 'sp_tuantu', level: 10, mood: 'calm' })
  await goTo('/shop')
  expect(events).toEqual(['levelup'])
  expect(speakPetThrottled).toHaveBeenCalledWith('idle:calm', 'sp_tuantu', 'juvenile')
})

test('a second grant of experience has its full time', async () => {
  await show()
  for (const wait of [1000, 2500]) {
    act(() => notifyPetExpGrant({ granted: true, delta: 5, level: 3, exp: 70, maxed: false }))
    await pass(wait)
  }
  expect(fab().textContent).toContain('+5 经验经验 10/20')
  await pass(100)
  expect(fab().textContent).not.toContain('经验')
})

test('the care cards wait, run out and lead to the shop', async () => {
  const cooldowns = { ...PET.cooldowns, feedLeftSec: 90 }
  await showCare({ cooldowns, playToday: 10 }, 'i_petfood_apple', 'i_petsup_ball')
  expect([button('喂食 2 分钟后').disabled, button('陪伴 今日已用完').disabled]).toEqual([true, true])
  expect(screen.getByRole('link', { name: '清洁 没库存 · 去补给' }).getAttribute('href')).toBe('#/shop?type=pet_supply')
})

test('the drawer opens on the pet as it is now, and on the shop its links to another shelf close it', async () => {
  await showCare({})
  await goTo('/shop')
  petIs({ speciesName: '团兔' })
  fireEvent.contextMenu(fab())
  await press(screen.getByRole('menuitem', { name: '照顾它' }))
  await pass(320)
  screen.getByText('团兔')
  await press(screen.getByRole('link', { name: '清洁 没库存 · 去补给' }))
  expect(dialogs()).toEqual([])
})

test('a refused feeding says why, and pet, backpack and gifts are loaded again', async () => {
  await showCare({}, 'i_petfood_apple', 'i_petfood_milk')
  const feed = answer(petApi, 'feed', () => refuse('它还不饿'))
  petIs({ intimacy: 120 })
  answer(walletApi, 'inventory', owning('i_petfood_apple'))
  answer(giftsApi, 'listPetGifts', { enabled: true, threshold: 150 })
  await press(button('喂食 选 1 件 · 2 种'))
  await press(button('🥛 暖暖牛奶 ×1'))
  expect([feed.calls, screen.getByRole('alert').textContent]).toEqual([[['s1', 'i_petfood_milk']], '它还不饿'])
  expect(button('喂食 糖霜苹果 ×1').disabled).toBe(false)
  await press(button('亲密 120，查看亲密礼物'))
  expect(button('礼物还在准备中…').disabled).toBe(true)
})

test('the second half of a double click feeds no second time', async () => {
  await showCare({}, 'i_petfood_apple')
  const feed = answer(petApi, 'feed', {})
  for (const detail of [1, 2]) {
    fireEvent.click(button(/^喂食/), { detail })
    await flush()
  }
  expect(feed.calls).toHaveLength(1)
})

test('a candy buys one of several levels, a refused name stays in its box, a gift is drawn', async () => {
  answer(petApi, 'levelUp', { evolved: false, itemName: '糖', level: 5, pendingLevels: 2 })
  answer(petApi, 'rename', () => refuse('换一个吧'))
  answer(giftsApi, 'drawPetGift', { gift: { name: '蛋糕', icon: '🍰', qty: 1 }, target: 'inventory' })
  await showCare({ pendingLevels: 3, intimacy: 100 }, 'i_petsup_vitamin')
  screen.getByText('可升级 ×3')
  await press(button('喂 1 颗元气VC糖'))
  screen.getByText('升到 Lv.5，还能再升 2 级')
  await press(button('改名'))
  fireEvent.change(screen.getByLabelText('宠物昵称'), { target: { value: '球球' } })
  await press(button('保存'))
  screen.getByDisplayValue('球球')
  await press(button('亲密 100，可以抽礼物了'))
  await press(button('抽一份礼物'))
  expect(screen.getByText(/抽到/).textContent).toBe('🎉 抽到 🍰 蛋糕，已放进背包')
})
