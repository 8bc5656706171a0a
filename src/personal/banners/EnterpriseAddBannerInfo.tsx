/*
 * Makes or changes a banner whose picture is either drawn from a template with the person's words
 * or taken from the album. One draft serves both tabs, and its tabIndex decides what is checked,
 * which picture is made and whether a template's place is sent. On saving, prepare builds the
 * complete form, picture included, and returns the function that sends it. Previews are SVG data
 * URLs from bannerPicture, while the upload comes from snapshot or the photo.
 */
import { ImagePlus } from 'lucide-react';
import { refusal, taken } from '@/api/ApiException';
import { type Banner, BaseApiService } from '@/api/BaseApiService';
import { pickCroppedPhoto } from '@/components/form/cropPhoto';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { Tabs } from '@/components/list/Tabs';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { object2FormData } from '@/utils/ComUtils';
import { snapshot, storedPicture } from './pictureFile';
import { bannerPicture, templateTitleArr } from './templates';

interface Draft {
  /**
   * 0 is the template tab and 1 the album tab; the server gets and returns the same numbers.
   */
  tabIndex: 0 | 1;
  title: string;
  content: string;
  /** The chosen template's title. */
  template?: string;
  /** From the album: just cut, or the one that the server has. */
  photo?: Photo;
}

/** The templates, each with its group and its place in the group. */
const templates = templateTitleArr.flatMap(({ data }, imgRow) =>
  data.map((template, imgColumn) => ({ template, place: { imgRow, imgColumn } })),
);
/**
 * Matches by title alone, so titles must differ across all the groups; of two equal ones the first
 * would win. Gives undefined while no template is chosen.
 */
const chosenIn = (draft: Draft) => templates.find(({ template }) => template.title === draft.template);

/**
 * The encoding is needed because a bare # in the SVG, as in the colour #fff, would end the data
 * and begin the URL's fragment.
 */
const asUrl = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;

/** What is missing before the banner can be saved. */
export function bannerFault(draft: Draft) {
  // A photo is enough on this tab; the title may stay empty.
  if (draft.tabIndex === 1) return draft.photo ? undefined : '请先从相册选择图片';
  if (!chosenIn(draft)) return '请选择模板';
  // The object ties the message to the title field, while the plain strings above belong to no
  // field. Falling off the end returns undefined, which means that the draft is complete.
  if (!draft.title.trim()) return { title: '请填写标题' };
}

/**
 * Expects a draft that bannerFault has passed. Without a chosen template, reading from undefined
 * would throw and end in the refusal below.
 */
async function pictureOf(draft: Draft) {
  const { photo, title, content } = draft;
  // The awaits inside are needed: a promise returned bare would reject outside this try and miss
  // the catch.
  try {
    if (draft.tabIndex === 0) return await snapshot(chosenIn(draft)!.template, title, content);
    // A File has just been cut and goes as it is. Any other photo holds only the address of the
    // stored picture, which storedPicture turns into something to upload again.
    return photo && !(photo instanceof File) ? await storedPicture(photo.url) : photo;
  } catch {
    // Replaces whatever went wrong with one message that the person can act on; the cause is
    // dropped.
    throw refusal('封面图片没有生成，请再试一次');
  }
}

/** The banner as it stands, for a form that changes it. */
async function loadBanner({ id }: Banner): Promise<Draft> {
  // Finds the banner in the full list, so the form starts from the server's state and not from the
  // params. No list at all counts as a deleted banner too.
  const banners = await BaseApiService.GetBannerListByMobile();
  const {
    tabIndex,
    title = '',
    content = '',
    imgRow,
    imgColumn,
    imageUrl,
  } = taken(
    banners?.find((banner) => banner.id === id),
    '这张封面已被删除',
  );
  // Row and column count from 0: imgRow 1 with imgColumn 2 is the third template of the second
  // group. No array has an element at -1, so a missing place gives undefined and no template is
  // chosen, as does a place beyond the list.
  const template = templateTitleArr[imgRow ?? -1]?.data[imgColumn ?? -1]?.title;
  // A template banner's imageUrl is left out, so that its drawn picture doesn't turn up as a photo
  // on the album tab.
  return { tabIndex, title, content, template, photo: tabIndex === 1 ? { url: imageUrl } : undefined };
}

