/*
 * Sweeps the designer's routes, one test each, in a single window.
 */
import { sweep } from './sweep.ts'

await sweep('designer')
