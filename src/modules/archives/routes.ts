/*
 * Names the screens for lending documents and types what they take and answer. Each `screen`
 * imports its module when it is called, so a screen's code isn't loaded with this table.
 */
import { route } from '@/navigation/route';
import type { ArchivesDoc, LoanRow } from './api';

/** Lending documents. */
export const routes = {
  FileLoanApply: route({ title: '借阅申请', screen: () => import('./FileLoanApply') }),
  FileLoanApplyList: route({ title: '我的借阅', screen: () => import('./FileLoanApplyList') }),

  FileLoanApprovalList: route({ title: '我的审批', screen: () => import('./FileLoanApprovalList') }),
  FileLoanApprovalDetail: route<{ item: LoanRow }>({
    title: '借阅审批',
    // `LoanRow` demands nothing but `reqId`, so the example is a complete parameter.
    screen: () => import('./FileLoanApprovalDetail'),
    example: { item: { reqId: '1' } },
  }),

  ArchivesDocInfosList: route<{ selectedDocItem?: ArchivesDoc } | undefined, ArchivesDoc>({
    title: '选择档案',
    // Parameters may be left out altogether here, and the answer is a single document.
    screen: () => import('./ArchivesDocInfosList'),
  }),
  /** The chosen documents, in the order of choosing; it answers those that stay. */
  ArchivesDocInfosSelectedList: route<{ selectMap: ArchivesDoc[] }, ArchivesDoc[]>({
    title: '已选档案',
    screen: () => import('./ArchivesDocInfosSelectedList'),
    example: { selectMap: [{ docId: '1', docName: '华阳模具年度合同', proType: 1 }] },
  }),
};
