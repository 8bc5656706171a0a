/*
 * Edits one cost and answers with it to the screen that asked, instead of sending it. The draft
 * comes from preData through costDraft, or is empty but for the belonger. While it is filled in,
 * needs decides which fields show and which are required, and faultOf judges the amount. On
 * submit, prepare first settles the file group and then answers with the line that lineOf makes of
 * the draft.
 */
import { useEffect, useRef } from 'react';
import { Card } from '@/components/Card';
import { proposedBy } from '@/components/claims/invoice';
import type { Field, FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { useControlId } from '@/components/form/useControlId';
import { AppConfig } from '@/config/AppConfig';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ErpApiService, proposedMe } from '../api';
import type { Attachment, Relation } from '../records';
import { daysIn, lengthWords } from '../related/trips';
import { attachmentOf, attachmentsOf } from './attachments';
import { CostInvoices } from './CostInvoices';
import { type CostDraft, costDraft, faultOf, lineOf, needs, typesFor } from './cost';

/** The same field twice, of which one shows: where something holds it is required. */
const requiredWhere = (
  holds: (draft: CostDraft) => boolean,
  required: string,
  { when = () => true, ...field }: Field<CostDraft>,
): Field<CostDraft>[] => [
  { ...field, required, when: (draft) => when(draft) && holds(draft) },
  { ...field, placeholder: '选填', when: (draft) => when(draft) && !holds(draft) },
];

/**
 * Hides trips and business for a temporary task. They may still be in the draft, but lineOf sends
 * only the field work of such a cost.
 */
const isPlanned = ({ isTemporaryTask }: CostDraft) => !isTemporaryTask;

/**
 * Depends on nothing but the draft, so it can stand outside the component. A meal (00100003) at
 * first requires city and business; once field work is picked, business turns optional and the
 * city stays required.
 */
const belonging: FieldGroup<CostDraft> = {
  fields: [
    ...requiredWhere((draft) => needs(draft).city, '请选择城市', {
      name: 'city',
      label: '城市',
      kind: 'region',
      cities: true,
      // Planned fuel shows trips in place of the city. A city chosen before the type was switched
      // stays in the draft, and lineOf leaves it out.
      when: (draft) => !needs(draft).trips,
    }),
    ...requiredWhere((draft) => needs(draft).trips, '请选择油费补贴', {
      name: 'trips',
      label: '油费补贴',
      // Trips that the draft already holds stay visible after a switch to another type, since
      // lineOf would still send them. They are optional then.
      when: (draft) => isPlanned(draft) && (needs(draft).trips || draft.trips.length > 0),
      // The days of the trips are proposed only while no date is set, so a date chosen by hand
      // isn't overwritten.
      also: (trips: Relation[], { date }) => (date ? {} : daysIn(trips)),
      ...pickedOn('ErpSignlnfoSelectedList', {
        text: lengthWords,
        params: ({ trips }: CostDraft) => ({ preData: trips }),
      }),
    }),
    ...requiredWhere((draft) => needs(draft).business, '请选择关联业务', {
      name: 'business',
      label: '关联业务',
      when: isPlanned,
      ...pickedOn('ErpAssociatedTaskSelectedList', {
        text: (business) => business?.relationName,
        params: ({ business }: CostDraft) => ({ chosen: business }),
      }),
    }),
    {
      name: 'fieldWork',
      label: '外勤记录',
      placeholder: '选填',
      ...pickedOn('ErpAllOutInfoSeletedList', {
        // Names the first record only. costDraft keeps just the last field work of a stored cost,
        // so there is no second one to name after loading.
        text: ([record]) => record?.name || record?.relationName,
        params: ({ fieldWork }: CostDraft) => ({ preData: fieldWork }),
      }),
    },
    { name: 'isTemporaryTask', label: '临时任务', kind: 'switch' },
  ],
};

