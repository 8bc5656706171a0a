/*
 * Shows the person's photo and a way to the identity card photos, both fed by one loaded record.
 * Tapping the photo picks, crops and uploads a new one, then puts the returned image into the
 * record without loading it again. The row below passes the same record on to the next screen.
 */
import { Camera, UserRound } from 'lucide-react';
import { AccountApi } from '@/api/AccountApi';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { pickCroppedPhoto } from '@/components/form/cropPhoto';
import { RelativeImage } from '@/components/MyImage';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { loadRealName } from './cards/realName';

export default function ImprovementUserInfo() {
  // The record is undefined until it has loaded; the photo then shows its fallback.
  const { data, setData, reload } = useLoad(loadRealName);

  // Cropped to 300 by 300; whoever cancels the picker changes nothing. After the upload just the
  // image is replaced, and the other fields of the record stay. Spreading a record that hasn't
  // loaded is allowed and leaves the image alone in it. After an error the server's record decides
  // which photo is shown.
  const { press: changePhoto } = useOnePress(async () => {
    const yes = translate('platform.complete_button');
    const photo = await pickCroppedPhoto({ title: '设置头像', yes, width: 300, height: 300 });
    if (!photo) return;
    const form = new FormData();
    form.append('file', photo);
    try {
      const image = await AccountApi.UpMyPhoto(form);
      setData({ ...data, image });
    } catch {
      // It may have arrived all the same: the record tells.
      await reload();
    }
  });

  // Shared by the photo and its fallback, so that the button keeps its size when one takes the
  // other's place.
  const look = 'h-[113px] w-[91px] rounded-m';
  return (
    <Page>
      <Card className="flex flex-wrap items-center gap-4 p-4">
        <button type="button" aria-label="更换个人照片" onClick={changePhoto} className="relative active:opacity-80">
          <RelativeImage
            relativeUrl={data?.image}
            className={`${look} object-cover`}
            fallback={
              <span className={`tint hue-people grid place-items-center ${look}`}>
                <UserRound className="size-1/2" />
              </span>
            }
          />
          <span className="absolute -right-2 -bottom-2 grid box-32 place-items-center rounded-full bg-card shadow-card">
            <Camera className="size-3/5 text-soft" />
          </span>
        </button>
        <div className="flex-1 basis-[9em]">
          <h2 className="type-17 font-semibold">个人照片</h2>
          <p className="type-13 text-soft">用于您的实名档案，请上传近期正面照片</p>
        </div>
      </Card>
      <Card className="px-4">
        <FormRow
          label={translate('platform.real_name_authentication_title')}
          onPress={() => void push('RealNameAuthentication', { item: data })}
        >
          <span className="text-mute">身份证照片</span>
        </FormRow>
      </Card>
    </Page>
  );
}
