/*
 * Shows the form for a new document or a stored one, depending on whether the screen's params
 * carry an id. A stored document is loaded and turned into a draft by draftOf; a new one starts
 * from newDraft. Keeping and submitting share the check faultOf, turn the draft into a body with
 * bodyOf, and choose between creating and editing by that same id. Each then leads to the list tab
 * where the document is to be found.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { proposedMe } from '../api';
import { DocumentApi, loadDocument } from './api';
import { DocumentLines } from './DocumentLines';
import { bodyOf, type DocumentDraft, draftOf, sumOf } from './document';

/**
 * Where proposedMe names nobody, the applicant stays empty and faultOf asks for one. The
 * department name is copied to deptTitle, because the form and bodyOf read it from there.
 */
const newDraft = async (): Promise<DocumentDraft> => {
  const me = await proposedMe();
  return {
    day: companyToday(),
    applicant: me && { ...me, deptTitle: me.deptName },
    lines: [],
  };
};

/**
 * Names one fault at a time, in the order title, day, applicant, under the name of the field it
 * belongs to. A title of blanks counts as missing, since bodyOf trims it to nothing.
 */
const faultOf = ({ title, day, applicant }: DocumentDraft) => {
  if (!title?.trim()) return { title: '请输入报销标题' };
  if (!day) return { day: '请选择单据日期' };
  return applicant ? undefined : { applicant: '请选择申请人' };
};

/** A document with its costs, to be kept as a draft or submitted. */
export default function ErpMyReimbursementAdd() {
  // Only the id is taken from the row; the rest is loaded, as a row of the list doesn't carry the
  // detail lines.
  const id = useScreen<'ErpMyReimbursementAdd'>().params.preData?.id;
  useHeader({ title: id ? '编辑报销' : '新建报销' });
  return (
    <RecordForm<DocumentDraft>
      initial={async () => (id ? draftOf(await loadDocument(id)) : newDraft())}
      decides={!!id}
      groups={[
        {
          fields: [
            { name: 'title', label: '报销标题', kind: 'text', max: 100, placeholder: '如：杭州 恒越机电供货谈判' },
          ],
        },
        {
          fields: [
            {
              name: 'lines',
              label: '费用明细',
              kind: 'custom',
              // The applicant chosen at the moment goes along, so that a line names the person it
              // belongs to only where that is somebody else.
              draw: ({ lines, applicant }, set) => (
                <DocumentLines id={id} lines={lines} applicantId={applicant?.id} onChange={set} />
              ),
            },
          ],
        },
        {
          fields: [
            {
              name: 'business',
              label: '关联业务',
              placeholder: '选填',
              ...pickedOn('ErpAssociatedTaskSelectedList', {
                text: (business) => business?.relationName,
                params: ({ business }: DocumentDraft) => ({ chosen: business }),
              }),
            },
            {
              name: 'applicant',
              label: '申请人',
              required: true,
              ...pickedOn('ErpDepartmentTreePage', {
                // Without a department the name stands alone, with no dot after it.
                text: ({ realName, deptTitle }) => [realName, deptTitle].filter(Boolean).join(' · '),
                params: ({ applicant }: DocumentDraft) => ({ selectedPersonItem: applicant }),
              }),
            },
            { name: 'day', label: '单据日期', kind: 'date', required: true },
          ],
        },
      ]}
      sum={({ lines }) => ({
        value: <Yuan value={sumOf(lines)} className="type-22" />,
        note: `${lines.length} 笔费用`,
      })}
      others={[
        {
          text: '暂存',
          look: 'plain',
          check: faultOf,
          send: async (draft) => {
            // The first time a draft is kept, its day goes out as 2027-03-09; kept again under its
            // id, it goes out as 2027-03-09T12:00:00.000Z.
            const body = bodyOf(draft, !id);
            await (id ? DocumentApi.expenseEdit({ id, ...body }) : DocumentApi.expenseCreate(body));
          },
          done: { toast: '暂存成功', list: () => void push('ErpMyReimbursementList', { tab: 'drafts' }) },
        },
      ]}
      check={faultOf}
      send={async (draft) => {
        // False for a new document too: whatever is submitted carries its day as noon in UTC.
        const body = bodyOf(draft, false);
        await (id ? DocumentApi.expenseEditAndSumbit({ id, ...body }) : DocumentApi.expenseCreateAndSumbit(body));
      }}
      done={{
        toast: '提交成功',
        list: () => void push('ErpMyReimbursementList', { tab: 'waiting' }),
      }}
    />
  );
}
