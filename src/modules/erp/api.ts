import { goOnAfter } from '@/api/ApiException';
import { client } from '@/api/client';
import { erpIdentity } from '@/api/erpIdentity';
import { expenseSystem } from '@/api/erpSystems';
import { erpFiles } from '@/api/fileGroups';
import { sideSend } from '@/api/sideSend';
import { whenSignedIn } from '@/api/sideSystem';
import type { InvoiceReading } from '@/components/claims/invoice';
import { AppConfig } from '@/config/AppConfig';
import type { DepartmentNode, PickedPerson } from '@/utils/people';
import type { ErpInvoice } from './records';

const reach = { baseUrl: AppConfig.ERP_BASE_URL, send: sideSend(expenseSystem) };
/** Makes the operations of the expense service. Those that only one folder asks stand there. */
export const erp = client(reach);
const { get, post, postGet, loadAll } = erp;
const people = client({ ...reach, pageFields: ['Page', 'Rows'] });

export const at = (action: string) => `/api/ERP/expense/${action}`;

/** A person of the service's own directory. */
export interface ErpPerson extends PickedPerson {
  deptId?: string;
  deptTitle?: string;
}

/** What several screens ask of the expense service. */
export const ErpApiService = {
  ...erpFiles(erp),

  // People
  operatorInfo: get<{ UserId: string }, { id: string; realName: string; deptId?: string; deptName?: string } | null>(
    at('operatorInfo'),
  ),
  departmentTree: loadAll<DepartmentNode>(at('departmentTree')),
  pagedOperators: people.list<{ query: string; DepartmentGuid?: string }, ErpPerson>(at('pagedOperators')),

  // Invoices are stored as soon as they are entered; a cost names them.
  /** With the id of the invoice that is changed; one without an `id` is new. */
  uploadInvoice: post<{ expenseId?: string; invoiceDtos: ErpInvoice[] }, ErpInvoice[]>(at('uploadInvoice'), {
    harmless: true,
  }),
  deleteInvoice: post<{ id: string }>(at('deleteInvoice')),
  recognizeGeneralInvoice: postGet<{ ImageUrl: string }, InvoiceReading>(at('recognizeGeneralInvoice'), {
    plain: true,
  }),
};

/** One's own id in the expense service; whoever hasn't signed in there does so first. */
export async function myId() {
  await whenSignedIn(expenseSystem);
  return erpIdentity.userId.get();
}

export const whoAmI = async () => ErpApiService.operatorInfo({ UserId: await myId() });

/** The same where it is only a proposal: whoever fills in the form can choose somebody without it. */
export async function proposedMe() {
  const UserId = await myId();
  return (await ErpApiService.operatorInfo({ UserId }).catch(goOnAfter)) ?? undefined;
}
