import { useRef, useState } from 'react';
import { ApiException, taken } from '@/api/ApiException';
import { ask } from '@/components/overlay/dialogs';
import { ScanView } from '@/components/scanner/ScanView';
import { useSayOnPage } from '@/components/useSayOnPage';
import { whileHere } from '@/components/whileHere';
import { yuan } from '@/components/Yuan';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { TillApi } from './api';
import { tillMode } from './modes';

/**
 * Reads whose pass it is and moves the money. A pass shows a new code every two minutes, so people are told apart by who
 * they are: nobody is charged a second time without a press.
 */
export default function FSMobileScanRechargeOrPay() {
  const { params, back, replace, isInFront, push } = useScreen<'FSMobileScanRechargeOrPay'>();
  const { type = 1, price = '0' } = params;
  const { title, again, send } = tillMode(type);
  const sayOnPage = useSayOnPage();
  const [served] = useState(() => params.served ?? new Set());
  const [said, setSaid] = useState<string>();
  const stay = useRef({ refused: new Set<string>(), done: false });
  useOnFocus(() => {
    stay.current = { refused: new Set(), done: false };
    setSaid(undefined);
  });

  const take = async (hashid: string) => {
    const { refused, done } = stay.current;
    // Once somebody has paid, a second pass in the picture isn't charged.
    if (done) return;
    setSaid(undefined);
    const refuse = (words: string) => setSaid(`${words}\n要再扫同一个人，请先返回`);
    // The cashier may go back to correct the amount.
    const person = await whileHere(() =>
      having(TillApi.GetOperatorInfoByQRCode({ hashid }), 'id')
        .then((found) => taken(found, '没有找到这个员工码'))
        .catch((error) => refuse(sayOnPage(error))),
    );
    if (!person || !send) return;
    const { id, realName = '对方' } = person;
    if (refused.has(id)) return refuse(told`${realName}刚才没有成功`);
    const question = { fact: `刚才的 ${yuan(price)} 已经成功。`, yes: again, no: '不用了' };
    if (served.has(id) && !(await ask(told`${realName}，${again}？`, question))) return;
    try {
      await send({ totalPrice: price, payerId: id }, { showLoading: false });
    } catch (error) {
      const words = sayOnPage(error);
      if (!(error instanceof ApiException && error.mayHaveArrived)) {
        refused.add(id);
        return refuse(words);
      }
      // While this is asked, and after it, nothing is read: only the cashier begins anew.
      const fact = told`可能已经成功。请${realName}先看钱包，没有这笔记录再重新扫码。`;
      stay.current.done = true;
      if (await ask('没有收到回音', { fact, yes: '重新扫码', no: '返回' }))
        replace('FSMobileScanRechargeOrPay', params);
      else back();
      return;
    }
    served.add(id);
    stay.current.done = true;
    if (isInFront()) void push('FSPayOrRechargeSuccess', { type });
    else ToastUtils.success(told`${title} ${yuan(price)}，${realName}，已成功`, 4);
  };
  return <ScanView title={`${title} ${yuan(price)}`} tip={said} photos={false} onCode={take} once="stay" />;
}
