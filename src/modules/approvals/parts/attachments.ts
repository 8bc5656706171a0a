import { refusal } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';
import { me } from '@/api/me';
import type { RequestOptions } from '@/api/Request';
import { openFile, type ViewedFile } from '@/components/viewers/openFile';
import { fromHere } from '@/navigation/here';
import { shrinkPhoto } from '@/platform/photos';
import { ToastUtils } from '@/utils/toast';
import { webAddress } from '@/utils/webAddress';
import { ApprovalApi } from '../api';
import { FileService } from './FileService';
import type { Raw } from './values';
import type { ApprovalAttachment } from './view';

/** Where the file is that a back end told about, as an address that may be opened. */
export function resolveAttachmentUrl(answer: unknown): string {
  const { data, url, previewUrl, fileUrl, downloadUrl } = (typeof answer === 'object' ? (answer ?? {}) : {}) as Raw;
  const told = typeof answer === 'string' ? answer : previewUrl || url || fileUrl || downloadUrl;
  if (!told) return data ? resolveAttachmentUrl(data) : '';
  return webAddress(String(told).trim(), location.origin)?.href ?? '';
}

const suffixIn = (name = '') => /\.\w{1,8}$/.exec(name.split(/[?#]/)[0] ?? '')?.[0].toLowerCase() ?? '';

export const getAttachmentExtension = ({ fileSuffix, fileName }: ApprovalAttachment, url?: string) =>
  (fileSuffix || suffixIn(fileName) || suffixIn(url)).replace(/^\./, '').toLowerCase();
export const getAttachmentFileName = ({ fileName }: ApprovalAttachment) => fileName || '未命名附件';

export const canPreview = ({ attachmentId, previewUrl }: ApprovalAttachment) => !!(attachmentId || previewUrl?.trim());

export type Preview = (attachment: ApprovalAttachment, options?: RequestOptions) => Promise<unknown>;

async function viewed(attachment: ApprovalAttachment, preview: Preview): Promise<ViewedFile> {
  const answer = attachment.attachmentId && (await preview(attachment, { showError: false }));
  const url = resolveAttachmentUrl(answer) || resolveAttachmentUrl(attachment.previewUrl);
  if (!url) throw refusal('附件地址为空');
  const suffix = getAttachmentExtension(attachment, url);
  return { url, name: getAttachmentFileName(attachment), suffix: suffix && `.${suffix}` };
}

/** Opens an attachment in the viewer for its kind. */
export async function openAttachment(attachment: ApprovalAttachment, preview: Preview) {
  if (!canPreview(attachment)) return void ToastUtils.info('该附件未提供预览地址');
  const here = fromHere();
  try {
    const file = await viewed(attachment, preview);
    if (here.isInFront()) openFile(file);
  } catch (error) {
    tellFailure(error);
  }
}

/** What the management back end calls a file that was handed in. */
export interface RegisteredFile {
  attachmentId: string | number;
}

const lost = '附件上传或登记失败，请重试';

/** Stores a file and registers it for the request that will name it. */
export async function registerAttachment(file: File): Promise<RegisteredFile> {
  try {
    const content = await shrinkPhoto(file);
    const { fileRecordId, url } = await FileService.uploadFile(content);
    const { name: fileName, size: fileSize, type: contentType } = content;
    const record = { fileRecordId, fileUrl: url, fileName, fileSize, contentType, uploaderId: (await me()).personId };
    const answer = await ApprovalApi.CreateApprovalApplicationAttachment(record, {
      showLoading: false,
      showError: false,
    });
    const attachmentId = typeof answer === 'object' ? (answer?.attachmentId ?? answer?.id) : answer;
    if (!attachmentId) throw refusal(lost);
    return { attachmentId };
  } catch (error) {
    console.warn('an attachment was not registered', error);
    throw refusal(lost);
  }
}

/** A file of an earlier application, fetched to be handed in anew. */
export async function uploadExistingApprovalAttachment(attachment: ApprovalAttachment): Promise<RegisteredFile> {
  const { url, name } = await viewed(attachment, ApprovalApi.PreviewApprovalApplicationAttachment).catch(() => {
    throw refusal(lost);
  });
  // Only our own server hands files out to this page; a foreign one would refuse anyway.
  const answer = await fetch(url, { signal: AbortSignal.timeout(30_000) }).catch(() => undefined);
  if (!answer?.ok) throw refusal(lost);
  const content = await answer.blob();
  return registerAttachment(new File([content], name, { type: attachment.contentType || content.type }));
}
