/*
 * Collects a document, a reason and a planned return time, and hands them in as a loan that waits
 * for approval. The document comes from the archive's picker screen; after sending, the way leads
 * to the list of loans.
 */
import { me } from '@/api/me';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import { type ArchivesDoc, DAApiService } from './api';
import { PENDING } from './states';

interface Loan {
  doc?: ArchivesDoc;
  reason: string;
  planReturnTime?: string;
}

/** Asks to borrow a document of the archive. */
export default function FileLoanApply() {
  return (
    <RecordForm<Loan>
      initial={{ reason: '' }}
      groups={[
        {
          fields: [
            {
              name: 'doc',
              label: '借阅档案',
              required: '请选择借阅档案',
              ...pickedOn('ArchivesDocInfosList', {
                text: ({ docName }) => docName,
                // Hands the present choice to the picker, so that it can be shown as chosen there.
                params: ({ doc }: Loan) => ({ selectedDocItem: doc }),
              }),
            },
            {
              name: 'planReturnTime',
              label: '预计归还',
              kind: 'date',
              precision: 'minute',
              // Cut after the minutes, as in YYYY-MM-DDTHH:mm, to match the field's precision; as
              // a function it isn't fixed when the form is drawn.
              min: () => companyNow().slice(0, 16),
            },
          ],
        },
        {
          title: '借阅理由',
          fields: [{ name: 'reason', label: '借阅理由', kind: 'memo', required: '请输入借阅理由' }],
        },
      ]}
      submitText="提交申请"
      send={async ({ doc, reason, planReturnTime }) => {
        // The borrower is read on sending, and is whoever is signed in then.
        const { userGuid, userName } = await me();
        return DAApiService.CreateOrUpdateReq({
          docId: doc!.docId,
          docName: doc!.docName,
          planReturnTime: planReturnTime ?? null,
          reason,
          approvalStatus: PENDING,
          createUserGuid: userGuid,
          createUserName: userName,
        });
      }}
      done={{
        toast: '新增成功',
        list: () => void push('FileLoanApplyList'),
      }}
    />
  );
}
