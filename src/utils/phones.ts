/** A number as people write it, "138 1290 6007" or "(0512) 6620-1188", with its extension. */
const NUMBER = /[+(]*\d[\d().\s—–-]*((转|分机)\s*\d{1,6}(?!\d))?/g;
/** Fewer digits are an extension or a floor, and no number has more, its country and its extension aside. */
const [SHORTEST, LONGEST] = [7, 13];
const digitsIn = (text: string) => text.replace(/\D/g, '').length;
const isNumber = (text: string) => digitsIn(text) >= SHORTEST;

/** Each phone number of a text that may hold several, as it is written there. */
export const phonesIn = (told: string | number = ''): string[] =>
  (String(told).normalize('NFKC').match(NUMBER) ?? [])
    .flatMap((part) => {
      const several = part.split(/\s+/).filter(isNumber);
      return digitsIn(part) > LONGEST && several.length > 1 ? several : part;
    })
    .map((part) => part.replace(/\D+$/, ''))
    .filter(isNumber);

/** The link that rings a contact; nothing for what is no phone number, such as "微信 gulan_88". */
export function phoneLink(contact: string | number = ''): string | undefined {
  const text = String(contact).trim();
  // Somebody at the same company has a short one.
  const [number] = /[a-z]|微信/i.test(text) ? [] : /^\d{3,6}$/.test(text) ? [text] : phonesIn(text);
  return number && `tel:${number.replace(/转|分机/, ',').replace(/[^\d+,]/g, '')}`;
}

/** Rings a contact; see `phoneLink`. A browser doesn't tell whether there is a dialler. */
export const GoPhoneCall = (contact: string) => void window.open(phoneLink(contact), '_self');
