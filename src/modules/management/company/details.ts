import { refusal } from '@/api/ApiException';
import type { Photo } from '@/components/form/fields';
import { pictureUrl } from '@/components/MyImage';
import type { Answer } from '@/navigation/NavigationService';
import dayjs from '@/utils/dayjs';
import type { OrganizationInfo } from '../api';
import type { Photos } from './CompanyPhotos';
import { type CompanyPlace, placeOf } from './place';

/** The company as its form shows it. */
export interface CompanyDetails {
  abbreviation?: string;
  socialCreditNo: string;
  orgType?: string;
  photos: Photos;
  licence?: Answer<'BusinessLicenseIdentification'>;
  idCard?: Answer<'CorporateIDCardAuthentication'>;
  place?: CompanyPlace;
}

const text = (value?: string | number | null) => String(value ?? '');
const photo = (url?: string | null) => (url ? { url } : undefined);
/** The server writes "2027.03.09", which only some browsers understand as a day. */
const day = (value?: string | null) => text(value).replaceAll('.', '-');

export const detailsOf = (info: OrganizationInfo): CompanyDetails => ({
  abbreviation: info.abbreviation ?? undefined,
  socialCreditNo: text(info.socialCreditNo),
  // Some back ends have a number for it.
  orgType: text(info.orgType) || undefined,
  photos: {
    frontDoor: photo(info.frontDoor),
    environment: photo(info.environment),
    representativeHeader: photo(info.representativeHeader),
  },
  licence: {
    businessLicenseImage: photo(info.licence),
    businessLicenseData: {
      name: text(info.name),
      address: text(info.address),
      reg_num: text(info.socialCreditNo),
    },
  },
  idCard: {
    cardFrontImage: photo(info.idCardTop),
    cardBackImage: photo(info.idCardBottom),
    frontData: { name: text(info.representative), num: text(info.idCardNo), address: text(info.idCardAddress) },
    backData: {
      issue: text(info.idCardIssue),
      start_date: day(info.idCardStartDate),
      end_date: day(info.idCardExpireDate),
    },
  },
  place: placeOf(info.location),
});

/** A day of an identity card as the server takes it; "长期" stays what it is. */
const cardDay = (value?: string) => (value && dayjs(value).isValid() ? dayjs(value).format('YYYY.MM.DD') : value);

const pictures = {
  FrontDoor: '公司门头',
  Environment: '生产环境',
  RepresentativeHeader: '法人代表',
  Licence: '营业执照',
  IdCardTop: '身份证人像面',
  IdCardBottom: '身份证国徽面',
};

/**
 * The server takes pictures only as files, so one that it has is fetched from there first. Answers nothing for one that it
 * has lost.
 */
async function fileOf(name: string, picture: Photo): Promise<Blob | undefined> {
  if (picture instanceof File) return picture;
  const answer = await fetch(pictureUrl(picture.url) ?? '').catch(() => undefined);
  if (answer?.status === 404 || answer?.status === 410) return undefined;
  if (!answer?.ok) throw refusal(`“${name}”的照片没有读取出来，请再试一次，或者换一张`);
  const file = await answer.blob();
  return file.type.startsWith('image/') ? file : new Blob([file], { type: 'image/jpeg' });
}

/** What is saved: every picture goes along again, changed or not; what isn't known stays away. Names the lost pictures. */
export async function detailsForm(details: CompanyDetails): Promise<{ form: FormData; lost: string[] }> {
  const { abbreviation, socialCreditNo, orgType, photos, licence, idCard, place } = details;
  const { frontData: front, backData: back } = idCard ?? {};
  const parts: Record<string, string | Photo | undefined> = {
    SocialCreditNo: socialCreditNo,
    OrgType: orgType,
    FrontDoor: photos.frontDoor,
    Environment: photos.environment,
    RepresentativeHeader: photos.representativeHeader,
    Licence: licence?.businessLicenseImage,
    Name: licence?.businessLicenseData.name,
    Address: licence?.businessLicenseData.address,
    Representative: front?.name,
    IdCardNo: front?.num,
    IdCardAddress: front?.address,
    IdCardIssue: back?.issue,
    IdCardStartDate: cardDay(back?.start_date),
    IdCardExpireDate: cardDay(back?.end_date),
    IdCardTop: idCard?.cardFrontImage,
    IdCardBottom: idCard?.cardBackImage,
    Location: place && JSON.stringify(place),
  };
  const form = new FormData();
  // Unlike the others, a short name can be taken away.
  if (abbreviation !== undefined) form.append('Abbreviation', abbreviation);
  const known = Object.entries(parts).filter((part): part is [string, string | Photo] => !!part[1]);
  const nameOf = (part: string) => pictures[part as keyof typeof pictures];
  const values = await Promise.all(
    known.map(([name, value]) => (typeof value === 'string' ? value : fileOf(nameOf(name), value))),
  );
  const lost: string[] = [];
  for (const [index, [name]] of known.entries()) {
    const value = values[index];
    if (value) form.append(name, value);
    else lost.push(nameOf(name));
  }
  return { form, lost };
}
