import { CircleUserRound, type LucideIcon, ScrollText, Shield } from 'lucide-react';
import { type BusinessLicense, type IdCard, ThirdApiService } from '@/api/ThirdApiService';
import type { Photo } from '@/components/form/fields';
import dayjs from '@/utils/dayjs';

/** What was read on a card, by the recognition's own names. */
export type Reading = IdCard & BusinessLicense;

/** One side of a card: its photo and what was read on it. */
export interface CardSide {
  photo?: Photo;
  data?: Reading;
}

export interface SideKind {
  name: string;
  icon: LucideIcon;
  /** Stands under its photo. */
  retake: string;
  recognise: (image: string) => Promise<Reading>;
  /** What is shown of it. */
  rows: (data: Reading) => (readonly [label: string, value?: string])[];
}

export const licence: SideKind = {
  name: '营业执照',
  icon: ScrollText,
  retake: '点击重拍',
  recognise: ThirdApiService.businessLicense,
  rows: ({ name, reg_num, address }) => [
    ['公司名称', name],
    ['统一社会信用代码', reg_num],
    ['platform.id_address_title', address],
  ],
};

export const portrait: SideKind = {
  name: '人像面',
  icon: CircleUserRound,
  retake: 'platform.click_remake_face_tips',
  recognise: (image) => ThirdApiService.ocrIdcard(image, true),
  rows: ({ name, num, address }) => [
    ['姓名', name],
    ['platform.id_number_title', num],
    ['platform.id_address_title', address],
  ],
};

export const emblem: SideKind = {
  name: '国徽面',
  icon: Shield,
  retake: 'platform.click_remake_national_emblem_face',
  recognise: (image) => ThirdApiService.ocrIdcard(image, false),
  rows: ({ issue, start_date, end_date }) => [
    ['platform.issuing_authority_title', issue],
    ['platform.valid_term_title', validity(start_date, end_date)],
  ],
};

/** The first and the last day of a card; what is no date, such as "长期", stays as it stands on the card. */
export function validity(...days: (string | undefined)[]): string | undefined {
  const known = days.filter((day) => !!day);
  return known.map((day) => (dayjs(day).isValid() ? dayjs(day).format('YYYY年M月D日') : day)).join(' – ') || undefined;
}
