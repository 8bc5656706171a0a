import { refusal } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';
import { PGApiService2 } from './api';

/** The job behind a code. Where there is none the user hears so, and whoever asked keeps the job that stood there. */
export async function lookUp(code: string) {
  const found = await PGApiService2.ReturnBarCodeInfo({ BarCode: code });
  if (found?.stepName) return found;
  const none = refusal('没有这个条码的任务');
  tellFailure(none);
  throw none;
}
