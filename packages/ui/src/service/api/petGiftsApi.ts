/*
 * Reads whether gifts are on, what a draw costs and what can be won, and makes a draw that sends
 * nothing but the student's id, so the gift is known only from the answer.
 */
import { get, post } from './http.ts'
import { path } from './path.ts'

export type PetGift = { giftId: string; name: string; icon: string }

export type PetGiftList = {
  enabled: boolean
  /** Intimacy that a draw costs; 0 or missing means 100. */
  threshold?: number
  gifts?: PetGift[]
}

export type PetGiftDraw = {
  gift: { name: string; icon: string; beans?: number; qty?: number }
  /** Where the gift went. */
  target: 'beans' | 'inventory' | 'pet'
}

export const listPetGifts = (studentId: string) => get<PetGiftList>(path`/students/${studentId}/pet/gifts`)

export const drawPetGift = (studentId: string) => post<PetGiftDraw>(path`/students/${studentId}/pet/gift/draw`)
