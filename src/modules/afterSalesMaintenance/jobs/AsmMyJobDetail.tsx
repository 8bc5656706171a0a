import { ApiException } from '@/api/ApiException';
import { changedBelow } from '@/api/changes';
import { jobSignInState, signInForJob, tellJobSignIn } from '@/api/jobSignIn';
import { KQConstants } from '@/api/KQConstants';
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { GAVE_UP } from '@/components/gaveUp';
import { askText } from '@/components/overlay/dialogs';
import { Steps } from '@/components/Steps';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { SnackbarUtils } from '@/utils/toast';
import { AsmApi } from '../api';
import type { ServiceJob } from '../records';
import { JobBody } from './JobBody';

interface Shown {
  job: ServiceJob;
  signIn: Awaited<ReturnType<typeof jobSignInState>>;
}

async function load(id: string): Promise<Shown | undefined> {
  const order = AsmApi.jobDetailById({ id });
  // It may have been taken back meanwhile: the lists look.
  order.catch(changedBelow);
  const [job, signIn] = await Promise.all([order, jobSignInState(id)]);
  return job ? { job, signIn } : undefined;
}

/** What the order says of a sign-in that the after-sales service hasn't confirmed. */
const openWords = {
  untold: '已打卡，但售后系统还没有收到这次签到',
  unsure: '已打卡，没有收到售后系统的回音，签到可能已经送到',
};

const TO_DO = 3;
const IN_PROGRESS = 4;

/** A work order for whoever is responsible for it: begin or refuse it, sign in at the customer's, write the receipt. */
export default function AsmMyJobDetail() {
  const { params, back } = useScreen<'AsmMyJobDetail'>();
  const { preData, status } = params;
  const { id } = preData;
  const askSignIn = useAsk('WorkOutsideSignRedesign', async (signIn) => {
    // The mode and the order can be changed there.
    if (signIn.dispatchId !== id) return void SnackbarUtils.show('打卡成功，但选的不是这张工单');
    // The order itself says when it fails.
    await signInForJob(id, signIn).catch(() => {});
  });

  /** Where the server says no, or its answer is lost, only the list knows how the order stands now. */
  const orBack = (work: Promise<unknown>) =>
    work.catch((error) => {
      if (!(error instanceof ApiException && (error.isRefusal || error.mayHaveArrived))) throw error;
      back();
      return GAVE_UP;
    });
  const askReason = () =>
    askText('拒绝这张工单', {
      initial: '不通过',
      placeholder: '请输入拒绝理由…',
      required: '请输入拒绝理由',
      yes: '确认拒绝',
      no: '先不拒绝',
      danger: true,
    });
  const toDo: DetailAction<Shown>[] = [
    {
      text: '拒绝',
      look: 'danger',
      asks: askReason,
      send: (_, reason) => orBack(AsmApi.rejectJob({ id, reason })),
      toast: '已拒绝',
      close: 1,
    },
    {
      text: '开始服务',
      question: '开始对该工单进行服务？',
      send: () => orBack(AsmApi.startJob({ id })),
      toast: '开始服务成功',
      close: 1,
    },
  ];

  const open = (screen: 'AsmMyAssignedJobReceiptAdd' | 'AsmMyAssignedJobReceiptDetail') => () =>
    push(screen, { preData });
  const signInThere = ({ job }: Shown) => {
    const asmTaskItem = { id, serviceType: job.serviceType ?? '' };
    askSignIn({ isTaskMode: KQConstants.WORK_OUT_SIDE_MODE.afterSales, asmTaskItem });
  };
  const writeReceipt = open('AsmMyAssignedJobReceiptAdd');
  const isThere = ({ signIn }: Shown) => signIn !== 'none';
  /** The next step is the orange key; the other one stays within reach. */
  const inProgress: DetailAction<Shown>[] = [
    { text: '填回执', look: 'plain', when: (shown) => !isThere(shown), opens: writeReceipt },
    { text: '现场签到', when: (shown) => !isThere(shown), opens: signInThere },
    { text: '再次签到', look: 'plain', when: ({ signIn }) => signIn === 'told', opens: signInThere },
    {
      text: '重发签到',
      look: 'plain',
      when: ({ signIn }) => signIn === 'untold',
      send: () => tellJobSignIn(id),
      toast: '签到已发送',
    },
    {
      text: '重发签到',
      look: 'plain',
      question: '再发送一次签到？',
      fact: '刚才没有收到回音，签到可能已经送到',
      when: ({ signIn }) => signIn === 'unsure',
      send: () => tellJobSignIn(id),
      toast: '签到已发送',
    },
    { text: '填回执', when: isThere, opens: writeReceipt },
  ];
  const finished: DetailAction<Shown>[] = [
    { text: '查看回执', look: 'plain', opens: open('AsmMyAssignedJobReceiptDetail') },
  ];

  const step = ({ signIn }: Shown) => (status === TO_DO ? 0 : status > IN_PROGRESS ? 3 : signIn === 'none' ? 1 : 2);
  return (
    <RecordDetail<Shown>
      load={() => load(id)}
      actions={status === TO_DO ? toDo : status === IN_PROGRESS ? inProgress : finished}
      bar={({ signIn }) =>
        status === IN_PROGRESS &&
        (signIn === 'untold' || signIn === 'unsure') && (
          <p role="status" className="type-13 basis-full px-1 text-warm">
            {openWords[signIn]}
          </p>
        )
      }
    >
      {(shown) => (
        <>
          <Steps names={['开始服务', '现场签到', '服务回执']} now={step(shown)} />
          <JobBody job={shown.job} />
        </>
      )}
    </RecordDetail>
  );
}
