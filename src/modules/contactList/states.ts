import type { Tone } from '@/components/Status';
import type { LiaisonSheet } from './api';

type State = readonly [tone: Tone, word: string];
type Known = Pick<LiaisonSheet, 'status' | 'customerStatus' | 'isSign'>;

const accepted = (isSign?: boolean): State => ['done', isSign ? '已受理签字' : '已受理'];

export const FAILED = 2;
export const TO_REVIEW = 3;
export const ACCEPTED = 4;

/** Where a sheet stands for development and for the business staff. */
export const stateOf = ({ status = -1, isSign }: Known): State | undefined =>
  (
    [
      ['waiting', '未处理'],
      ['refused', '开发驳回'],
      ['refused', '不通过'],
      ['waiting', '待审核'],
      accepted(isSign),
    ] as const
  )[status];

export const titleOf = ({ status = -1 }: Known) =>
  ['问题详情', '开发驳回', '驳回意见', '待审核状态', '问题已受理'][status] ?? '';

export const CUSTOMER_ACCEPTED = 3;

/** Where it stands for the customer who raised it. */
export const customerStateOf = ({ customerStatus = -1, isSign }: Known): State | undefined =>
  ([['waiting', '未处理'], ['running', '处理中'], ['refused', '开发驳回'], accepted(isSign)] as const)[customerStatus];

export const customerTitleOf = ({ customerStatus = -1 }: Known) =>
  ['需求审核', '需求审核', '需求审核', '技术答复'][customerStatus] ?? '';

export const STEPS = ['客户提出', '开发答复', '商务审核', '客户签字'] as const;

/** Whose turn it is, as a place in `STEPS`; a failed review leads back to development. */
export const stepOf = ({ status = 0, isSign }: Known) => (isSign ? STEPS.length : ([1, 1, 1, 2, 3][status] ?? 1));

/** The same as the customer is told it. */
export const customerStepOf = ({ customerStatus = 0, isSign }: Known) =>
  customerStatus === CUSTOMER_ACCEPTED && isSign ? STEPS.length : ([1, 2, 1, 3][customerStatus] ?? 1);
