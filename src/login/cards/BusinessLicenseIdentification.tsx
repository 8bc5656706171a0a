/*
 * Has one photo of a business licence taken and read, and returns both the reading and the photo
 * to whoever asked for them. `CardScreen` does the photographing and reading.
 */
import type { BusinessLicense } from '@/api/ThirdApiService';
import type { Photo } from '@/components/form/fields';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { CardScreen } from './CardScreen';
import { licence } from './sides';

/** A business licence as this screen hands it back. */
export interface LicenceItem {
  businessLicenseData: BusinessLicense;
  businessLicenseImage?: Photo;
}

/**
 * Undefined is allowed, so the screen also opens with nothing filled in.
 */
export type LicenceParams = { businessLicenseItem?: LicenceItem; isDispalyTips?: boolean } | undefined;

export default function BusinessLicenseIdentification() {
  const { params, back } = useScreen<'BusinessLicenseIdentification'>();
  const { businessLicenseItem: item, isDispalyTips } = params;
  const answer = useAnswer<'BusinessLicenseIdentification'>();
  return (
    <CardScreen
      guide="拍摄并上传你的营业执照"
      note={isDispalyTips && '不保存您的营业执照图片，仅用作图像识别'}
      sides={[licence]}
      initial={[{ photo: item?.businessLicenseImage, data: item?.businessLicenseData }]}
      submitText="保存"
      submit={([card]) => {
        // A photo alone is no answer: without a reading, or when nobody asked, the screen just
        // closes.
        if (card?.data && answer.asked) answer({ businessLicenseData: card.data, businessLicenseImage: card.photo });
        else back();
      }}
    />
  );
}