/** One cost of a document, which takes it over. Only its invoices and files are stored at once. */
export default function ErpExpenseAdd() {
  const { claimKey, preData } = useScreen<'ErpExpenseAdd'>().params;
  const answer = useAnswer<'ErpExpenseAdd'>();
  // A new cost has no preData and gets the known types as they are. The same list later gives
  // lineOf the name for the chosen code.
  const types = typesFor(preData ?? {});
  const { files, filesRoot: root } = preData ?? {};
  // Filled only where preData brings both files and filesRoot, as the answer at the end of this
  // form does: a cost that was edited before and is opened again.
  const before = files && root && { controlId: root.oldFkId, files };
  const { uploadImageService, filesRoot, namedRoot } = useControlId(ErpApiService, AppConfig.ERP_BASE_URL, before);
  /** The group is the cost's own already: what was added to it goes when the cost is left as it was. */
  const isTaken = useRef(false);
  // The cleanup is the one of the first render, so it restores the files that the cost came with.
  // It can still tell whether the cost was taken over, because isTaken is a ref; a state value
  // would be stuck at false. A failure is swallowed, as the form is gone by then.
  useEffect(
    () => () => {
      if (before && !isTaken.current) void filesRoot(before.files).catch(() => {});
    },
    [],
  );
  return (
    <RecordForm<CostDraft>
      initial={async () => {
        // The service's files are loaded even if preData has its own. Those of preData fill the
        // field, while the service's are kept as stored for prepare.
        if (preData) return costDraft(preData, await attachmentsOf(preData.id));
        const me = await proposedMe();
        // If nobody is found, the belonger stays undefined and the required field asks for one.
        return costDraft({ belongerId: me?.id, belongerName: me?.realName });
      }}
      groups={[
        {
          fields: [
            {
              name: 'type',
              label: '费用类型',
              kind: 'choice',
              look: 'boxes',
              required: '请选择费用类型',
              options: types.map(({ code, text }) => ({ value: code, label: text })),
            },
            { name: 'amount', label: '报销金额', kind: 'amount', unit: '元', required: '请输入报销金额' },
          ],
        },
        belonging,
        {
          fields: [
            { name: 'date', label: '开始日期', kind: 'date', required: '请选择开始日期' },
            { name: 'endDate', label: '结束日期', kind: 'date', placeholder: '选填', min: ({ date }) => date },
            {
              name: 'belonger',
              label: '归属人',
              required: '请选择归属人',
              ...pickedOn('ErpDepartmentTreePage', {
                text: ({ realName }) => realName,
                params: ({ belonger }: CostDraft) => ({ selectedPersonItem: belonger }),
              }),
            },
            ...requiredWhere((draft) => needs(draft).reason, '请输入事由说明', {
              name: 'memo',
              label: '事由说明',
              kind: 'memo',
            }),
          ],
        },
        {
          fields: [
            {
              name: 'files',
              label: '附件',
              kind: 'files',
              photos: true,
              placeholder: '选填',
              // Reshaped in the same way as the files that attachmentsOf loads, so new and stored
              // ones are alike in the draft.
              upload: async (file) => attachmentOf(await uploadImageService(file)),
            },
          ],
        },
      ]}
      top={(draft, patch) => (
        <Card>
          <CostInvoices
            claimKey={claimKey}
            invoices={draft.invoices}
            onChange={(invoices) => patch({ invoices })}
            onNew={(stored) => patch({ invoices: [...draft.invoices, ...stored], ...proposedBy(stored[0], draft) })}
          />
        </Card>
      )}
      check={faultOf}
      submitText="确定"
      prepare={async (draft) => {
        // The field's type also allows photos. The cast relies on each file having gone through
        // upload by now.
        const files = draft.files as Attachment[];
        // This comes before isTaken is set: if it fails, the cost counts as not taken over, and
        // leaving the form still restores the old files.
        const root = await namedRoot(files, { id: draft.id, files: draft.stored });
        return () => {
          // Has to be set before the answer, since closing the form runs the cleanup, which would
          // otherwise take the added files out again.
          isTaken.current = true;
          // lineOf drops the files, so they are put back here along with their root. Opening the
          // cost again finds both in preData.
          answer({ ...lineOf(draft, types), files, filesRoot: root });
        };
      }}
      done={{ list: 'nowhere' }}
    />
  );
}
