import { having } from '@/utils/having';
import { refuseCode } from '../parts/refuseCode';
import { PGApiService2 } from './api';

/** The job behind a code. Where there is none the user hears so, and whoever asked keeps the job that stood there. */
export const lookUp = async (code: string) =>
  (await having(PGApiService2.ReturnBarCodeInfo({ BarCode: code }), 'stepName')) ?? refuseCode('没有这个条码的任务');
