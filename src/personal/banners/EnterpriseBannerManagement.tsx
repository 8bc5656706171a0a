/*
 * Lists the company's home covers and lets an administrator delete one or go on to add or edit
 * one. The list comes from useLoad; a delete goes through remove, which gets reload so that asRead
 * can refresh the list. The aspect ratio of the first picture, once it has loaded, is put into
 * shape and styles all the pictures and their fallbacks, so the rows stay equally high; until then
 * 3 holds, the ratio of a 1125 by 375 banner. A natural height of 0 is skipped, as it can't be
 * divided by.
 */
import { ImagePlus, Images } from 'lucide-react';
import { useState } from 'react';
import { type Banner, BaseApiService } from '@/api/BaseApiService';
import { asRead } from '@/components/asRead';
import { EmptyView } from '@/components/EmptyView';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { Missing } from '@/components/Missing';
import { RelativeImage } from '@/components/MyImage';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

/**
 * The add button is disabled from this count on: 4 banners leave it enabled, 5 disable it.
 */
const MOST = 5;

const loadBanners = () => BaseApiService.GetBannerListByMobile({ showError: false });

async function remove(banner: Banner, reload: () => unknown) {
  const { id } = banner;
  // The banner on screen may be older than the server's, so asRead gets a way to look the same id
  // up in a fresh list. The lookup gives undefined when the banner is gone. If this await rejects,
  // nothing is deleted.
  await asRead<Banner | undefined>(banner, async () => (await loadBanners())?.find((each) => each.id === id), reload);
  await BaseApiService.DeleteBanner({ guid: id });
  // Comes after the awaited delete, so a failed request neither announces a change nor shows the
  // success message.
  emit(AppEventNames.CREATE_OR_UPDATE_BANNER);
  ToastUtils.success('封面已删除');
}

/** The pictures at the top of everybody's home. */
export default function EnterpriseBannerManagement() {
  const loaded = useLoad(loadBanners);
  // All are as high as the first one wants to be.
  const [shape, setShape] = useState('3');
  const { data, reload } = loaded;
  // Just undefined counts as not loaded here; an answer of null goes on and becomes an empty list
  // below.
  if (data === undefined) return <Missing of={loaded} />;
  const banners = data ?? [];
  return (
    <Page
      footer={
        <NorBtn
          icon={<ImagePlus aria-hidden className="box-20" />}
          text={`${translate('management.add_the_cover_btn')}（${banners.length}/${MOST}）`}
          btnDisabled={banners.length >= MOST}
          opens={() => push('EnterpriseAddBannerInfo')}
        />
      }
    >
      {!banners.length && <EmptyView title="还没有封面" text="添加的封面会显示在首页" />}
      <ShiftGuard className="contents">
        {banners.map((banner, index) => (
          <section key={banner.id} className="flex-none overflow-hidden rounded-l bg-card shadow-card">
            <RelativeImage
              relativeUrl={banner.imageUrl}
              alt={banner.title}
              style={{ aspectRatio: shape }}
              className="w-full bg-fill object-cover"
              onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
                index === 0 && naturalHeight && setShape(String(naturalWidth / naturalHeight))
              }
              fallback={
                <span style={{ aspectRatio: shape }} className="grid w-full place-items-center bg-fill">
                  <Images aria-hidden className="box-44 text-mute" strokeWidth={1.4} />
                </span>
              }
            />
            <div className="flex flex-wrap items-center gap-2 p-3">
              <h2 className="type-15 flex-1 basis-[8em] font-semibold break-words">
                {banner.tabIndex === 0 && banner.title}
              </h2>
              <span className="ml-auto flex gap-2">
                <NorBtn look="danger" text={translate('platform.delete')} onPress={() => remove(banner, reload)} />
                <NorBtn
                  look="plain"
                  text={translate('platform.edit_btn')}
                  opens={() => push('EnterpriseAddBannerInfo', { item: banner, tabIndex: banner.tabIndex })}
                />
              </span>
            </div>
          </section>
        ))}
      </ShiftGuard>
    </Page>
  );
}
