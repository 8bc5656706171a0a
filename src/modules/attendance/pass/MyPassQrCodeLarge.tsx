import { Page } from '@/components/Page';
import { QrCode } from '@/components/QrCode';
import { useScreen } from '@/navigation/useScreen';

/** The pass code as large as the phone, to be held to a reader. */
export default function MyPassQrCodeLarge() {
  const { codeResult, companyName = '' } = useScreen<'MyPassQrCodeLarge'>().params.item ?? {};
  return (
    <Page className="items-center gap-4">
      {codeResult && <QrCode text={codeResult.code} label="通行证二维码" className="w-full rounded-l shadow-card" />}
      <p className="type-15 w-full truncate rounded-s bg-card p-2 text-center text-soft">{companyName}</p>
    </Page>
  );
}
