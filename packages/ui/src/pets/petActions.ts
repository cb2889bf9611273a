// Pet actions as records: their words and limits, the built-in ones, and how they become keyframes.
export * from './actions/keyframes.ts'
export * from './actions/normalize.ts'
export * from './actions/presets.ts'
export * from './actions/vocabulary.ts'
