/*
 * Collects development's replies to one sheet and stores them as a whole. Opening loads the
 * replies already there and the problem types side by side. Before sending, the replies are read
 * once more and compared with those from the opening, so that a colleague's newer work is replaced
 * only after a question. Drafts are made by toDraft on the way in and turned back by toReply on
 * the way out.
 */
import { useRef } from 'react';
import { taken } from '@/api/ApiException';
import { RecordForm } from '@/components/form/RecordForm';
import { ask } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { type DemandType, LLApiService } from './api';
import { pictureAt } from './pictures';
import { missingIn, type ReplyDraft, toDraft, toReply, undoes } from './replies';

/**
 * Both lists travel in the form's value, so the check before sending still has the starting point
 * beside the edited replies.
 */
interface Answer {
  /** What stood there when the form was opened. */
  given: ReplyDraft[];
  replies: ReplyDraft[];
}

async function loadReplies(LiaisonId: string) {
  const sheet = taken(await LLApiService.GetDetailedToDev({ LiaisonId }), '这份联络单已经不在了');
  // A sheet without an answer yields an empty list, which the form treats as a first reply.
  return (sheet.liaisonDemandHandleList ?? []).map(toDraft);
}

/** A whole answer replaces the one that stands there: asks first where a colleague has written it meanwhile. */
async function mayReplace(liaisonId: string, { given, replies }: Answer) {
  // Read at the moment of sending: given is as old as the form and can't show what a colleague has
  // stored since.
  const now = await loadReplies(liaisonId);
  if (!undoes(replies, given, now)) return true;
  const words = now.map(({ demandName, replyComments }) => told`${demandName}：${replyComments}`);
  return ask('同事刚改过这份答复，要用您的替换吗？', { fact: words.join('\n'), yes: '替换', danger: true });
}

/** Answers a demand, problem by problem, and says who works on each. */
export default function LLDevLeaderDispatchingReply() {
  const { item } = useScreen<'LLDevLeaderDispatchingReply'>().params;
  // A ref, so that a line added later reads the types loaded last without the form being drawn
  // again for them.
  const types = useRef<DemandType[]>([]);
  // Serves the opening and the type field alike. The opening swallows a failure, whereas the field
  // gets to see it.
  const loadTypes = async () => {
    types.current = await LLApiService.GetDemandTpye();
    return types.current;
  };
  // Begins with the first type; while no types are loaded, demandType stays undefined and the
  // required field has to be filled in.
  const newReply = (): ReplyDraft => ({ demandType: types.current[0]?.typeValue });

  // Without pictures the list is empty and the header gets false in place of a button.
  const images = (item.demandPictureList ?? []).map(({ url }) => ({ url: pictureAt(url) }));
  useHeader({
    right: images.length > 0 && { label: '图像资料', onPress: () => push('ImageViewerScreen', { images }) },
  });
  return (
    <RecordForm<Answer>
      initial={async () => {
        // Without the types a new reply begins without one; its field offers another try.
        const [given] = await Promise.all([loadReplies(item.liaisonId), loadTypes().catch(() => {})]);
        // A first answer starts with one blank reply, while given stays empty because nothing was
        // stored yet.
        return { given, replies: given.length ? given : [newReply()] };
      }}
      groups={[
        {
          fields: [
            {
              name: 'replies',
              label: '技术答复',
              kind: 'rows',
              required: '请输入技术答复',
              add: { by: 'blank', line: newReply },
              // An unnamed second line has place 1 and is called 技术答复-2. With 8 hours and nobody
              // assigned its note is just 8 小时, as empty parts drop out before the joining.
              line: ({ demandName, workTime, person }, place) => ({
                title: demandName || `技术答复-${place + 1}`,
                note: [person?.realName, workTime && `${workTime} 小时`].filter(Boolean).join(' · '),
              }),
              fields: [
                { name: 'demandName', label: '问题名称', kind: 'text', required: true },
                {
                  name: 'demandType',
                  label: '问题类型',
                  kind: 'choice',
                  look: 'sheet',
                  required: true,
                  called: ({ demandTypeName }) => demandTypeName,
                  load: async () =>
                    (await loadTypes()).map(({ typeName, typeValue }) => ({ value: typeValue, label: typeName })),
                },
                { name: 'replyComments', label: '答复意见', kind: 'memo', required: true },
                {
                  name: 'workTimeString',
                  label: '预计工期',
                  kind: 'text',
                  required: true,
                  placeholder: '如 3 个工作日',
                },
                {
                  name: 'workTime',
                  label: '预计工时',
                  kind: 'amount',
                  unit: '小时',
                  required: true,
                  wrong: '请输入小时数，最多两位小数',
                },
                { name: 'person', label: '指派人员', kind: 'people', required: true },
              ],
            },
          ],
        },
      ]}
      check={({ replies }) => ({ replies: missingIn(replies) })}
      submitText="确认提交"
      asks={(answer) => mayReplace(item.liaisonId, answer)}
      send={({ replies }) => LLApiService.CreateOrUpdateReplyByDev(item.liaisonId, replies.map(toReply))}
      done={{
        toast: '问题答复成功',
        close: 2,
        list: () => void push('LLDevContactDetail', { item }),
      }}
    />
  );
}
