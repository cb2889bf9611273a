/** Sent after notifications were marked read: navigation badges and the unread counter load again. */
export const UNREAD_CHANGED_EVENT = 'vellora:unread-changed'
/** Sent after the pupil put life skills on or off. */
export const EQUIPPED_SKILLS_CHANGED_EVENT = 'vellora:equipped-skills-changed'
