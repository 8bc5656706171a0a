import { cacheClear } from '@/api/session';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useAuth } from '@/session/AuthContext';

export default function Me() {
  const setIsSignedIn = useAuth((auth) => auth.setIsSignedIn);
  const signOut = async () => {
    await cacheClear();
    await setIsSignedIn(false);
  };
  return (
    <Page>
      <NorBtn look="danger" text="退出登录" onPress={signOut} />
    </Page>
  );
}
