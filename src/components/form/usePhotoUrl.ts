import { useEffect, useMemo } from 'react';
import { pictureUrl } from '../MyImage';
import type { Photo } from './fields';

/** Where a photo can be seen: one that was just taken has an address of its own until another takes its place. */
export function usePhotoUrl(photo?: Photo): string | undefined {
  const url = useMemo(() => (photo instanceof File ? URL.createObjectURL(photo) : pictureUrl(photo?.url)), [photo]);
  useEffect(() => () => void (url?.startsWith('blob:') && URL.revokeObjectURL(url)), [url]);
  return url;
}
