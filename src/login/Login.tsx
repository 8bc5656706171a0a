import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { signIn } from './signIn';

export default function Login() {
  const [account, setAccount] = useState('');
  const [password, setPassword] = useState('');
  const [tenants, setTenants] = useState<{ name: string; tenantId: number }[]>();
  const submit = async (tid?: number) => setTenants(await signIn(account, password, tid));
  return (
    <form
      className="flex flex-1 flex-col justify-center gap-3 bg-card p-6"
      onSubmit={(event) => {
        event.preventDefault();
        void submit().catch(() => {});
      }}
    >
      <h1 className="type-28 font-semibold">您好，请登录</h1>
      <input
        aria-label="账号"
        autoComplete="username"
        className="type-17 min-h-14 rounded-m bg-fill px-4"
        value={account}
        onChange={(event) => setAccount(event.target.value)}
      />
      <input
        aria-label="密码"
        type="password"
        autoComplete="current-password"
        className="type-17 min-h-14 rounded-m bg-fill px-4"
        value={password}
        onChange={(event) => setPassword(event.target.value)}
      />
      <NorBtn text="登录" onPress={() => submit()} />
      {tenants?.map((tenant) => (
        <NorBtn key={tenant.tenantId} look="plain" text={tenant.name} onPress={() => submit(tenant.tenantId)} />
      ))}
    </form>
  );
}
