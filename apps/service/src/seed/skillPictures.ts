/** In the order of the seeded skills. */
const SIGNS = [
  ...'🧮📏⚖🍰🔣🔍📒👣🗂🃏🔑💬📐🏮🍡⏳📖📰🖍✅🩺🍅📋',
  ...'📝🗺🔁🏰🎵🔭📕📊✂🧩🧪👂🙋🎤👋✉⚔🤝✋🧑🪞📞🕊🧭🌟🎯🪜👥⏰📣🗄🧾🖥🎙📮🔎🚩☂🪑🎒🛒🐷🍳🚌🧳🔧🥛🌙🛡🌿🎈🏃💡🌈📜🪶🕊📦🎨🔀🏷🎲🎬🏮🛠🌀🔢⏪❌🔗⚗📌🌉🧊🪙🪄📓',
]

export function skillPicture(skillId: string): string | undefined {
  const sign = SIGNS.find((_, index) => skillId === `skill-${index + 1}`)
  return (
    sign &&
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#f6f8fc"/><text x="32" y="33" font-size="30" text-anchor="middle" dominant-baseline="central">${sign}\uFE0F</text></svg>`
  )
}
