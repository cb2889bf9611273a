import { useEffect, useState } from 'react'
import { API_BASE, CLIENT_TYPE, CLIENT_VERSION } from '#service/identity.ts'
import { fetchSignedIn } from '#service/signedIn.ts'

const CACHE_SIZE = 48
const CLIENT_HEADERS = { 'X-Client-Type': CLIENT_TYPE, 'X-Client-Version': CLIENT_VERSION }

/** Image references and their object URLs, in the order in which they were loaded. */
const cache = new Map<string, string>()
const loading = new Map<string, Promise<string>>()
/** How many elements on the page show each reference. */
const holders = new Map<string, number>()
/** Pushed out of the cache while still shown; released when the last element that shows them goes. */
const lingering = new Map<string, string>()

/** Whether an avatar is a picture to load rather than an emoji. */
export function isImageAvatar(value: string | null | undefined): value is string {
  const text = value?.trim() ?? ''
  return /^(?:\/|data:image\/|blob:)/.test(text) || isWebAddress(text)
}

const isWebAddress = (reference: string) => /^https?:\/\//i.test(reference)
/** Already on this machine and loadable as it stands. */
const isLocal = (reference: string) => /^(?:data|blob):/i.test(reference)

/** The object URL of an image that may need the user's sign-in. */
export function fetchAuthedImage(reference: string): Promise<string> {
  if (isLocal(reference)) return Promise.resolve(reference)
  const known = cache.get(reference) ?? revive(reference)
  if (known) return Promise.resolve(known)
  const running = loading.get(reference)
  if (running) return running
  const load = loadImageBlob(reference)
    .then((blob) => {
      const url = URL.createObjectURL(blob)
      remember(reference, url)
      return url
    })
    .finally(() => loading.delete(reference))
  loading.set(reference, load)
  return load
}

async function loadImageBlob(reference: string): Promise<Blob> {
  const address = isWebAddress(reference) ? reference : API_BASE + reference
  // Anybody may set an address of their own as an avatar: the token goes to our service only.
  const own = new URL(address, location.href).origin === new URL(API_BASE, location.href).origin
  const answer = await (own ? fetchSignedIn(address, { headers: CLIENT_HEADERS }) : fetch(address))
  if (!answer.ok) throw new Error(`HTTP ${answer.status}`)
  return answer.blob()
}

function remember(reference: string, url: string) {
  const oldest = cache.entries().next().value
  if (cache.size >= CACHE_SIZE && oldest) evict(...oldest)
  cache.set(reference, url)
}

function evict(reference: string, url: string) {
  cache.delete(reference)
  if (holders.has(reference)) lingering.set(reference, url)
  else URL.revokeObjectURL(url)
}

/** Lets go of the cached images of a path, whatever their queries: the picture behind it has changed. */
export function releaseAuthedImages(path: string): void {
  for (const [reference, url] of cache) if (reference.split('?')[0] === path) evict(reference, url)
}

/** Takes an image that is still shown back into the cache instead of loading it again. */
function revive(reference: string): string | undefined {
  const url = lingering.get(reference)
  if (url) {
    lingering.delete(reference)
    remember(reference, url)
  }
  return url
}

/** Keeps the reference's object URL alive until the returned function is called. */
export function holdImage(reference: string): () => void {
  holders.set(reference, (holders.get(reference) ?? 0) + 1)
  return () => {
    const left = (holders.get(reference) ?? 1) - 1
    if (left > 0) holders.set(reference, left)
    else holders.delete(reference)
    // Whoever is drawn in the same step with the same image takes hold of it only after this.
    if (lingering.has(reference)) setTimeout(() => releaseUnheld(reference))
  }
}

function releaseUnheld(reference: string) {
  const url = lingering.get(reference)
  if (!url || holders.has(reference)) return
  lingering.delete(reference)
  URL.revokeObjectURL(url)
}

/** What can be shown without waiting. */
function readyUrl(reference: string | null | undefined): string | null {
  if (!reference) return null
  return isLocal(reference) ? reference : (cache.get(reference) ?? lingering.get(reference) ?? null)
}

/** The same for components: the URL is there at once when the image was loaded before. */
export function useAuthedImageUrl(reference: string | null | undefined): { url: string | null; error: boolean } {
  const [settled, setSettled] = useState<{ reference: string; url: string | null } | null>(null)

  useEffect(() => {
    if (!reference) return
    const release = holdImage(reference)
    let wanted = true
    const settle = (url: string | null) => {
      if (wanted) setSettled({ reference, url })
    }
    fetchAuthedImage(reference).then(settle, () => settle(null))
    return () => {
      wanted = false
      release()
    }
  }, [reference])

  if (settled && settled.reference === reference) return { url: settled.url, error: settled.url === null }
  return { url: readyUrl(reference), error: false }
}
