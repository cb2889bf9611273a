const SUBJECT_TONES = ['语文', '英语', '数学', '物理', '化学', '科学', '生物', '历史', '地理', '道法']

/** The colour of a subject; one without a colour of its own takes it from its place in the caller's list. */
export function subjectToneVar(subject: string | null | undefined, index = 0): string {
  const place = SUBJECT_TONES.indexOf(subject ?? '')
  return `var(--subj-${(place < 0 ? index % SUBJECT_TONES.length : place) + 1})`
}
