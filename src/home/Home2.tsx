import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { Page } from '@/components/Page';

export default function Home2() {
  return (
    <Page>
      <Card title={`您好，${userUtil.getUser()?.userName}`} />
    </Page>
  );
}
