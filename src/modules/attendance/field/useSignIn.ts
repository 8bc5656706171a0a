import { useRef } from 'react';
import { refusal } from '@/api/ApiException';
import { KQConstants } from '@/api/KQConstants';
import { withToasts } from '@/api/Request';
import { useStillOpen } from '@/components/useStillOpen';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { companyNow } from '@/utils/companyTime';
import { asItCame } from '@/utils/normalized';
import { ToastUtils } from '@/utils/toast';
import { type CrmPlan, FieldSignApi } from './api';
import { type SignInDraft, type SignInKind, signInForm, stampLines } from './signIn';
import { stampPhoto } from './stamp';
import { useSureSign } from './useSureSign';
import { recordOf, tellVisit, type Visit, type VisitRecord } from './visit';

/** How the screen that opened a sign-in takes part in it. */
export interface SignInCallers {
  /** Asked before anything is sent for a plan; a rejection ends the sign-in. */
  beforeAttendanceSubmit?: (plan: CrmPlan) => Promise<unknown>;
  /** Clocks the chosen plan in the CRM; a rejection or "false" ends the sign-in. */
  submitCrmClock?: (record: VisitRecord, plan: CrmPlan) => Promise<unknown>;
  /** Hears of the visit in place of the back end behind its mode. */
  returnCallBack?: (record: VisitRecord) => void;
}

const { task, customer } = KQConstants.WORK_OUT_SIDE_MODE;

const planOf = ({ isTaskMode, selectedCustomerItem }: Visit) =>
  isTaskMode === customer ? selectedCustomerItem : undefined;

/** The person's last field sign-in of today. */
export const lastSignToday = () =>
  FieldSignApi.GetTheLastSignlocationInfo({ date: companyNow() }, { showError: false, timeout: 8000 });

const whileSaying = <Result>(loadingMsg: string, call: () => Promise<Result>, asks = false) =>
  withToasts(call, { loadingMsg, asks, showLoading: true, showError: false }, () => {});

/** Sends field sign-ins. What was accepted on the way is remembered, so that another try doesn't repeat it. */
export function useSignIn(kind: SignInKind, callers: SignInCallers) {
  const isStillOpen = useStillOpen();
  const clockedPlans = useRef(new Set<string>());
  /** What went out last: by the time one hears that it arrived, the form may show another visit. */
  const sent = useRef<{ visit: Visit; record: VisitRecord }>(undefined);
  const { unsure, settle, send } = useSureSign(async () => (await lastSignToday())?.signTime ?? '');

  /** Whoever leaves the screen before the sign-in is sent doesn't sign in, and reads nothing more of it. */
  const stopIfLeft = () => {
    if (!isStillOpen()) throw refusal('打卡页面已关闭');
  };
  const stop = (text: string) => {
    stopIfLeft();
    throw refusal(text);
  };
  const agree = async (asked: () => Promise<unknown>, otherwise: string) => {
    const answer = await asked().catch((error?: Error) => stop(error?.message || otherwise));
    if (answer === false) stop(otherwise);
    stopIfLeft();
  };

  const submit = async (draft: SignInDraft) => {
    const { photo, lastSignLocation: start, location } = draft;
    const plan = planOf(draft);
    const { beforeAttendanceSubmit, submitCrmClock } = callers;
    const pictures = photo
      ? [await stampPhoto(photo.file, stampLines(draft, photo.time)).catch(() => stop('照片水印生成失败，请重试'))]
      : draft.pictures;
    const visit = { ...draft, pictures };
    const record = recordOf(visit, start && asItCame(start).signTime);

    if (plan && beforeAttendanceSubmit) await agree(() => beforeAttendanceSubmit(plan), '计划状态检查失败，请重试');
    const way = await whileSaying('路径规划中，请稍候', () => kind.way(start!, location!), true);
    stopIfLeft();
    if (plan && submitCrmClock && !clockedPlans.current.has(plan.id)) {
      await agree(() => submitCrmClock(record, plan), 'CRM 打卡失败，请重试');
      clockedPlans.current.add(plan.id);
    }
    sent.current = { visit, record };
    await whileSaying('正在提交打卡，请稍候', () =>
      send(() => {
        stopIfLeft();
        const options = { showLoading: false, showError: false, timeout: 15_000 };
        return FieldSignApi.AddAttendanceSignV2(signInForm(visit, way, kind), options);
      }),
    );
  };

  const signIn = async (draft: SignInDraft) => {
    await (unsure ? settle() : submit(draft));
    ToastUtils.success('外勤打卡成功');
    emit(AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH);
    const { visit, record } = sent.current!;
    if (visit.isTaskMode === task) return;
    if (callers.returnCallBack) callers.returnCallBack(record);
    else if (!(kind.tellsCrmFirst && planOf(visit))) tellVisit(visit, record);
  };
  return { unsure, signIn };
}
