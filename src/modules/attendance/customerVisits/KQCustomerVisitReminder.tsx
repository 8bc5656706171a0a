/*
 * Serves both for a new visit and for changing one, depending on whether the screen was opened
 * with an item. A new visit starts from a blank draft; an edit loads the record by its id first.
 * Either way draftOf shapes the record for the fields, and visitForm turns the finished draft into
 * the form data that one and the same call sends.
 */
import { taken } from '@/api/ApiException';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { object2FormData } from '@/utils/ComUtils';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { CustomerVisitApi, type CustomerVisitRecord } from './api';

/** Named as the server takes them. */
interface VisitDraft {
  Name: string;
  AccessWay: string;
  ContactWay: string;
  StartTime: string;
  EndTime: string;
  CustomerCharacteristics: string;
  /**
   * Keep the small first letter: visitForm passes these names on as they are.
   */
  customerDemand: string;
  Remark: string;
  /**
   * Only photos added in this form; those already stored aren't loaded into the draft.
   */
  pictures: File[];
}

/**
 * Seconds are cut off to match the fields' minute precision, and a missing time becomes an empty
 * text.
 */
const time = (value?: string | null) => (value ? dayjs(value).format('YYYY-MM-DD HH:mm') : '');

/**
 * Only a new visit starts at the present company time. A stored one without a start time stays
 * empty, so that editing doesn't invent one.
 */
const draftOf = (item?: CustomerVisitRecord): VisitDraft => ({
  Name: item?.name ?? '',
  AccessWay: item?.accessWay ?? '',
  ContactWay: item?.contactWay ?? '',
  StartTime: time(item ? item.startTime : dayjs(companyNow()).format()),
  EndTime: time(item?.endTime),
  CustomerCharacteristics: item?.customerCharacteristics ?? '',
  customerDemand: item?.customerDemand ?? '',
  Remark: item?.remark ?? '',
  pictures: [],
});

/**
 * The detail page hands over nothing but the id, so the fields must come from the server.
 */
async function loadVisit(guid: string) {
  return draftOf(taken(await CustomerVisitApi.GetCustomerInfo({ guid }), '这条拜访已经不在了'));
}

/**
 * Without an Id the note is a new one. The pictures are kept out of the plain fields and appended
 * one by one under the same key.
 */
function visitForm({ pictures, ...fields }: VisitDraft, Id?: string): FormData {
  const form = object2FormData({ Id, ...fields });
  for (const picture of pictures) form.append('EnclosureUrl', picture, picture.name);
  return form;
}

const groups = (isEdit: boolean): FieldGroup<VisitDraft>[] => [
  {
    title: '客户',
    fields: [
      { name: 'Name', label: '姓名', kind: 'text', required: '请输入姓名' },
      {
        name: 'AccessWay',
        label: '获取方式',
        kind: 'text',
        required: '请输入获取方式',
        placeholder: '如展会、转介绍',
      },
      {
        name: 'ContactWay',
        label: '联系方式',
        kind: 'text',
        required: '请输入客户联系方式',
        placeholder: '电话或微信',
      },
    ],
  },
  {
    title: '联系时间',
    boxes: true,
    fields: [
      { name: 'StartTime', label: '本次', kind: 'date', precision: 'minute', required: '请选择本次联系时间' },
      { name: 'EndTime', label: '下次', kind: 'date', precision: 'minute', required: '请选择下次联系时间' },
    ],
  },
  {
    fields: [
      {
        name: 'CustomerCharacteristics',
        label: '客户特征',
        kind: 'memo',
        required: '请输入客户特征',
      },
      {
        name: 'customerDemand',
        label: '客户需求',
        kind: 'memo',
        required: '请输入客户需求',
      },
      { name: 'Remark', label: '备注', kind: 'memo', required: '请输入备注' },
    ],
  },
  {
    title: isEdit ? '新增照片' : '照片',
    fields: [{ name: 'pictures', label: '', kind: 'photos' }],
  },
];

/** Notes a contact with a customer and when the next one is due, or changes such a note. */
export default function KQCustomerVisitReminder() {
  const { item } = useScreen<'KQCustomerVisitReminder'>().params;
  useHeader({ title: item ? '编辑拜访' : '拜访登记' });
  return (
    <RecordForm<VisitDraft>
      initial={item ? () => loadVisit(item.id) : draftOf()}
      changes
      groups={groups(!!item)}
      submitText="保存拜访"
      send={(draft) => CustomerVisitApi.CreateOrUpdateCustomerInfo(visitForm(draft, item?.id))}
      done={{
        list: () => void push('KQCustomerVisitorsList'),
        ...(item ? { toast: '编辑成功', close: 2 } : { toast: '新增成功' }),
      }}
    />
  );
}
