import { ImageOff } from 'lucide-react';
import { push } from '@/navigation/NavigationService';
import { shrinkPhoto } from '@/platform/photos';
import { MyImage, pictureUrl } from '../MyImage';
import { NorBtn } from '../NorBtn';
import { askFiles } from './askFiles';
import type { Field, FieldGroup } from './fields';
import { usePhotoUrl } from './usePhotoUrl';

interface PictureProps {
  picture?: File;
  stored?: string | null;
  pick?: () => Promise<File | undefined>;
  onChange: (picture?: File | Promise<File>) => void;
}

/** The picture that a record has, or the new one that will replace it. */
const Picture = ({ picture, stored, pick, onChange }: PictureProps) => {
  const taken = usePhotoUrl(picture);
  const url = picture ? taken : pictureUrl(stored);
  const none = (
    <span className="grid box-64 place-items-center rounded-m bg-fill text-mute">
      <ImageOff aria-hidden className="box-24" />
    </span>
  );
  return (
    <div className="flex flex-wrap items-center gap-3">
      {url ? (
        <button
          type="button"
          aria-label="查看图片"
          onClick={() => void push('ImageViewerScreen', { images: [{ url }] })}
        >
          <MyImage source={url} className="box-64 rounded-m object-cover" fallback={none} />
        </button>
      ) : (
        none
      )}
      <NorBtn
        look="plain"
        text={url ? '换一张' : '添加图片'}
        onPress={async () => {
          const [next] = pick ? [await pick()] : await askFiles('添加照片', ['camera', 'album']);
          // The form waits until it is small enough for the network.
          if (next) onChange(pick ? next : shrinkPhoto(next));
        }}
      />
      {picture && <NorBtn look="plain" text="不用这张" onPress={() => onChange()} />}
    </div>
  );
};

interface WithPicture {
  /** A new one. */
  picture?: File;
  /** The stored one, where the form has loaded it. */
  imgUrl?: string | null;
}

/**
 * The one picture of a thing, such as a machine or a dish, as a card of its form. The server replaces a stored one, but
 * doesn't take it away.
 */
export const onePicture = <Draft extends WithPicture>({
  title = '图片',
  pick,
}: {
  title?: string;
  pick?: PictureProps['pick'];
} = {}): FieldGroup<Draft> => ({
  title,
  note: ({ imgUrl }) => (imgUrl ? '可以换一张，不能删除' : ''),
  fields: [
    {
      name: 'picture' as Field<Draft>['name'],
      label: title,
      kind: 'custom',
      draw: ({ picture, imgUrl }, set) => <Picture picture={picture} stored={imgUrl} pick={pick} onChange={set} />,
    },
  ],
});
