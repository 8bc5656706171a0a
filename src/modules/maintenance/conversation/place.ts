interface Named {
  name: string;
  address?: string;
}

/** "&" parts the two on the server, so none may stand inside them. */
const safe = (text = '') => text.replaceAll('&', '＆');

/** A place as one text of a message. */
export const placeText = ({ name, address }: Named) => `${safe(name)}&${safe(address)}`;

export function readPlace(content?: string | null): Named {
  const [name = '', address] = (content ?? '').split('&');
  return { name, address };
}
