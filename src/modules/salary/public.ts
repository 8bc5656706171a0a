export { salarySystem } from './session';
