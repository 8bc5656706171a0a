/*
 * Holds one screen in two states, steered by params.infoItem: without a person it shows the
 * finder, with one it shows who they are, the entry form and two save keys. What is entered is
 * persisted together with the person's id, so it outlasts the screen but isn't shown for somebody
 * else. Saving looks for gaps, asks first if an earlier answer was lost, sends, clears the entry
 * and only then runs the step it was handed, which either empties infoItem for the next person or
 * goes back.
 */
import { ScanLine } from 'lucide-react';
import { useEffect, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { me } from '@/api/me';
import { Face } from '@/components/Face';
import { usePersistedState } from '@/components/form/usePersistedState';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { labelPrinter } from '@/platform/labelPrinter';
import { translate } from '@/translations';
import { instantNow } from '@/utils/companyTime';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { forPage } from '@/web/bridge';
import { JKApiService } from '../api';
import { CheckCard } from './CheckCard';
import { asSent, missingIn, unchecked } from './check';
import { FindPerson } from './FindPerson';
import { type CheckedPerson, heedColor } from './person';
import { usePlace } from './usePlace';

/** After a lost answer: whether the same person is to be recorded again. Nothing when the monitor gives no answer. */
const askAgain = (name: string, isNext: boolean) =>
  choose(
    [
      { value: false, text: isNext ? '已经登记，扫下一位' : '已经登记，结束' },
      { value: true, text: '再登记一次' },
    ],
    told`刚才没有收到回音，${name}可能已经登记`,
  );

/** What was found, and about whom. */
interface Found {
  /**
   * The id of the person the entry belongs to; unset while nothing is entered.
   */
  of?: string;
  check: typeof unchecked;
  /** No answer came to their record: it may be there. */
  isUnsure?: boolean;
}
/**
 * One shared object, so that its check is the very same reference as unchecked; the test for
 * unsaved changes relies on that.
 */
const nothing: Found = { check: unchecked };

/** Records how the person at the gate is; then the camera waits for the next one. */
export default function WorkerStateReport() {
  const { params, back, setParams } = useScreen<'WorkerStateReport'>();
  const person = params.infoItem;
  // Kept with the screen, so that a page reload never brings back somebody who has been checked already.
  const meet = (infoItem?: CheckedPerson) => setParams({ infoItem });
  const [last, setLast] = useState<string>();
  const [found, setFound, whileSending] = usePersistedState<Found>('check', nothing);
  // An entry kept for somebody else counts as none: if 37.9 was typed for one person and another
  // is opened, the form starts from unchecked. The kept entry is replaced only when something is
  // entered or saved for the new person.
  const own = found.of === person?.id ? found : nothing;
  const { check } = own;
  // An address handed over by the screen before is used as it is; otherwise usePlace looks for one
  // here.
  const address = usePlace({ known: params.address });
  const symptoms = useLoad(JKApiService.GetSymptomRule);

  useEffect(() => {
    // Runs for each new person and not just once, because the same screen stays open from one to
    // the next. Whoever may not be checked here is left by going back, after the dialog of
    // heedColor is closed.
    if (person) void heedColor(person).then((allowed) => allowed || back());
  }, [person]);

  useHeader({
    right: person && {
      label: '打印二维码',
      onPress: async () => {
        const label = await JKApiService.GetQRCode2({ userId: person.id, isStatic: true }, { showLoading: true });
        // The native shell's printer reads it as the back end writes it.
        return labelPrinter.print(forPage(label) as typeof label);
      },
    },
  });

  const record = async (next: () => void) => {
    const missing = missingIn(check);
    if (missing) return void ToastUtils.show(translate(missing));
    if (!person) return;
    const { id, realName = '' } = person;
    // The question is asked only after a lost answer. True sends a record, false skips the sending
    // but still clears the entry and moves on, and undefined leaves everything as it is. Comparing
    // next with back tells which of the two keys was pressed, for the wording.
    const again = !own.isUnsure || (await askAgain(realName, next !== back));
    if (again === undefined) return;
    if (again) {
      const { tenantID } = await me();
      await JKApiService.AddOperatorDayConditionConfirm({
        ...asSent(check),
        operatorId: id,
        conditionDate: instantNow(),
        address: address || null,
        tenantId: String(tenantID),
      }).catch((error) => {
        // The entry is kept with its mark, so the next save asks before sending; later edits keep
        // the mark too, since they spread own. The error is thrown again so that the steps after
        // the sending don't run and the person stays on the screen.
        if (error instanceof ApiException && error.mayHaveArrived) setFound({ of: id, check, isUnsure: true });
        throw error;
      });
      ToastUtils.success(told`已登记${realName}`);
    }
    // Handed to FindPerson, which turns this person's code away if the camera reads it again.
    setLast(id);
    // Must come before next, so that the finished entry is gone when the screen changes.
    setFound(nothing);
    next();
  };
  /** One for both keys, so that nobody is recorded twice. */
  const { busy, rests, press: save } = useOnePress((next: () => void) => whileSending(() => record(next)));
  // Compares references, not contents: pressing the healthy key twice restores the values but
  // makes a new object, and still counts as a change. While a save is running there is no warning.
  useUnsavedChanges(!!person && check !== unchecked && !busy);

  if (!person) return <FindPerson onFound={meet} last={last} />;
  return (
    <>
      <main className="wide sides-3 flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto overscroll-contain">
        <PersonAtGate {...person} />
        <div inert={busy} className="contents">
          <CheckCard
            check={check}
            onChange={(next) => setFound({ ...own, of: person.id, check: next })}
            symptoms={symptoms}
          />
        </div>
      </main>
      <footer
        data-bar
        className="flex flex-none flex-col px-3 pt-2 pb-[calc(12px+max(env(safe-area-inset-bottom),var(--keyboard,0px)))]"
      >
        <NorBtn
          text="保存，扫下一位"
          icon={<ScanLine aria-hidden className="box-32" strokeWidth={2} />}
          onPress={() => save(() => meet(undefined))}
          className="type-22 min-h-24 w-full rounded-l break-keep"
        />
        <button
          type="button"
          disabled={busy}
          aria-busy={rests}
          onClick={() => save(back)}
          className={`type-15 min-h-12 text-soft ${rests ? 'opacity-60' : ''}`}
        >
          保存并结束
        </button>
      </footer>
    </>
  );
}

const PersonAtGate = ({ realName = '', userNo, departmentTitle, image }: CheckedPerson) => (
  <div className="flex flex-[1_0_auto] flex-wrap content-center items-center gap-x-4 gap-y-2 px-3 py-2">
    <Face name={realName} url={image} size={112} />
    <span className="min-w-0 flex-1 basis-[8em] wrap-anywhere">
      <span className="type-28 block leading-tight font-semibold">{realName}</span>
      <span className="type-15 block text-soft">{[departmentTitle, userNo].filter(Boolean).join(' · ')}</span>
    </span>
  </div>
);
