/*
 * Draws a profile that its parent owns. A tap on the face runs one chain: cut a photo, upload it,
 * put its address into the session, then hand a changed copy of the profile to onChange. No copy
 * is kept here, so the new face appears once the parent passes the profile back in.
 */
import { Camera, QrCode } from 'lucide-react';
import { AccountApi } from '@/api/AccountApi';
import type { MyDe } from '@/api/BaseApiService';
import { changeUser } from '@/api/session';
import { Face } from '@/components/Face';
import { pickCroppedPhoto } from '@/components/form/cropPhoto';
import { useOnePress } from '@/components/useOnePress';
import { hasRoute, push } from '@/navigation/NavigationService';
import { translate } from '@/translations';

/**
 * The response may lack the model; whoever draws the card has to fill that gap first, as Me does
 * from the session user.
 */
export type Profile = NonNullable<MyDe['operatorModel']>;

/** Who is signed in. The photo can be changed by a tap; the code beside the name opens the doors. */
export const ProfileCard = ({ profile, onChange }: { profile: Profile; onChange: (profile: Profile) => void }) => {
  const { realName, departmentName, position, image } = profile;
  // The order matters: a step that rejects stops the rest, so after a failed upload neither the
  // session nor the parent hears of a new image.
  const { press: changePhoto } = useOnePress(async () => {
    const photo = await pickCroppedPhoto({
      title: '设置头像',
      yes: translate('food.complete_button'),
      width: 300,
      height: 300,
    });
    if (!photo) return;
    const form = new FormData();
    form.append('file', photo);
    // This is the upload's answer and hides the profile's older image of the same name.
    const image = await AccountApi.UpMyHeadPhoto(form);
    // The business card and Me's first sight of the profile read headImgUrl from the session, so
    // they would keep the old face without this.
    await changeUser({ headImgUrl: image });
    onChange({ ...profile, image });
  });
  return (
    <section className="flex flex-none flex-wrap items-center gap-3 rounded-l bg-card p-4 shadow-card">
      <button type="button" aria-label="更换头像" onClick={changePhoto} className="relative flex-none">
        <Face name={realName} url={image} size={64} />
        <span className="absolute -right-1 -bottom-1 grid box-24 place-items-center rounded-full bg-card shadow-card">
          <Camera className="size-3/5 text-soft" />
        </span>
      </button>
      <div className="min-w-0 flex-1 basis-[calc(88px*var(--font-scale))]">
        <h2 className="type-22 font-semibold break-words">{realName}</h2>
        <p className="type-13 flex flex-wrap gap-x-3 text-soft">
          <span>{departmentName}</span>
          <span>{position}</span>
        </p>
      </div>
      {hasRoute('MyPassQrCode') && (
        <button
          type="button"
          aria-label="我的通行码"
          onClick={() => void push('MyPassQrCode')}
          className="ml-auto grid box-44 place-items-center rounded-m bg-fill shadow-edge"
        >
          <QrCode className="box-24" />
        </button>
      )}
    </section>
  );
};
