import { backEnd, refuse } from './sandbox';

/**
 * The card recognition. It reads only the sample cards of `public/samples`: their words say in the file what they are
 * (`<text data-field="name">林晓梅</text>`), so a changed sample is read as changed. It says so of every other picture.
 */
const ocr = backEnd('ocr', { wrap: (card) => card, refusal: (message) => ({ error: { message } }) }).open;

type Card = 'face' | 'back' | 'licence';

function readCard(image: string, card: Card): Record<string, string> {
  const picture = Buffer.from(image, 'base64').toString();
  if (!picture.includes(`data-card="${card}"`)) return refuse('没有识别出证件', 400);
  const fields = picture.matchAll(/data-field="(\w+)"[^>]*>([\s\S]*?)<\/text>/g);
  return Object.fromEntries([...fields].map(([, name, words = '']) => [name, words.replace(/<[^>]*>|\s+/g, '')]));
}

ocr.post('/rest/160601/ocr/ocr_idcard.json', 'image configure', ({ args }) =>
  readCard(args.image, args.configure.side === 'face' ? 'face' : 'back'),
);
ocr.post('/rest/160601/ocr/ocr_business_license.json', 'image', ({ args }) => readCard(args.image, 'licence'));
