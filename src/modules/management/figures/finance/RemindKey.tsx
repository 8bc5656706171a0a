import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { useSureSend } from '@/components/useSureSend';
import { whileHere } from '@/components/whileHere';
import { untilRead } from '@/navigation/presses';
import { ToastUtils } from '@/utils/toast';
import { FinanceApi, type OverdueContract } from './api';
import { contractIds } from './owed';

interface RemindKeyProps {
  text: string;
  /** While it runs. */
  running: string;
  /** What is true when there is nothing to write about. */
  none: string;
  done: string;
  /** Finds the contracts; if that fails, nobody gets a reminder. */
  collect: () => string[] | Promise<string[]>;
}

/** Writes to everybody who has to collect the money of these contracts. */
export const RemindKey = ({ text, running, none, done, collect }: RemindKeyProps) => {
  const [busy, setBusy] = useState(false);
  const { unsure, send } = useSureSend();
  const remind = async () => {
    if (unsure && !(await ask('再催一次？', { fact: '刚才没有收到回音，可能已经催过了', yes: text }))) return;
    setBusy(true);
    try {
      const ids = await whileHere(async () => collect());
      if (!ids.length) return void ToastUtils.fail(none);
      const fate = await send(() => FinanceApi.OneClickFinanceReminder(ids));
      if (fate !== 'done') return;
      ToastUtils.success(done);
      await untilRead();
    } finally {
      setBusy(false);
    }
  };
  return <NorBtn text={busy ? running : text} onPress={remind} className="min-h-12 flex-1 basis-[7em]" />;
};

/** The same for the overdue contracts that a page shows. */
export const RemindOverdue = ({ contracts }: { contracts: OverdueContract[] }) => (
  <RemindKey
    text="一键催逾期"
    running="催办中..."
    none="暂无可催办合同"
    done="催办已发起"
    collect={() => contractIds(contracts.map(({ contractId }) => contractId))}
  />
);
