/*
 * Turns a stored repair request into a draft and describes the rows in which it is written or
 * read. The form and the detail screen share both, and the uploader is what sets them apart. Field
 * names are keys of the draft, so renaming one means changing the other. The device rows come from
 * `deviceFields`, which the receipt uses as well.
 */
import type { Field, FieldGroup, Photo } from '@/components/form/fields';
import type { Upload } from '@/components/form/files';
import { AsmApi } from '../api';
import { deviceFields, type WithDevice } from '../parts/device';
import { shownFiles } from '../parts/files';
import type { RepairRequest } from '../records';

/** A repair request while it is written or read. */
export type RequestDraft = WithDevice & Partial<RepairRequest> & { photos: Photo[] };

/**
 * Gives undefined when there is no such request, and leaves it to the callers to say so.
 */
export async function loadRequest(id: string): Promise<RequestDraft | undefined> {
  const request = await AsmApi.applyById({ id });
  // `files` stays in the draft beside `photos`, because saving passes it on to `uploadFiles`. A
  // request whose `files` is null gets an empty photo list.
  return request ? { ...request, photos: shownFiles(request.files) } : undefined;
}

/** The rows of a request, card by card; `upload` is where its form sends new photos. */
export const requestGroups = (upload?: Upload): FieldGroup<RequestDraft>[] => [
  {
    fields: [
      { name: 'cusShortName', label: '客户', kind: 'text', placeholder: '请填写客户名称' },
      ...(deviceFields as Field<RequestDraft>[]),
    ],
  },
  {
    title: '报修描述',
    fields: [{ name: 'memo', label: '报修描述', kind: 'memo', placeholder: '请填写报修描述…' }],
  },
  {
    title: '服务现场图片',
    fields: [{ name: 'photos', label: '服务现场图片', kind: 'photos', required: '请上传现场服务照片', upload }],
  },
  {
    fields: [
      {
        name: 'cusContactName',
        label: '报修人',
        kind: 'text',
        placeholder: '请填写报修人',
        required: '请填写报修人',
      },
      {
        name: 'cusContactPhone',
        label: '联系电话',
        kind: 'text',
        keyboard: 'tel',
        placeholder: '请填写联系电话',
        required: '请填写联系电话',
      },
      {
        name: 'cusAddress',
        label: '客户地址',
        kind: 'text',
        placeholder: '请填写客户地址',
        required: '请填写客户地址',
      },
    ],
  },
];
