import { sweep } from './drawings.fixture.ts'

sweep(2)
