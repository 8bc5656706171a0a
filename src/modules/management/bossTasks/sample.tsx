import { Info } from 'lucide-react';
import type { Photo } from '@/components/form/fields';

const picture = (ground: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="${ground}"/><path d="M40 230l70-90 50 60 35-40 65 70z" fill="#7b8794"/><circle cx="205" cy="95" r="26" fill="#fff"/></svg>`,
  )}`;

/** The one instruction that these screens show: no back end keeps any. */
export const sample = {
  writer: '沈静',
  text: '三号线的地面标线已经磨损，请在月底前重新划好，并把整改前后的照片发上来。',
  pictures: ['#c3cfda', '#b9c9bd', '#d6cbb8', '#c9bfd2'].map((ground): Photo => ({ url: picture(ground) })),
  copyTo: '周建国',
  time: '2020年4月22日 04:35',
};

/** Says that nothing here is real, over everything else. */
export const SampleNote = ({ children }: { children: string }) => (
  <p className="type-13 flex flex-none items-start gap-2 rounded-m bg-picked px-3 py-2">
    <Info aria-hidden className="box-16 mt-0.5 flex-none text-link" />
    {children}
  </p>
);
