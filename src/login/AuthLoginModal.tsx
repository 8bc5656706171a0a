import { useState } from 'react';
import { AccountApi } from '@/api/AccountApi';
import { ApiException } from '@/api/ApiException';
import { NorBtn } from '@/components/NorBtn';
import { show } from '@/components/overlay/overlay';
import { useOnePress } from '@/components/useOnePress';
import { ToastUtils } from '@/utils/toast';
import { Modal } from './Modal';
import { numbersAround } from './numbersAround';

/** Somebody asks to see sensitive data. */
export interface SensitiveRequest {
  name: string;
  userId: string;
  /** The number that the requester sees. */
  code: string | number;
}

/**
 * Asks the approver. Each request has a question of its own, which stays as it was shown whatever arrives after it;
 * the back key leaves it unanswered.
 */
export const askSensitiveData = ({ name, userId, code }: SensitiveRequest) =>
  show<void>(({ visible, answer }) => visible && <AuthLoginModal request={{ name, userId, code }} close={answer} />);

const AuthLoginModal = ({ request, close }: { request: SensitiveRequest; close: () => void }) => {
  const { name, userId, code } = request;
  const [numbers] = useState(() => numbersAround(code));
  const [picked, setPicked] = useState<string | number>();
  // The code may come as a text, and the numbers around it aren't.
  const isPicked = (number: string | number) => String(picked) === String(number);

  const { press: decide } = useOnePress(async (isApprove: boolean, number: string | number) => {
    try {
      await AccountApi.authVerificationCodeConfirm({ name, userId, isApprove, code: number });
    } catch (error) {
      // Without an answer the approver may try again; a refusal ends the request.
      if (error instanceof ApiException && error.isRefusal) close();
      return;
    }
    close();
    if (isApprove) ToastUtils.success('批准成功');
    else ToastUtils.fail('拒绝成功');
  });

  return (
    <Modal label="查阅敏感信息申请">
      <h2 className="type-17 font-semibold">“{name}”正在申请查阅敏感信息，请您确认。</h2>
      <p className="type-15 text-soft">若您同意，请选择以下正确的数字，点击批准</p>
      <div className="flex flex-wrap gap-2">
        {numbers.map((number, index) => (
          <button
            key={index}
            type="button"
            aria-pressed={isPicked(number)}
            onClick={() => setPicked(number)}
            className={`type-28 min-h-16 flex-1 rounded-m font-semibold ${isPicked(number) ? 'bg-picked text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
          >
            {number}
          </button>
        ))}
      </div>
      <div className="mt-2 flex flex-wrap gap-3">
        <NorBtn look="danger" text="拒绝" onPress={() => decide(false, code)} className="flex-1" />
        <NorBtn
          text="批准"
          btnDisabled={picked === undefined}
          onPress={() => decide(true, picked ?? '')}
          className="flex-2"
        />
      </div>
    </Modal>
  );
};
