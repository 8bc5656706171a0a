import { hostedAddress } from '@/web/bridge';

interface BankForm {
  action: string;
  method: string;
  /** How the bank wants to read it. */
  acceptCharset?: string;
  encType?: string;
  fields: [name: string, value: string][];
}

/**
 * What the bank wants to be sent, from the page that it has prepared. Only the first form's fields are read: nothing else
 * of a foreign page gets into this one.
 */
export function readBankForm(html: string | undefined): BankForm | undefined {
  const [form] = new DOMParser().parseFromString(html ?? '', 'text/html').forms;
  const action = hostedAddress(form?.getAttribute('action') ?? undefined);
  if (!form || !action) return undefined;
  const fields = [...new FormData(form)].map(([name, value]): [string, string] => [name, String(value)]);
  const saying = (name: string) => form.getAttribute(name) ?? undefined;
  return {
    action: action.href,
    method: saying('method') ?? 'get',
    acceptCharset: saying('accept-charset'),
    encType: saying('enctype'),
    fields,
  };
}
