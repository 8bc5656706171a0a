import { client } from '@/api/client';
import { HealthApi, type ReturnWorkApplication } from '@/api/HealthApi';
import type { Label } from '@/platform/printLabel';

export interface SymptomOption {
  id: string | number;
  value: string;
}

/** Somebody found by name or number. */
export interface OperatorOutputDto {
  id: string;
  /** What stands in their code. */
  code: string;
  realName: string;
  userNo?: string;
  departmentTitle?: string;
  phoneNumber?: string;
}

/** One check of a person's health, as it is sent. */
export interface OperatorDayConditionConfirm {
  operatorId: string;
  /** An instant. */
  conditionDate: string;
  memo: string | null;
  address: string | null;
  temperature: string | null;
  tenantId: string;
  /** The ids of the symptoms, "3,1"; nothing for a healthy person. */
  symptom: string | null;
  /** True for a healthy person. */
  isSymptom: boolean;
}

/** The same, as it is listed. */
export interface ConfirmConditionRecord {
  id?: string;
  createTime: string;
  address?: string | null;
  /** Who checked, and who was checked. */
  confirmOperatorName: string;
  operatorName: string;
  phone?: string | null;
  /** Nothing for a healthy person. */
  symptom?: string | null;
  symptomList?: SymptomOption[] | null;
}

interface DaySummary {
  confirmConditionListDtos?: ConfirmConditionRecord[] | null;
  totalPeople?: number;
  unusualPeople?: number;
}

/** How somebody was on one of the days before their return. */
export interface DailyConditionRecord {
  conditionDate: string;
  isStayHome: boolean;
  /** "健康", or the symptoms in words. */
  symptom: string;
  outMemo?: string | null;
}

/** As a list hands it on; its id alone is enough to open it. */
export type ReturnKey = Pick<ReturnWorkApplication, 'id'> & Partial<ReturnWorkApplication>;

/** An application to return to work with its days, and with what the approver wrote. */
export interface ReturnWorkRecord extends ReturnWorkApplication {
  dayConditionList?: DailyConditionRecord[] | null;
  auditOpinion?: string | null;
}

const { get, post, postGet, postList, loadAll, postAll } = client();

/** The health and return-to-work operations of the main back end. */
export const JKApiService = {
  ...HealthApi,

  // Checking people's health
  GetOperatorOutputDtoList: postAll<{ filter: string; tenantId: string }, OperatorOutputDto>(
    '/api/Operator/GetOperatorOutputDtoList',
  ),
  GetSymptomRule: loadAll<SymptomOption>('/api/OperatorReturn/GetSymptomRule'),
  AddOperatorDayConditionConfirm: post<OperatorDayConditionConfirm>(
    '/api/OpDayConConfirm/AddOperatorDayConditionConfirm',
    { ids: 'text' },
  ),
  /** What the label printer prints. */
  GetQRCode2: get<{ userId: string; isStatic: boolean }, Label>('/api/Operator/GetQRCode2'),
  GetConfirmConditionList: postGet<{ conditionDate: string; operatorId: string }, DaySummary | null>(
    '/api/OpDayConConfirm/GetConfirmConditionList',
  ),
  GetConfirmConditionSelfList: postList<object, ConfirmConditionRecord>(
    '/api/OpDayConConfirm/GetConfirmConditionSelfList',
  ),

  // Returning to work
  GetOperatorReturnWorkEditDto: get<{ guid: string }, ReturnWorkRecord | null>(
    '/api/OperatorReturn/GetOperatorReturnWorkEditDto',
  ),
  RevokeOperatorReturnWork: get<{ guid: string }>('/api/OperatorReturn/RevokeOperatorReturnWork', { asks: false }),
  AuditOperatorReturnWork: post<{
    operatorReturnId: string;
    isPass: boolean;
    auditOpinion: string | null;
    operatorId: string;
    auditNext: boolean;
  }>('/api/OperatorReturn/AuditOperatorReturnWork'),
};
