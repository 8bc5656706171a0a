import { event } from './bus';

