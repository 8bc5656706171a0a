import { refusal } from '@/api/ApiException';
import { filesRootOf, uploadInto } from '@/api/fileGroups';
import { quiet } from '@/api/Request';
import dayjs from '@/utils/dayjs';
import { CrmApi } from '../../api';
import { PlanApi } from '../api';
import { keepRecording, type LocalPlanRecording, soundOf } from './kept';

/**
 * Brings a recording to its plan: a group on the server, the sound into the group, the group to the plan. Each step is
 * noted, so that another try goes on where the last one ended.
 */
export async function uploadPlanRecording(
  recording: LocalPlanRecording,
  onUpdate: (recording: LocalPlanRecording) => void,
) {
  let now = recording;
  const note = async (news: Partial<LocalPlanRecording>) => {
    now = { ...now, ...news };
    onUpdate(now);
    await keepRecording(now);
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
  const remote = await PlanApi.cALSaveRecording(body, quiet);
  if (remote?.dispatchId !== dispatchId || !(remote.fileUrl || remote.filePath))
    throw refusal('录音保存结果异常，请重试');
  await note({ remote, uploadedAt: dayjs().toISOString() });
}
