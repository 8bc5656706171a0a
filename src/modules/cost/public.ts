export { costSystem } from './session';
