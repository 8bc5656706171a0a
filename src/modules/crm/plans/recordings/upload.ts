import { goOnAfter, refusal } from '@/api/ApiException';
import { filesRootOf, uploadInto } from '@/api/fileGroups';
import { quiet } from '@/api/Request';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import { CrmApi } from '../../api';
import { PlanApi } from '../api';
import { loadDay } from '../load';
import { keepRecording, type LocalPlanRecording, ownRecordings, soundOf } from './kept';

/** The recording as its plan has it already. */
async function inPlan(
  { dispatchId, recordingStartTime: start }: LocalPlanRecording,
  date = start.slice(0, 10),
): Promise<LocalPlanRecording['remote']> {
  const { recordings } = await loadDay({ dispatchId }, date);
  const found = many(recordings).find(({ recordingStartTime }) => dayjs(recordingStartTime).isSame(start));
  return found && { dispatchId, fileUrl: found.fileUrl };
}

/**
 * Brings a recording to its plan: a group on the server, the sound into the group, the group to the plan. Each step is
 * noted, so that another try goes on where the last one ended. Where no answer came to the last one, the plan tells whether
 * it is done. `date` is the day of the plan, if it isn't that of the recording. No further step begins once `signal` is
 * aborted.
 */
export async function uploadPlanRecording(
  recording: LocalPlanRecording,
  onUpdate: (recording: LocalPlanRecording) => void,
  date?: string,
  signal?: AbortSignal,
) {
  const own = ownRecordings();
  let now = recording;
  const note = async (news: Partial<LocalPlanRecording>) => {
    now = { ...now, ...news };
    onUpdate(now);
    await keepRecording(now, own);
    signal?.throwIfAborted();
  };
  const { dispatchId, duration, fileName, recordingStartTime, recordingEndTime } = recording;

  if (!now.fileUploaded) {
    const sound = await soundOf(recording);
    if (!sound?.size) throw refusal('本地录音文件不存在或为空，请重新录音');
    if (!now.uploadControlId) {
      const uploadControlId = await CrmApi.controlId(quiet);
      if (!uploadControlId) throw refusal('无法获取录音上传标识，请重试');
      await note({ uploadControlId });
    }
    const stored = await uploadInto(CrmApi, now.uploadControlId!, [sound], quiet);
    if (!stored?.[0]?.id) throw refusal('录音文件上传未成功，请重试');
    await note({ fileUploaded: true });
  }

  const filesRoot = filesRootOf(now.uploadControlId!);
  const body = { dispatchId, filesRoot, recordingStartTime, recordingEndTime, duration, fileName };
  const known = recording.fileUploaded && (await inPlan(recording, date));
  const remote =
    known ||
    (await PlanApi.cALSaveRecording(body, quiet).catch(async (error) => {
      goOnAfter(error);
      const arrived = await inPlan(recording, date).catch(() => undefined);
      if (!arrived) throw error;
      return arrived;
    }));
  if (remote?.dispatchId !== dispatchId || !(remote.fileUrl || remote.filePath))
    throw refusal('录音保存结果异常，请重试');
  await note({ remote, uploadedAt: dayjs().toISOString() });
}
