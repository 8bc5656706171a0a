/*
 * Draws the signed-in person's card from the session user and shares it as plain text. The
 * browser's own share function is used where there is one, and the clipboard otherwise.
 */
import { Share2 } from 'lucide-react';
import { userUtil } from '@/api/session';
import { Face } from '@/components/Face';
import { Facts } from '@/components/FormRow';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { CopyToClipboard } from '@/utils/ComUtils';
import { told } from '@/utils/told';

/** The person's business card, to be handed to somebody outside. */
export default function MyBusinessCard() {
  const user = userUtil.getUser();
  // A hook added below this return would be skipped whenever there is no user, which React
  // forbids.
  if (!user) return null;
  const { userName, position, departmentName, companyName, phoneNumber, headImgUrl } = user;
  // The text has three lines: name with position, company, phone. The department stands on the
  // card but isn't shared.
  const goShare = async () => {
    const text = [told`${userName} ${position}`, companyName, phoneNumber].join('\n');
    if (!navigator.share) return CopyToClipboard(text, '名片已复制');
    // The promise also rejects when the person closes the share sheet, which is no error; the
    // empty catch silences other failures too.
    await navigator.share({ title: userName, text }).catch(() => {});
  };
  return (
    <Page footer={<NorBtn icon={<Share2 aria-hidden className="box-20" />} text="分享名片" onPress={goShare} />}>
      <section className="flex flex-none flex-col gap-4 rounded-l bg-card p-6 shadow-card">
        <Face name={userName} url={headImgUrl} size={64} />
        <h2 className="type-28 font-semibold">{userName}</h2>
        <Facts
          rows={[
            ['岗位', position],
            ['部门', departmentName],
            ['公司', companyName],
            ['手机', phoneNumber],
          ]}
        />
      </section>
    </Page>
  );
}
