/*
 * Lays out a square button for each photo slot; a press asks for a picture and hands the parent a
 * whole new set of photos. No state is kept here: the current photos come in as a prop, and a
 * changed set goes out through onChange with the other slots copied over.
 */
import { Camera } from 'lucide-react';
import { askPhoto } from '@/components/form/askFiles';
import type { Photo } from '@/components/form/fields';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { MyImage } from '@/components/MyImage';

/**
 * The keys become the keys of Photos, so detailsOf and detailsForm have to use the same ones. The
 * values are the words under the pictures.
 */
const slots = { frontDoor: '公司门头', environment: '生产环境', representativeHeader: '法人代表' };
export type Photos = Partial<Record<keyof typeof slots, Photo>>;

/** A photo for each thing that the company shows of itself. Another may take its place; the server can't take one away. */
export const CompanyPhotos = ({ photos, onChange }: { photos: Photos; onChange: (photos: Photos) => void }) => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(60px*var(--font-scale)),1fr))] gap-2">
    {Object.entries(slots).map(([name, label]) => (
      <Slot
        key={name}
        label={label}
        photo={photos[name as keyof Photos]}
        onChange={(photo) => onChange({ ...photos, [name]: photo })}
      />
    ))}
  </div>
);

const Slot = ({ label, photo, onChange }: { label: string; photo?: Photo; onChange: (photo: Photo) => void }) => {
  const look = 'aspect-square w-full rounded-m';
  const press = async () => {
    const next = await askPhoto();
    // Without a photo from askPhoto the old one stays, and the parent hears nothing.
    if (next) onChange(next);
  };
  return (
    <button type="button" aria-label={`拍摄${label}`} onClick={press} className="active:opacity-60">
      <MyImage
        source={usePhotoUrl(photo)}
        className={`${look} object-cover`}
        fallback={
          <span className={`${look} grid place-items-center bg-fill text-soft`}>
            <Camera aria-hidden className="box-24" />
          </span>
        }
      />
      <span className="type-13 mt-1 block text-soft">{label}</span>
    </button>
  );
};
