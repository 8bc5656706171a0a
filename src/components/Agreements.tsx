/*
 * Renders two keys with translated titles, each of which opens its address in the
 * `GeneralWebViewBrowser` screen.
 */
import { AppConfig } from '@/config/AppConfig';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';

/**
 * Within this module the name hides the DOM's global `Document` type.
 */
const Document = ({ title, url }: { title: string; url: string }) => (
  <button type="button" className="min-h-11 text-link" onClick={() => void push('GeneralWebViewBrowser', { url })}>
    《{translate(title)}》
  </button>
);

/** Links to what everybody has agreed to. */
export const Agreements = () => (
  <>
    <Document title="platform.user_agreements" url={AppConfig.USER_AGREEMENT_ADDRESS} />和
    <Document title="platform.privacy_policies" url={AppConfig.PRIVACY_POLICY_ADDRESS} />
  </>
);
