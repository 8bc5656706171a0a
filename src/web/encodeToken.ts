/** Percent-encodes all but letters, digits and "-._~": `encodeURIComponent` leaves five more characters alone. */
export const encodeToken = (token: string) =>
  encodeURIComponent(token).replace(/[!*'()]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);
