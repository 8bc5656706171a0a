import { client, type Page, toPage } from '@/api/client';
import { writtenBy } from '@/api/ids';
import { isPage } from '@/api/pages';
import { sideSend } from '@/api/sideSend';
import { AppConfig } from '@/config/AppConfig';
import type { Contract, ContractText } from './contracts/contract';
import { salarySystem, tenantId } from './session';
import type { PaySlip, PaySlipMonth } from './slips/slip';

/** The service wants the tenant beside the token. */
export const tenantHeader = (): Record<string, string> =>
  tenantId.get() ? { 'Tenant-Id': writtenBy(AppConfig.PQ_BASE_URL, String(tenantId.get())) } : {};

const { get, list, post } = client({
  baseUrl: AppConfig.PQ_BASE_URL,
  pageFields: ['pageNum', 'pageSize'],
  send: sideSend(salarySystem, { headers: tenantHeader, strict: true }),
});

const SLIPS = '/api/pelora/salary/my-salary-details';

interface ContractQuery {
  contractStatus?: string;
}
const contracts = get<ContractQuery & { pageNum: number; pageSize: number }>(
  '/api/pelora/contract/mobile/instance/page',
);

/** The operations of the salary service. */
export const SalaryApiService = {
  getMySalaryMonthDetails: list<object, PaySlipMonth>(SLIPS),
  getMySalaryMonthDetailInfo: get<{ id: string }, PaySlip>(`${SLIPS}/:id`),
  /** The file is the signature, as the object store has it. */
  confirmMySalaryMonthDetail: post<{
    id: string;
    salaryMonthDetailId: string;
    fileId: string;
    fileName: string;
    fileUrl: string;
    fileType: string;
  }>(`${SLIPS}/:id/confirm`),
  objectToMySalaryMonthDetail: post<{ id: string; description: string; photoUrls: string[] }>(`${SLIPS}/:id/objection`),

  /** Where the service names no list nothing has changed since `before`. */
  async getContractList(query: ContractQuery, pageNum: number, pageSize: number, before?: Page<Contract>) {
    const answer = await contracts({ ...query, pageNum, pageSize });
    return before && !Array.isArray(answer) && !isPage(answer) ? before : toPage<Contract>(answer, pageNum);
  },
  getContractSign: get<{ id: string }, ContractText>('/api/pelora/contract/mobile/sign'),
  /** `signatureImage` is an address in the object store, or the picture itself as base64. */
  contractSignSubmit: post<{ instanceId: string; signatureImage: string }>('/api/pelora/contract/mobile/sign/submit'),
};

/** The record of that id, which it may not name itself. Where there is none, the service answers an empty one. */
export const recordOf = <Data extends { id: string }>(id: string, record: Data | null | undefined) =>
  record && Object.keys(record).length ? { ...record, id: record.id || id } : undefined;
