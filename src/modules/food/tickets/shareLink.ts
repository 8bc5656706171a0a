/** Adds to each letter its place and a number that both sides know; below 0 it takes them away again. */
const shift = (units: Uint16Array, key: number, sign: 1 | -1) =>
  units.map((unit, place) => unit + sign * (place + key));

/** A text as it travels in the link to the voucher page. */
export function encodeShareText(text: string, key: number): string {
  const units = shift(
    Uint16Array.from({ length: text.length }, (_, place) => text.charCodeAt(place)),
    key,
    1,
  );
  const bytes = Array.from(units, (unit) => String.fromCharCode(unit & 0xff, unit >> 8));
  return encodeURIComponent(btoa(bytes.join('')));
}

/** The page's side; `encoded` is free of percent signs already. */
export function decodeShareText(encoded: string, key: number): string {
  const bytes = atob(encoded);
  const units = Uint16Array.from(
    { length: bytes.length / 2 },
    (_, place) => bytes.charCodeAt(place * 2) | (bytes.charCodeAt(place * 2 + 1) << 8),
  );
  return String.fromCharCode(...shift(units, key, -1));
}