/** Makes a banner from a template with words of its own, or from a photo. */
export default function EnterpriseAddBannerInfo() {
  // The tabIndex param matters for a new banner only; an existing one brings its own through
  // loadBanner.
  const { item, tabIndex = 0 } = useScreen<'EnterpriseAddBannerInfo'>().params;
  const prepare = async (draft: Draft) => {
    // The draft can still hold a template after a change to the album tab, so the place is sent
    // for the template tab alone.
    const place = draft.tabIndex === 0 ? chosenIn(draft)?.place : undefined;
    // The picture is awaited while the form is being built, so if it fails, prepare rejects before
    // the banner is sent.
    const form = object2FormData({
      Id: item?.id,
      Title: draft.title,
      TabIndex: draft.tabIndex,
      ImgRow: place?.imgRow,
      ImgColumn: place?.imgColumn,
      Content: draft.content,
      file: await pictureOf(draft),
    });
    // The form is finished by now, so calling this again would send the same picture without
    // drawing it anew.
    return () => BaseApiService.CreatOrUpdateBanner(form);
  };
  return (
    <RecordForm<Draft>
      changes
      initial={item ? () => loadBanner(item) : { tabIndex, title: '', content: '' }}
      top={(draft, patch) => (
        <>
          <Tabs
            tabs={[
              { key: '0', label: '模板' },
              { key: '1', label: '相册' },
            ]}
            current={String(draft.tabIndex)}
            onSelect={(key) => patch({ tabIndex: key === '1' ? 1 : 0 }, true)}
          />
          {draft.tabIndex === 1 ? (
            <AlbumPicture photo={draft.photo} onPick={(photo) => patch({ photo })} />
          ) : (
            <TemplatePicker draft={draft} onPick={(template) => patch({ template })} />
          )}
        </>
      )}
      groups={[
        {
          fields: [
            { name: 'title', label: '标题', kind: 'text', max: 30 },
            { name: 'content', label: '内容', kind: 'memo', max: 60 },
          ],
        },
      ]}
      check={bannerFault}
      submitText={translate('platform.save_btn')}
      prepare={prepare}
      done={{
        toast: '保存成功',
        emit: AppEventNames.CREATE_OR_UPDATE_BANNER,
        list: () => void push('EnterpriseBannerManagement'),
      }}
    />
  );
}

/**
 * The ratio matches the album crop, 1125 / 375 = 3, so object-cover has nothing more to cut from a
 * photo picked here. Change the two together.
 */
const pictureLook = 'aspect-[3] w-full flex-none rounded-l bg-card object-cover shadow-card';

const AlbumPicture = ({ photo, onPick }: { photo?: Photo; onPick: (photo: File) => void }) => {
  const url = usePhotoUrl(photo);
  const goSelectInfoIcon = async () => {
    const picked = await pickCroppedPhoto({
      title: translate('management.select_the_cover_btn'),
      yes: translate('platform.complete_button'),
      width: 1125,
      height: 375,
      source: 'album',
    });
    // A pick that is broken off leaves the earlier photo in the draft.
    if (picked) onPick(picked);
  };
  // Once there is a picture the button has no text and the image an empty alt, so the label is
  // what names it.
  return (
    <button type="button" onClick={goSelectInfoIcon} aria-label={url ? '更换图片' : '选择图片'}>
      {url ? (
        <img src={url} alt="" className={pictureLook} />
      ) : (
        <span className={`type-15 grid place-content-center justify-items-center gap-2 text-soft ${pictureLook}`}>
          <ImagePlus className="box-32" />
          从相册选择
        </span>
      )}
    </button>
  );
};

/**
 * Hands back only the title; the template's row and column are looked up from it when the banner
 * is saved.
 */
const TemplatePicker = ({ draft, onPick }: { draft: Draft; onPick: (template: string) => void }) => {
  const chosen = chosenIn(draft)?.template;
  // Until one is chosen, the first template is shown faded as a sample, but it doesn't enter the
  // draft, and bannerFault still asks for a choice. The first group must hold at least one
  // template.
  const preview = chosen ?? templateTitleArr[0]!.data[0]!;
  // An empty title is drawn as '标题' in this preview only; the saved picture is made from
  // draft.title itself.
  return (
    <>
      <img
        src={asUrl(bannerPicture(preview, draft.title || '标题', draft.content))}
        alt="预览"
        className={`${pictureLook} ${chosen ? '' : 'opacity-40'}`}
      />
      <div
        role="radiogroup"
        aria-label="模板"
        className="flex flex-none flex-col gap-2 rounded-l bg-card p-3 shadow-card"
      >
        {templateTitleArr.map((group) => (
          <div key={group.title} className="flex items-center gap-3">
            <span className="type-13 w-[2em] flex-none text-soft">{group.title}</span>
            <div className="flex gap-2 overflow-x-auto p-1">
              {group.data.map((template) => {
                // While nothing is chosen the right side is undefined, so no template is marked,
                // not even the sample.
                const on = template.title === chosen?.title;
                return (
                  <button
                    key={template.title}
                    type="button"
                    role="radio"
                    aria-checked={on}
                    onClick={() => onPick(template.title)}
                    className={`flex-none rounded-m p-1 ${on ? 'bg-picked text-link ring-2 ring-select' : ''}`}
                  >
                    <img
                      src={asUrl(bannerPicture(template))}
                      alt=""
                      className="h-11 w-[88px] rounded-s object-cover object-right"
                    />
                    <span className="type-13 mt-1 block">{template.title}</span>
                  </button>
                );
              })}
            </div>
          </div>
        ))}
      </div>
    </>
  );
};
