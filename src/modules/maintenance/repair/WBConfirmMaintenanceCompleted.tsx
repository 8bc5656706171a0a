import { RelativeImage } from '@/components/MyImage';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useOnePress } from '@/components/useOnePress';
import { emit } from '@/events/bus';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { WBApiService } from '../api';
import { WBEventNames } from '../events';
import { titleOf } from '../sheets/sheet';
import { Workshop } from './Workshop';

/** Whoever reported a fault says whether the machine runs again. */
export default function WBConfirmMaintenanceCompleted() {
  const { params, back } = useScreen<'WBConfirmMaintenanceCompleted'>();
  const { item } = params;
  useHeader({ title: titleOf(item) });
  const { press: evaluate } = useOnePress(async (hasProblem: boolean) => {
    await WBApiService.EvaluateSheet({ hasProblem, id: item.id });
    emit(WBEventNames.EVALUATE_SHEET_REFRESH);
    ToastUtils.success(hasProblem ? '已交给维修工继续处理' : '已确认验收');
    back();
  });
  return (
    <Page>
      <section className="flex flex-1 flex-col items-center justify-center gap-2 px-4 py-8 text-center">
        <RelativeImage
          relativeUrl={item.imageUrl}
          className="mb-4 w-[calc(200px*var(--grow))] rounded-l object-cover"
          fallback={<Workshop />}
        />
        <p className="type-15 text-soft">本次维修已经完成</p>
        <h2 className="type-28 font-semibold">请确认验收</h2>
        <p className="type-15 text-soft">{item.content}</p>
        <div className="mt-6 flex w-full max-w-80 flex-col gap-3">
          <NorBtn text="设备已可以正常运行" onPress={() => evaluate(false)} />
          <NorBtn look="plain" text="需要进一步维修" onPress={() => evaluate(true)} />
        </div>
      </section>
    </Page>
  );
}
