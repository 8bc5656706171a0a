/*
 * Explains in two fixed cards who can close an account and what is lost by it, and offers just a
 * sign-out in the footer. The press asks first, and a yes hands over to the shared signOut.
 */
import { Card } from '@/components/Card';
import { lostByLeaving } from '@/components/form/keptForm';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { signOut } from '@/session/signOut';
import { translate } from '@/translations';

/**
 * Each sentence is also its own React key in the list below, so two equal ones would clash.
 */
const consequences = [
  '注销后的账号无法恢复。请先保存好您需要的信息和资料。',
  '考勤、订餐和报工信息将被删除，不能再查看，门禁也不能再使用。',
  '注销账号不会免除您此前使用账号时应承担的责任。',
  '以后用同一个手机号重新开通账号，也不会恢复原来的信息。',
];

/** An account is closed by the company, so the page says how, and leaves the server's account alone. */
export default function AccountCloseTips() {
  // The spread comes last in the options, so a key that lostByLeaving returns replaces the same
  // key written above it, the fact included.
  const leave = async () => {
    const agreed = await ask('退出当前账号？', {
      fact: '退出后，账号仍然有效，直到管理员注销。',
      yes: translate('platform.logout'),
      no: '先不退出',
      ...lostByLeaving(),
    });
    if (agreed) await signOut({ report: true });
  };
  return (
    <Page footer={<NorBtn look="plain" text={translate('platform.logout')} onPress={leave} />}>
      <Card title="账号由企业管理员注销">
        <p className="type-15 text-soft">
          这里不能直接注销账号。请联系您所在企业的管理员或人事行政部门，由他们为您办理。办理之前，您可以照常使用。
        </p>
      </Card>
      <Card title="注销之前请了解">
        <ol className="type-15 flex list-decimal flex-col gap-2 pl-[1.4em] text-soft">
          {consequences.map((text) => (
            <li key={text}>{text}</li>
          ))}
        </ol>
      </Card>
    </Page>
  );
}
