/*
 * Has both sides of an identity card photographed and read, and hands the readings and photos back
 * to the screen that asked. `CardScreen` does the work on each side; the portrait comes first in
 * the lists here, the emblem second.
 */
import type { IdCard } from '@/api/ThirdApiService';
import type { Photo } from '@/components/form/fields';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { CardScreen } from './CardScreen';
import { emblem, portrait } from './sides';

/** The legal representative's identity card as this screen hands it back. */
export interface IdCardItem {
  /**
   * Required, unlike the back: an answer is given only with a reading of the portrait side.
   */
  frontData: IdCard;
  cardFrontImage?: Photo;
  backData?: IdCard;
  cardBackImage?: Photo;
}

export type IdCardParams = { corporateIDCardItem?: IdCardItem; isDispalyTips?: boolean } | undefined;

export default function CorporateIDCardAuthentication() {
  const { params, back } = useScreen<'CorporateIDCardAuthentication'>();
  const { corporateIDCardItem: item, isDispalyTips } = params;
  const answer = useAnswer<'CorporateIDCardAuthentication'>();
  return (
    <CardScreen
      guide={translate('platform.upload_your_id_card_tips')}
      note={isDispalyTips && '不保存您的身份证件图片，仅用作图像识别'}
      sides={[portrait, emblem]}
      initial={[
        { photo: item?.cardFrontImage, data: item?.frontData },
        { photo: item?.cardBackImage, data: item?.backData },
      ]}
      submitText="保存"
      submit={([front, rear]) => {
        // The rear may be missing and is then handed back as undefined. If only the emblem was
        // read, nothing is answered and the screen closes.
        if (front?.data && answer.asked)
          answer({
            cardFrontImage: front.photo,
            cardBackImage: rear?.photo,
            frontData: front.data,
            backData: rear?.data,
          });
        else back();
      }}
    />
  );
}
