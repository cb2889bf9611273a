import { Server } from 'socket.io'
import { personOfToken } from '#model/family/people.ts'
import { pupils as allPupils, maySee } from '#model/family/pupils.ts'
import { liveOf } from '#model/practice/presence.ts'
import { control, onStart } from '#server/answer.ts'
import { isFromHere } from '#server/callers.ts'
import { forbidden } from '#server/errors.ts'
import { memory } from '#server/store.ts'

const CHANNEL = /^\/ws\/behavior\/([^/]+)$/
const PUSH_MS = 2000

const line = memory((): { server?: Server; refusals: number } => ({ refusals: 0 }))

const pupilOf = (channel: string) => decodeURIComponent(channel.replace(CHANNEL, '$1'))

onStart(({ servers: [pupils], inWorld }) => {
  const state = line()
  const server = new Server(pupils, {
    serveClient: false,
    cors: { origin: true },
    cleanupEmptyChildNamespaces: true,
    // `cors` binds no web socket.
    allowRequest: (request, decide) => decide(null, isFromHere(request) && state.refusals-- <= 0),
  })
  state.server = server

  server
    .of(CHANNEL)
    .use(({ handshake, nsp }, next) => {
      try {
        const isAdmitted = inWorld(() => maySee(personOfToken(String(handshake.auth.token)), pupilOf(nsp.name)))
        next(isAdmitted ? undefined : forbidden('没有权限查看该学生'))
      } catch (refusal) {
        next(refusal as Error)
      }
    })
    .on('connection', (socket) => {
      const push = () =>
        inWorld(() => {
          const studentId = pupilOf(socket.nsp.name)
          // Nothing may be noted of a child that was deleted meanwhile.
          if (allPupils().some(({ _id }) => _id === studentId)) socket.emit('behavior:live', liveOf(studentId))
          else socket.disconnect()
        })
      const timer = setInterval(push, PUSH_MS)
      socket.on('disconnect', () => clearInterval(timer))
      push()
    })

  // The HTTP server is the service's to close.
  return () => server.engine.close()
})

/** Cuts every connection as a failing network would, and turns away so many attempts to come back. */
control<{ refusals?: number }>('POST /behavior/cut', ({ body }) => {
  line().refusals = body.refusals ?? 0
  line().server?.engine.close()
})
