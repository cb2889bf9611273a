import { BookOpen, Heart, House, MessageCircle, Move, ShoppingBag, Star } from 'lucide'
import type { ReactNode } from 'react'
import { Icon, type IconNode } from '#kit/controls/Icon.tsx'

export interface PetMenuItem {
  id: string
  label: string
  icon: ReactNode
}

const petMenuIcon = (icon: IconNode) => <Icon of={icon} size={22} stroke={1.9} />

export const PET_MENU_ITEMS: readonly PetMenuItem[] = [
  { id: 'chat', label: '聊聊天', icon: petMenuIcon(MessageCircle) },
  { id: 'care', label: '照顾它', icon: petMenuIcon(Heart) },
  { id: 'house', label: '小屋', icon: petMenuIcon(House) },
  { id: 'dex', label: '图鉴', icon: petMenuIcon(BookOpen) },
  { id: 'shop', label: '商店', icon: petMenuIcon(ShoppingBag) },
  { id: 'study', label: '今日学习', icon: petMenuIcon(Star) },
  { id: 'anchor', label: '换个位置', icon: petMenuIcon(Move) },
]
