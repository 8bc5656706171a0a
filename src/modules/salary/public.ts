export { salarySystem } from './session';
export { slipsToConfirm } from './slips/slipsToConfirm';
