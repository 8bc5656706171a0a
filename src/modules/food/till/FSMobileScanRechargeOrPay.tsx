import { useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { ScanView } from '@/components/scanner/ScanView';
import { push } from '@/navigation/NavigationService';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { DCApiService } from '../api';
import { tillModes } from './modes';

/** Reads whose pass it is and moves the money: each code once, as long as the scanner stays in front. */
export default function FSMobileScanRechargeOrPay() {
  const { type = 1, price = '0' } = useScreen<'FSMobileScanRechargeOrPay'>().params;
  const { title, send } = tillModes[type];
  const stay = useRef({ codes: new Set<string>(), done: false });
  const [said, setSaid] = useState<string>();
  useOnFocus(() => {
    stay.current = { codes: new Set(), done: false };
    setSaid(undefined);
  });

  const take = async (hashid: string) => {
    // Once somebody has paid, a second pass in the picture isn't charged.
    const { codes, done } = stay.current;
    if (!hashid || done || codes.has(hashid)) return;
    codes.add(hashid);
    setSaid(undefined);
    let isSending = false;
    try {
      const person = await DCApiService.GetOperatorInfoByQRCode({ hashid });
      if (!person) return setSaid('没有找到这个员工码');
      isSending = true;
      await send({ totalPrice: price, payerId: person.id }, { showLoading: false });
      stay.current.done = true;
      void push('FSPayOrRechargeSuccess', { type });
    } catch (error) {
      const words = sayOnPage(error);
      const isLost = isSending && error instanceof ApiException && !error.isRefusal && !error.unsent;
      setSaid(
        isLost
          ? '没有收到回音，可能已经成功。\n请对方先看钱包，没有这笔记录再返回重扫'
          : `${words}\n要再扫同一个码，请先返回`,
      );
    }
  };
  return <ScanView title={`${title} ¥${price}`} tip={said} photos={false} onCode={take} />;
}
