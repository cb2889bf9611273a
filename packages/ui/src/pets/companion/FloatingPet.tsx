/*
 * Draws the floating pet button and decides what opens from it: chat, drawer, quick menu or
 * placing mode. A click opens the chat, a long press or context menu opens the quick menu, and
 * what is picked there goes through pick to the drawer, the chat, placing or another page. Chat
 * and drawer share the one state shown, so opening either closes the other. Two refs carry facts
 * between events that follow each other: that a press was long, and that placing should begin once
 * the menu has closed.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { isOneOf } from '#domain/lookup.ts'
import { classes } from '#kit/controls/classes.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { playSound } from '#kit/sound/playSound.ts'
import type { PetRecord, PetState } from '#service/api/petApi.ts'
import { PetFigure } from '../PetFigure.tsx'
import { PetChatPanel } from './chat/PetChatPanel.tsx'
import { shelf } from './drawer/care.ts'
import { DRAWER_TABS, type DrawerTab, PetDrawer } from './drawer/PetDrawer.tsx'
import { ExpBurst } from './ExpBurst.tsx'
import { PET_MENU_ITEMS } from './menu/menuItems.tsx'
import { PetQuickMenu, type PetQuickMenuProps } from './menu/PetQuickMenu.tsx'
import { PlacementHint } from './PlacementHint.tsx'
import { useBelongings } from './useBelongings.ts'
import { useLongPress } from './useLongPress.ts'
import { isQuietRoute, usePetReactions } from './usePetReactions.ts'
import { placeOf, usePlacement } from './usePlacement.ts'
import { useWindowEvent } from './useWindowEvent.ts'
import { atNextFrame, whenIdle } from './whenIdle.ts'
import './petFab.css'

interface FloatingPetProps {
  studentId: string
  state: PetState
  pet: PetRecord
  reloadPet: () => void
}

/** The pet's button and all that opens from it. */
export function FloatingPet({ studentId, state, pet, reloadPet }: FloatingPetProps) {
  const { pathname, search } = useLocation()
  const navigate = useNavigate()
  const button = useRef<HTMLButtonElement>(null)
  const [chatOrigin, setChatOrigin] = useState<DOMRect | null>(null)
  const [shown, setShown] = useState<'chat' | 'drawer' | null>(null)
  const [isChatWarm, warmChat] = useWarmChat()
  // The stored tab may be one that DRAWER_TABS no longer holds, so it is checked where the drawer
  // gets it, with 'care' as the fallback.
  const [tab, setTab] = usePersistentState<DrawerTab>('pet.widget.tab', 'care')
  const [menu, setMenu] = useState<Pick<PetQuickMenuProps, 'anchor' | 'mode'> | null>(null)
  // Set by the long press and cleared by the click that follows it or by the menu's closing,
  // whichever comes first. Without it, letting go after a long press would open the chat over the
  // menu.
  const wasLongPress = useRef(false)
  // Picking 'anchor' only notes the wish here; menuClosed acts on it, so that placing does not
  // begin while the menu is still up.
  const placesAfterMenu = useRef(false)
  const placement = usePlacement(button)
  const { isPlacing } = placement
  const belongings = useBelongings(studentId, pet, shown === 'drawer')
  const isQuiet = isQuietRoute(pathname)
  usePetReactions(pet, isQuiet)

  // An effect event, so that the effect below depends on the path alone and still cancels through
  // the placement of the latest render.
  const leavePage = useEffectEvent(() => {
    setShown(null)
    placement.cancel()
    placesAfterMenu.current = false
  })
  useEffect(() => leavePage(), [pathname])
  // The drawer's links may lead to another shelf of the shop that lies behind it.
  useEffect(() => setShown((now) => (now === 'drawer' ? null : now)), [search])

  // The button is measured at each opening, since it may have been moved since the last one.
  // warmChat is needed too: the panel is not rendered until the chat is warm, so shown alone would
  // display nothing.
  function openChat() {
    setChatOrigin(button.current?.getBoundingClientRect() ?? null)
    warmChat()
    setShown('chat')
  }

  /** Since the page was opened, cooldowns may have run out and a new pet may have been bought. */
  function openDrawer() {
    setShown('drawer')
    reloadPet()
  }

  function openMenu(mode: PetQuickMenuProps['mode']) {
    const at = button.current && placeOf(button.current)
    // Without a mounted button, or with a measured size of zero, there is nothing to anchor the
    // menu to, so it does not open and neither vibrates nor sounds.
    if (!at?.size) return
    setMenu({ mode, anchor: at })
    navigator.vibrate?.(10)
    playSound('tab')
  }

  // Drawer tabs are tested first, which also narrows id for setTab. An id that matches none of the
  // cases leads to '/', so a new menu item needs a branch of its own here.
  function pick(id: string) {
    if (isOneOf(DRAWER_TABS, id)) {
      setTab(id)
      openDrawer()
    } else if (id === 'chat') openChat()
    else if (id === 'anchor') placesAfterMenu.current = true
    else navigate(id === 'shop' ? shelf('pet_species') : '/')
  }

  // Clears the long-press mark as well: if the menu closes without a click on the button, the next
  // click must open the chat and not be swallowed.
  function menuClosed() {
    wasLongPress.current = false
    setMenu(null)
    if (placesAfterMenu.current) placement.begin()
    placesAfterMenu.current = false
  }

  const press = useLongPress(() => {
    wasLongPress.current = true
    openMenu('drag')
  })

  function onClick() {
    // While the pet is being placed, a click on it belongs to the placing and must not open the
    // chat.
    if (isPlacing) return
    if (wasLongPress.current) wasLongPress.current = false
    else openChat()
  }

  // Heard on the window, since the guard against copying stops the event before it reaches any element.
  useWindowEvent('contextmenu', (event) => {
    // The listener hears the whole window, so events from outside the button are left alone. The
    // Node test comes first because contains accepts no other kind of target.
    if (!(event.target instanceof Node && button.current?.contains(event.target))) return
    event.preventDefault()
    if (isPlacing) placement.commit()
    else if (!menu) openMenu('sticky')
  })

  // The order is the priority: placing hides the ringing look, and either hides the quiet one.
  const look = isPlacing ? 'is-placing' : menu ? 'is-ringing' : isQuiet && 'is-quiet'
  return (
    <>
      <button
        ref={button}
        type="button"
        className={classes('pet-fab above-foot', look, placement.isRelocating && 'is-relocating')}
        title={`${pet.name} · ${pet.moodLabel}`}
        aria-label={`和 ${pet.name} 说话`}
        aria-haspopup="menu"
        data-pet-fab=""
        data-sfx="none"
        {...(!isPlacing && press)}
        onPointerEnter={warmChat}
        onClick={onClick}
      >
        <span className="pet-fab-figure">
          <PetFigure state={pet} itemById={belongings.itemById} size={72} motion="full" />
        </span>
        <span className="pet-fab-mood">{pet.moodEmoji}</span>
        <ExpBurst button={button} onGrant={() => shown === 'drawer' && reloadPet()} />
      </button>
      {isChatWarm && (
        <PetChatPanel
          studentId={studentId}
          pet={pet}
          open={shown === 'chat'}
          originRect={chatOrigin}
          onClose={() => setShown((now) => (now === 'chat' ? null : now))}
          onCare={openDrawer}
        />
      )}
      {menu && <PetQuickMenu {...menu} items={PET_MENU_ITEMS} petName={pet.name} onPick={pick} onClose={menuClosed} />}
      {isPlacing && <PlacementHint petName={pet.name} onCancel={placement.cancel} onCommit={placement.commit} />}
      <PetDrawer
        studentId={studentId}
        state={state}
        pet={pet}
        belongings={belongings}
        reloadPet={reloadPet}
        open={shown === 'drawer'}
        tab={isOneOf(DRAWER_TABS, tab) ? tab : 'care'}
        onTab={setTab}
        onClose={() => setShown(null)}
      />
    </>
  )
}

/** The chat is built unseen in idle time, so that it opens without a stutter. */
function useWarmChat() {
  const [isWarm, setWarm] = useState(false)
  useEffect(() => {
    const { connection } = navigator as { connection?: { saveData?: boolean } }
    // When the browser asks to save data, nothing is built ahead; the chat then warms when the
    // pointer enters the button or when it is opened.
    if (connection?.saveData) return
    // Two frames pass first, so that the page gets to paint before the wait for idle time begins.
    // Each step replaces cancel with its own, which is why the cleanup calls the variable through
    // a closure: it stops whichever step is pending at unmount.
    let cancel = atNextFrame(() => {
      cancel = atNextFrame(() => {
        cancel = whenIdle(() => setWarm(true), 200)
      })
    })
    return () => cancel()
  }, [])
  return [isWarm, () => setWarm(true)] as const
}
