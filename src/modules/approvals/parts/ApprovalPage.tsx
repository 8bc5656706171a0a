import { type ReactNode, useRef, useState } from 'react';
import { tellFailure } from '@/api/failures';
import { HealthApi } from '@/api/HealthApi';
import { Card } from '@/components/Card';
import { type Decision, DecisionDetail } from '@/components/detail/DecisionDetail';
import type { Opening } from '@/components/detail/RecordDetail';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { ApprovalBody } from './ApprovalBody';
import type { Preview } from './attachments';
import type { ApprovalView } from './view';

type ApprovalAction = 'AGREE' | 'REJECT' | 'RETURN';

/** Where a document comes from, and what is told to its back end. */
export interface ApprovalSource<View extends ApprovalView = ApprovalView> {
  load: () => Promise<View>;
  preview: Preview;
  /** Answers the server's own word on what happened, if it has one. */
  decide?: (view: View, action: ApprovalAction, opinion: string, scanVerified: boolean) => Promise<string | undefined>;
  /** What refusing is called here. */
  refuseText?: string;
  /** Who reads the reasons. */
  reader?: string;
  /** What is said where the server says nothing. */
  done?: Partial<Record<ApprovalAction, string>>;
  /** The task that may be handed to a colleague. */
  transfer?: (view: View) => { taskId: string; version: unknown; isOa?: boolean };
  /** Answers the server's own word, too. */
  recall?: (view: View) => Promise<string | undefined>;
  /** Stands beside the document where the screen is wide. */
  aside?: (view: View) => ReactNode;
  /** The page stays open after a decision. */
  stays?: boolean;
  /** Where an agreement leads. */
  afterAgreeing?: () => void;
}

/** Ready-made, since the back end insists on a reason. */
const REASONS = ['信息不完整', '附件不清楚', '金额或日期有误'];

const whose = ({ person, type }: ApprovalView) => `${person}的${type}`;

/** A document before its approver: all it says, and what may be done with it. The source says how that is done. */
export function ApprovalPage<View extends ApprovalView>({ source }: { source: ApprovalSource<View> }) {
  const { load, preview, decide, refuseText = '驳回', reader = '申请人' } = source;
  const { done = {}, transfer, recall, stays, afterAgreeing } = source;
  const placeholder = `写给${reader}的话`;
  /** The applicant whose pass was scanned. */
  const [recognised, setRecognised] = useState<string>();
  const said = useRef<string>(undefined);

  const scan = useAsk('BarcodeScanner', async (hashid) => {
    try {
      const [person, { personId }] = await Promise.all([
        HealthApi.GetInfoViaQRCode({ hashid }, { showLoading: true }),
        load(),
      ]);
      if (person && person.id === personId) setRecognised(personId);
      else ToastUtils.show('这不是申请人的通行证，请核对身份');
    } catch (error) {
      tellFailure(error);
    }
  });
  const isRecognised = ({ personId }: View) => !!personId && personId === recognised;

  const decision = (action: ApprovalAction, look: Partial<Decision<View>> & { text: string }): Decision<View> => ({
    ...look,
    close: stays ? 0 : 1,
    toast: () => said.current,
    send: async (view, opinion) => {
      said.current = (await decide?.(view, action, opinion, isRecognised(view))) || done[action];
    },
  });
  const decisions: (Decision<View> | Opening<View> | false | undefined)[] = [
    recall && {
      text: '撤回转签',
      look: 'plain',
      when: ({ can }) => can.recall,
      question: ({ transfer }) => `不再请${transfer?.name ?? '对方'}协审？`,
      fact: '撤回后由您自己审批。',
      toast: () => said.current,
      close: 0,
      send: async (view) => {
        said.current = (await recall(view)) || '转签已撤回';
      },
    },
    transfer && {
      text: '转签',
      look: 'plain',
      when: ({ can }) => can.transfer,
      opens: (view) => push('ApprovalTransferForm', { ...transfer(view), about: whose(view) }),
    },
    decide &&
      decision('RETURN', {
        text: '退回',
        look: 'plain',
        when: ({ can }) => can.return,
        asks: { title: '退回给申请人', required: '请填写退回原因', choices: REASONS, placeholder },
      }),
    decide &&
      decision('REJECT', {
        text: refuseText,
        look: 'danger',
        when: ({ can }) => can.reject,
        asks: { title: `${refuseText}这份申请`, required: '请填写驳回原因', choices: REASONS, placeholder },
      }),
    decide && {
      text: '扫码核对',
      when: (view) => view.can.agree && view.needScan && !isRecognised(view),
      opens: ({ personId }) => (personId ? scan() : ToastUtils.show('单据没有说明申请人是谁，无法当面审批')),
    },
    decide && {
      ...decision('AGREE', {
        text: '同意',
        withOpinion: true,
        when: (view) => view.can.agree && (!view.needScan || isRecognised(view)),
      }),
      close: stays ? 0 : afterAgreeing,
    },
  ];

  return (
    <DecisionDetail<View> load={load} about={whose} decisions={decisions.filter((one) => !!one)}>
      {(view) => (
        <ApprovalBody view={view} preview={preview} aside={source.aside?.(view)}>
          {view.needScan && view.can.agree && <FaceToFace view={view} isRecognised={isRecognised(view)} />}
        </ApprovalBody>
      )}
    </DecisionDetail>
  );
}

/** For documents that are agreed to only when their applicant stands there. */
const FaceToFace = ({ view, isRecognised }: { view: ApprovalView; isRecognised: boolean }) => (
  <Card title="当面审批">
    <p className="type-15 text-soft">
      {isRecognised ? '已识别员工二维码' : '请员工出示个人审批二维码，扫码核对身份与请假单。'}
    </p>
    <p className="mt-3 rounded-m bg-page p-3">
      <PersonLine name={view.person} size={32} note={[view.dept, view.title].filter(Boolean).join(' · ')}>
        <Status tone={isRecognised ? 'done' : 'waiting'}>{isRecognised ? '身份匹配' : '等待扫码'}</Status>
      </PersonLine>
    </p>
  </Card>
);
