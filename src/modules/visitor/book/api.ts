/*
 * Declares the two reads behind the visit register and the shape of a detailed record. The list
 * takes a category code that may be null, and the detail may come back as null, so whoever asks
 * for it has to cope with both a missing record and null member or car lists.
 */
import { client } from '@/api/client';
import type { BookEntry, BusinessReceipt, Car, ReceptionReceipt, VisitFacts, VisitorRecordMember } from '../api';

export interface BookRecord {
  visitorRecord: VisitFacts;
  visitorRecordMemberDtos: VisitorRecordMember[] | null;
  visitorRecordCarDtos: Car[] | null;
  visitorRecordReception?: ReceptionReceipt | null;
  visitorRecordBusiness?: BusinessReceipt | null;
}

const { get, list } = client();

export const VisitorBookApi = {
  GetVisitorRecordAccountPaged: list<{ type: 2; visitorsTypeCode: string | null }, BookEntry>(
    '/api/Visitor/GetVisitorRecordAccountPaged',
  ),
  GetVisitorRecordAccountDetail: get<{ id: string }, BookRecord | null>('/api/Visitor/GetVisitorRecordAccountDetail'),
};
