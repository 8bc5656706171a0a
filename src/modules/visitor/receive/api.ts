/*
 * Binds the requests about receptions and business receipts to their paths and types. The two
 * calls that may carry pictures, `FinishReceive` and `AddVisitorRecordBusiness`, take `FormData`;
 * the others take plain fields.
 */
import { client } from '@/api/client';
import type { BusinessReceipt, BusinessRow, Car, ReceptionRow, VisitFacts, VisitorRecordMember } from '../api';

/**
 * The times carry the state: neither is set before the start, `receptionTime` alone while it runs,
 * and `finishTime` once it is over.
 */
export interface Reception extends VisitFacts {
  /**
   * The level's code, which is what gets compared and sent; its name is for display.
   */
  receptionLevel?: string | null;
  /** When it began. */
  receptionTime?: string | null;
  /** When it was over. */
  finishTime?: string | null;
  tenantId: string | number;
  visitorRecordMembers: VisitorRecordMember[] | null;
  visitorRecordCars: Car[] | null;
}

/**
 * `list` makes calls that also take a page and a size, `all` calls that take the fields alone.
 */
const { get, post, list, all } = client();

export const ReceptionApi = {
  GetVisitorRecordReceptionList: all<{ receptionLevel: string | null }, ReceptionRow>(
    '/api/Visitor/GetVisitorRecordReceptionList',
  ),
  GetVisitorRecordReception: get<{ id: string }, Reception | null>('/api/Visitor/GetVisitorRecordReception'),
  BeginReceive: post<{ id: string }>('/api/Visitor/BeginReceive'),
  EditReceptionLevel: post<{ id: string; receptionLevel: string | null }>('/api/Visitor/EditReceptionLevel'),
  FinishReceive: post<FormData>('/api/Visitor/FinishReceive'),
  /** `status`: 1 those that wait for a receipt, 2 those that have one, 0 both. */
  GetVisitorRecordBusinessList: list<{ status: number }, BusinessRow>('/api/Visitor/GetVisitorRecordBusinessList'),
  GetVisitorRecordBusiness: get<{ id: string }, BusinessReceipt | null>('/api/Visitor/GetVisitorRecordBusiness'),
  AddVisitorRecordBusiness: post<FormData>('/api/Visitor/AddVisitorRecordBusiness'),
};
