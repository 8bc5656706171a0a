import type { Company } from './company';

/** The path of a drawn sample picture: a sheet of paper with these words as its heading. */
export const samplePicture = (words: string) => `sample/${encodeURIComponent(words)}.svg`;

const sheet = (words: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 600">
<rect width="600" height="600" fill="#7b8794"/>
<g transform="rotate(-3 300 300)"><rect x="100" y="50" width="400" height="500" rx="6" fill="#fff"/>
<text x="300" y="125" font-size="40" font-family="sans-serif" text-anchor="middle" fill="#14212e">${words}</text>
${[180, 225, 270, 315, 360].map((y) => `<rect x="145" y="${y}" width="${y === 360 ? 180 : 310}" height="12" rx="6" fill="#c3cfda"/>`).join('')}
<circle cx="400" cy="440" r="52" fill="none" stroke="#d9262b" stroke-width="8"/><circle cx="400" cy="440" r="16" fill="#d9262b"/></g></svg>`;

/** A file of the picture server: one that was uploaded, or a sample. */
export function picture(company: Company, path: string): Response {
  const sample = /^sample\/(.+)\.svg$/.exec(path)?.[1];
  if (sample) {
    const words = decodeURIComponent(sample).replace(/[<&]/g, '');
    return new Response(sheet(words), { headers: { 'content-type': 'image/svg+xml' } });
  }
  const file = company.file(path);
  return file
    ? new Response(file, { headers: { 'content-type': file.type } })
    : new Response('no such file', { status: 404 });
}
