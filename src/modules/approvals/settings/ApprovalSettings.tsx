/*
 * Shows the entries that lead to an approver's rules, their change record, the signature and the
 * sample scan. Only the signature's entry depends on a request; the others are fixed.
 */
import { Gauge, History, ScanLine, Signature, UserRoundCheck } from 'lucide-react';
import { EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { ApprovalApi } from '../api';
import { WorkbenchText } from '../workbench/display';

/** An approver's own rules: who stands in for them, up to which amount they decide, and their signature. */
export default function ApprovalSettings() {
  // The answer is a mere hint beside one entry, so the request is told not to show an error. The
  // entry can be opened whether or not it succeeds.
  const { data } = useLoad(() => ApprovalApi.GetApprovalSignature({ showError: false }));
  // Stays empty while there is no answer: '未设置' appears only once an answer has come without a
  // URL.
  const signed = data && (data.signatureUrl ? '已设置' : '未设置');
  return (
    <WorkbenchText>
      <Page>
        <EntryList
          entries={[
            {
              icon: UserRoundCheck,
              hue: 'people',
              title: '临时授权',
              detail: '不在时请人代办',
              route: 'ApprovalDelegateList',
            },
            { icon: Gauge, hue: 'flow', title: '金额门槛', detail: '超过时怎么办', route: 'ApprovalThresholdList' },
            { icon: History, hue: 'time', title: '设置变更记录', route: 'ApprovalSettingChanges' },
          ]}
        />
        <EntryList
          entries={[
            { icon: Signature, hue: 'learn', title: '我的电子签名', detail: signed || '', route: 'ApprovalSignature' },
            { icon: ScanLine, hue: 'food', title: '扫码核验', detail: '示例', route: 'ApprovalExpenseScan' },
          ]}
        />
      </Page>
    </WorkbenchText>
  );
}
