/*
 * Joins the day's record and the punch state into one screen and leads each press through its
 * questions to a punch. A press on the key asks nextPunch what is due, then goes straight to
 * punching, through a question, or to the sheet that replaces a punch. Both ways end in
 * checkForWork, which punches by position or opens the scanner, and the result comes back as a
 * toast. The sheet is open exactly while a direction is held in state.
 */
import { type ReactNode, useState } from 'react';
import { Card } from '@/components/Card';
import { EmptyView, FailedView } from '@/components/EmptyView';
import { FormRow } from '@/components/FormRow';
import { Page } from '@/components/Page';
import { useAsk } from '@/navigation/answers';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import type { AttendanceDayData } from './api';
import { ClockBones, ClockCard } from './ClockCard';
import { canReplace, hourMinute, makeUpLabel, nextPunch } from './day';
import { openMakeUp } from './makeUp';
import { PunchKey } from './PunchKey';
import { mayPunch, meantPunch } from './questions';
import { RepunchSheet } from './RepunchSheet';
import { type Direction, type Punch, type PunchResult, punchNotes } from './usePunch';

interface PunchScreenProps {
  punch: Punch;
  /** Punches by scanning a device in place of the phone's position. */
  byScan?: boolean;
  /** Stands over the clock: the map. */
  children?: ReactNode;
}

/** Every way of clocking in: the key for the next punch, the day's record, and the ways to put it right. */
export function PunchScreen({ punch, byScan, children }: PunchScreenProps) {
  const { today } = punch;
  const [replacing, setReplacing] = useState<Direction>();

  const tell = (result: PunchResult) => {
    if (result === 'done') ToastUtils.success(translate('attendance.check_in_success'), 1, undefined, true);
    else ToastUtils.show(translate(punchNotes[result] ?? ''), result === 'outside' ? 1 : 3);
  };
  // A scanner that comes back with an empty code ends here without a punch or a toast.
  const scan = useAsk('BarcodeScanner', async (code) => code && tell(await punch.punchByDevice(code)), 'punch');
  const checkForWork = async (direction: Direction) => {
    setReplacing(undefined);
    // An unsettled punch goes this way on the scan screen too, so its outcome is looked into
    // without asking for another code.
    if (!byScan || punch.unsure) return tell(await punch.punch(direction));
    scan();
  };
  const updateCheck = async (direction: Direction) => {
    // Each step needs the one before: a refused question or a refresh without success leaves the
    // sheet closed, so it doesn't open on an old record.
    if (today && (await mayPunch(today, 'again')) && (await punch.refresh())) setReplacing(direction);
  };
  const press = async (day: AttendanceDayData) => {
    const { direction, question } = nextPunch(day, byScan);
    // updateCheck asks 'again' itself. Falling through would ask the same question and then punch
    // at once, without the sheet.
    if (question === 'again' && !punch.unsure) return updateCheck(direction);
    // While a punch is unsettled nothing is asked, as the press is about that punch and not a new
    // one.
    if (!punch.unsure && !(await mayPunch(day, question))) return;
    // Of a scan the server decides which punch it is.
    const meant = punch.unsure || byScan ? direction : await meantPunch(day, direction);
    // Nothing is meant when the user closes the choice between in and out, and then nothing is
    // punched.
    if (meant) await checkForWork(meant);
  };

  if (!today) {
    if (punch.failed) return <FailedView error={punch.failed} onRetry={punch.reload} />;
    return punch.loading ? <ClockBones /> : <EmptyView title="今天没有考勤安排" />;
  }
  // Without a record all three are undefined: no update rows appear, and the make-up row shows its
  // default label.
  const { checkInTime, checkOutTime, auditStates } = today.dayRecord ?? {};
  const makeUp = () => {
    setReplacing(undefined);
    openMakeUp(today.dtTime.slice(0, 10), today.dayRecord);
  };
  // A punch that doesn't exist gets no row. One that can't be replaced keeps its row but answers
  // with a toast: a punch-in once the server offers 迟到打卡, for example.
  const recorded = (direction: Direction, label: string, time?: string | null) =>
    time && (
      <FormRow
        label={label}
        onPress={() =>
          canReplace(today, direction)
            ? void updateCheck(direction)
            : ToastUtils.show(translate('attendance.have_punched_in_tips'))
        }
      >
        {hourMinute(time)}
      </FormRow>
    );
  return (
    <Page>
      {children}
      <ClockCard punch={punch} today={today}>
        <PunchKey punch={punch} today={today} byScan={byScan} onPress={() => press(today)} />
      </ClockCard>
      <Card className="px-4 py-1">
        {recorded('checkIn', '更新上班打卡', checkInTime)}
        {recorded('checkOut', '更新下班打卡', checkOutTime)}
        <FormRow label="补卡" onPress={makeUp}>
          {translate(makeUpLabel(auditStates))}
        </FormRow>
      </Card>
      <RepunchSheet
        punch={punch}
        today={today}
        direction={replacing}
        byScan={byScan}
        onPunch={checkForWork}
        onMakeUp={makeUp}
        onClose={() => setReplacing(undefined)}
      />
    </Page>
  );
}
