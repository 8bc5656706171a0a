import { namesIn } from '@/utils/regions';

/** Where a customer is, from the city on. The map writes the region into the address as well: it stands there once. */
export function addressIn(area = '', address = '') {
  const region = namesIn(area);
  const street = region.reduce((rest, part) => (rest.startsWith(part) ? rest.slice(part.length) : rest), address);
  return [...region.slice(1), street].join('');
}
