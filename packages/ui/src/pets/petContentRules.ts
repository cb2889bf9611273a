// The forms of ids and the measures that the catalogues and the designers' editors share.

export const PET_SPECIES_ID_PATTERN = /^sp_[a-z0-9_]+$/
export const HOUSE_THEME_ID_PATTERN = /^h_[a-z0-9_]+$/
export const FURNITURE_ID_PATTERN = /^f_[a-z0-9_]+$/
export const SHOP_ITEM_ID_PATTERN = /^i_[a-z0-9_]+$/
export const HEX_COLOR_PATTERN = /^#[0-9a-fA-F]{6}$/

/** The box in which furniture is placed and the pet walks. */
export const PET_HOUSE_CANVAS = { width: 200, height: 160 } as const

export const FURNITURE_FONT_MIN = 8
export const FURNITURE_FONT_MAX = 48
export const FURNITURE_FONT_DEFAULT = 22
