import { sweep } from './drawings.fixture.ts'

sweep(3)
