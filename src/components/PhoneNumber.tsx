import { Phone } from 'lucide-react';
import type { ReactNode } from 'react';
import { phoneLink } from '@/utils/phones';
import { told } from '@/utils/told';

interface PhoneNumberProps {
  phone: string;
  /** Whose it is. */
  name?: string | null;
  className?: string;
  /** Stands beside the sign in place of the number. */
  children?: ReactNode;
}

/** Somebody's number, which a press rings. A contact that is none, such as "微信 gulan_88", is only shown. */
export const PhoneNumber = ({
  phone,
  name,
  className = 'type-13 -my-2.5 text-link',
  children = phone,
}: PhoneNumberProps) => {
  const link = phoneLink(phone);
  if (!link) return <span className="type-13 text-soft wrap-anywhere">{phone}</span>;
  return (
    <a
      href={link}
      aria-label={told`打电话给${name}，${phone}`}
      className={`inline-flex min-h-11 items-center gap-1.5 active:opacity-60 ${className}`}
    >
      <Phone aria-hidden className="box-16 flex-none" />
      {children}
    </a>
  );
};
