import { AppConfig } from '@/config/AppConfig';
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from './bridge';
import { WebContainer } from './WebContainer';

/** The form with which people register that they are back at work: a new one, or with `guid` one to change. */
export default function ReturnRegister() {
  const { params, close } = useScreen<'ReturnRegister'>();
  const edited = () => {
    // The record below this form shows what it was before.
    close(2);
  };
  return (
    <WebContainer
      address={AppConfig.RETURN_REGISTER_URL}
      title="返岗登记"
      commands={['back', 'injectedJavaScript']}
      on={{ add_ok: () => close(1), edit_ok: edited }}
      record={appInfo(params)}
    />
  );
}
