/*
 * Sweeps the operator's console routes, one test each, in a single window.
 */
import { sweep } from './sweep.ts'

await sweep('operator')
