/*
 * Answers what page frames ask for with fixed data: notifications, a pet, quests, gifts and a
 * switch. Registration is put off so that a route from another area wins over the one here.
 */
import type { Area } from '../service.ts'

/**
 * The name goes into both the pet and the list of pets, which keeps the two in step.
 */
const petOf = (name: string) => ({
  enabled: true,
  hasPet: true,
  pet: {
    name,
    speciesId: 'cat',
    speciesName: '小猫',
    ear: 'point',
    defaultColor: '#f6b26b',
    stage: 'juvenile',
    level: 3,
    exp: 40,
    mood: 'happy',
    moodEmoji: '😊',
    moodLabel: '开心',
    moodHint: '今天的状态很好',
    satiety: 76,
    cleanliness: 82,
    intimacy: 35,
    attributes: { wisdom: 3, express: 2, practice: 4, vitality: 2, inspire: 1 },
    cooldowns: { feedLeftSec: 0, cleanLeftSec: 0, playLeftSec: 0 },
    playToday: 0,
    playCapPerDay: 5,
    outfit: null,
    accessories: [],
  },
  pets: [{ speciesId: 'cat', name, speciesName: '小猫', icon: '🐱', level: 3, isMain: true }],
  house: null,
})

/**
 * Progress that reaches the target makes a quest claimable: 5 of 5 is, 4 of 10 stays active.
 */
const quest = (questId: string, icon: string, name: string, progress: number, target: number, reward: number) => ({
  questId,
  period: 'daily',
  name,
  icon,
  description: `${name}，领取 ${reward} 颗糖豆`,
  reward,
  progress,
  target,
  status: progress >= target ? 'claimable' : 'active',
})

/** What the shells ask for while any page is open. */
const ANSWERS: Record<string, () => object> = {
  '/notifications/summary': () => ({ unread: 3, total: 12, byType: { plan_ready: 1, reminder: 2 } }),
  '/students/:id/pet': () => petOf('豆包'),
  '/students/:id/quests': () => [
    quest('daily-answer', '✏️', '今天答对 5 题', 5, 5, 10),
    quest('daily-reading', '📖', '精读一篇短文', 1, 1, 8),
    quest('daily-review', '🔁', '复习 10 个单词', 4, 10, 6),
  ],
  '/students/:id/gifts': () => ({ items: [], pending: 0 }),
  '/partner/switch': () => ({ enabled: true }),
}

const shell: Area = ({ app, person }) => {
  // After all areas: one that answers a route itself takes it over from here.
  app.register(async (last) => {
    for (const [path, answer] of Object.entries(ANSWERS)) {
      // Registering the same method and path twice would fail. The check needs the prefix written
      // out, whereas last.get adds it by itself.
      if (last.hasRoute({ method: 'GET', url: `${last.prefix}${path}` })) continue
      last.get(path, async (request) => {
        person(request)
        // Calling the function builds a new object for each request.
        return answer()
      })
    }
  })
}

export default shell
