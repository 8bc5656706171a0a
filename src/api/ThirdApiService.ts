import { AppConfig } from '@/config/AppConfig';
import { ApiException } from './ApiException';
import { send } from './http';

/** What the recognition reads on an identity card, each side its part. What it can't read is absent. */
export interface IdCard {
  name?: string;
  /** The number of the card. */
  num?: string;
  address?: string;
  /** On the side with the emblem: who issued the card, and the days as they stand on it. */
  issue?: string;
  start_date?: string;
  end_date?: string;
}
export interface BusinessLicense {
  name?: string;
  /** The unified social credit code. */
  reg_num?: string;
  address?: string;
}

/** The company has no service that reads cards. */
export class NoRecognition extends Error {}

async function recognise<Card>(url: string, data: object): Promise<Card> {
  const { status, body } = await send({ method: 'post', url, data, timeout: 10_000 }).catch((error: ApiException) => {
    throw error.code === ApiException.ERROR_MISSING ? new NoRecognition() : error;
  });
  if (status !== 200 || typeof body !== 'object') throw new Error('请求异常');
  return body as Card;
}

/** Reads cards from photos, which are given as base64 text. It tells the user nothing; its callers do. */
export const ThirdApiService = {
  /** `isFace`: the side with the portrait, otherwise the one with the emblem. */
  ocrIdcard: (image: string, isFace?: boolean) =>
    recognise<IdCard>(AppConfig.OCR_IDCARD_URL, { image, configure: { side: isFace ? 'face' : 'back' } }),
  businessLicense: (image: string) => recognise<BusinessLicense>(AppConfig.OCR_BUSINESS_LICENSE_URL, { image }),
};
