import { taken } from '@/api/ApiException';
import type { OperatorQrInfo } from '@/api/HealthApi';
import { tell } from '@/components/overlay/dialogs';
import { translate } from '@/translations';
import { having } from '@/utils/having';
import { told } from '@/utils/told';
import { JKApiService } from '../api';

export type CheckedPerson = OperatorQrInfo & { departmentTitle?: string };

/** Whose code it is; a code that names nobody fails, in words for the monitor. */
export async function personOf(hashid: string): Promise<CheckedPerson> {
  const found = await having(JKApiService.GetInfoViaQRCode({ hashid }, { showLoading: true }), 'id');
  const person = taken(found, translate('health.not_matching'));
  return { ...person, departmentTitle: person.departmentName };
}

const BARRED = 0;
const WATCHED = 2;
const UNWELL = 3;

/** Says what the colour of somebody's health asks for. Answers whether they may be checked here. */
export async function heedColor({ color, warning, realName = '' }: CheckedPerson): Promise<boolean> {
  if (color === WATCHED)
    await tell(told`请多留意${realName}`, { fact: '前几天有过不适。请问清今天的情况，并量一下体温。' });
  if (color !== BARRED && color !== UNWELL) return true;
  const fact = color === BARRED ? (warning ?? '') : translate('health.health_exception_message');
  await tell(translate('health.health_error_prompt'), { fact });
  return false;
}
