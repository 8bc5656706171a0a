import { costClient } from '../api';
import type { Loan } from '../records';

const { get, post, postList, remove } = costClient;

export interface LoanBody {
  borrowUserId: string;
  borrowUserName: string;
  borrowAmount: number;
  borrowReason: string;
  expectedRepayDate: string;
  relateProjectId: string | null;
  /** 0 by transfer, 1 in cash, 2 by online banking. */
  settlementType: number;
  paymentAccountId: string;
  remark: string;
}

export const LoanApi = {
  /** `category` 1 not paid out yet, 2 to be paid back, 3 done. */
  getMyBorrowPageList: postList<{ category: number; keyword: string }, Loan>('/api/cost/borrow/order/GetMyPageList'),
  getBorrowOrder: get<{ id: string }, Loan>('/api/cost/borrow/order/:id'),
  createBorrowOrder: post<LoanBody, string>('/api/cost/borrow/order/Create'),
  deleteBorrowOrder: remove<{ id: string }>('/api/cost/borrow/order/Delete'),
};
