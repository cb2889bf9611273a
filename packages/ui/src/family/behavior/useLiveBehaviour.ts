import { useEffect, useEffectEvent, useState } from 'react'
import { io, type Socket } from 'socket.io-client'
import { usePoll } from '#kit/data/usePoll.ts'
import { behaviorApi, type LiveBehaviour } from '#service/api/behaviorApi.ts'
import { API_BASE, CLIENT_TYPE, CLIENT_VERSION, getAccessToken } from '#service/identity.ts'
import { REFRESH_MS } from './behaviorRules.ts'

export type ChannelStatus = 'connecting' | 'connected' | 'offline'

function openChannel(studentId: string): Socket {
  return io(`${API_BASE.replace('/api/v1', '')}/ws/behavior/${encodeURIComponent(studentId)}`, {
    reconnectionAttempts: 3,
    timeout: 5000,
    // Read at each attempt: the token may have been renewed since the last one.
    auth: (send) => send({ token: getAccessToken() ?? undefined }),
    extraHeaders: { 'X-Client-Type': CLIENT_TYPE, 'X-Client-Version': CLIENT_VERSION },
  })
}

/**
 * What the child is doing now: pushed over the channel, and polled beside it. The later arrival counts.
 * The caller is mounted anew for each child.
 */
export function useLiveBehaviour(studentId: string) {
  const [snapshot, setSnapshot] = useState<LiveBehaviour | null>(null)
  const [status, setStatus] = useState<ChannelStatus>('connecting')

  const poll = () => behaviorApi.live(studentId).then(setSnapshot, () => setSnapshot(null))
  usePoll(poll, REFRESH_MS)
  const fallBack = useEffectEvent(() => {
    setStatus('offline')
    poll()
  })

  useEffect(() => {
    let channel: Socket | undefined
    try {
      channel = openChannel(studentId)
      channel.on('connect', () => setStatus('connected'))
      channel.on('connect_error', () => fallBack())
      channel.on('behavior:live', setSnapshot)
    } catch {
      fallBack()
    }
    return () => {
      channel?.off().close()
    }
  }, [studentId])

  return { snapshot, status }
}
