/*
 * Declares the requests of the gate: checking a scanned code, two paged lists of visits, the
 * members of one visit, and changing one member.
 */
import { client } from '@/api/client';
import type { BookEntry, GateRecord, GateVerdict, VisitorRecordMember } from '../api';

const { post, list, all } = client();

/**
 * The check names `visitorRecordMembers` under `nulls` because `verdictOf` treats null there
 * differently from an absent field: null leaves the decision to `isPass`, while anything else,
 * undefined included, means that cards come first.
 */
export const GateApi = {
  CheckVisitorRecordDoorer: post<{ code: string }, GateVerdict | null>('/api/Visitor/CheckVisitorRecordDoorer', {
    nulls: ['visitorRecordMembers'],
  }),
  /** `times` counts the days back. */
  GetVisitorRecordScanListByPage: list<{ isAll: boolean; times?: number }, GateRecord>(
    '/api/Visitor/GetVisitorRecordScanListByPage',
  ),
  GetVisitorRecordScanAutoListByPage: list<{ type: 2; visitorsTypeCode: string | null }, BookEntry>(
    '/api/Visitor/GetVisitorRecordScanAutoListByPage',
  ),
  GetVisitorRecordMemberList: all<{ id: string }, VisitorRecordMember>('/api/Visitor/GetVisitorRecordMemberList'),
  EditVisitorRecordMember: post<VisitorRecordMember & { isOCR: boolean }>('/api/Visitor/EditVisitorRecordMember'),
};
