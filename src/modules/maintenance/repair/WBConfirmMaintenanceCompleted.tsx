/*
 * Lets a finished repair be accepted or handed back. The sheet is loaded by the id in the params,
 * and its status and isEvaluate then decide both the words and the buttons: unfinished shows
 * neither button, finished shows both, and an evaluated sheet shows only that it was accepted.
 */
import { type DeedKey, RecordDetail } from '@/components/detail/RecordDetail';
import { RelativeImage } from '@/components/MyImage';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { withRow } from '@/utils/withRow';
import { type Sheet, WBApiService } from '../api';
import { FINISHED, titleOf } from '../sheets/sheet';
import { Workshop } from './Workshop';

/**
 * Builds one of the two answers. They differ in the hasProblem flag that is sent, in their look
 * and in their toast; the condition for showing them is the same.
 */
const answer = (text: string, hasProblem: boolean): DeedKey<Sheet> => ({
  text,
  look: hasProblem ? 'plain' : 'main',
  // An answer can be given once: after it, isEvaluate hides both buttons.
  when: ({ status, isEvaluate }) => status === FINISHED && !isEvaluate,
  send: ({ id }) => WBApiService.EvaluateSheet({ hasProblem, id }),
  toast: hasProblem ? '已交给维修工继续处理' : '已确认验收',
  close: 1,
});
const actions = [answer('需要进一步维修', true), answer('设备已可以正常运行', false)];

/** Whoever reported a fault says whether the machine runs again. */
export default function WBConfirmMaintenanceCompleted() {
  const { item } = useScreen<'WBConfirmMaintenanceCompleted'>().params;
  useHeader({ title: titleOf(item) });
  return (
    <RecordDetail<Sheet>
      load={async () => {
        const sheet = await WBApiService.ShowDetail({ id: item.id });
        // The id comes from the params, so that send evaluates the very sheet that was opened,
        // whatever id the detail carries.
        return withRow({ ...sheet, id: item.id }, item, ['content', 'imageUrl']);
      }}
      actions={actions}
    >
      {({ imageUrl, content, status, isEvaluate }) => (
        <section className="flex flex-1 flex-col items-center justify-center gap-2 px-4 py-8 text-center">
          <RelativeImage
            relativeUrl={imageUrl}
            className="mb-4 w-[calc(200px*var(--grow))] rounded-l object-cover"
            fallback={<Workshop />}
          />
          <p className="type-15 text-soft">{status === FINISHED ? '本次维修已经完成' : '本次维修还没有完成'}</p>
          {status === FINISHED && <h2 className="type-28 font-semibold">{isEvaluate ? '已确认验收' : '请确认验收'}</h2>}
          <p className="type-15 text-soft">{content}</p>
        </section>
      )}
    </RecordDetail>
  );
}
