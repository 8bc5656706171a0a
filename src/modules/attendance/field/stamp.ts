import { drawPhoto } from '@/platform/photos';

const LONGEST = 1080;

/** Breaks a text where it would leave the picture. */
function wrap(text: string, fits: (line: string) => boolean): string[] {
  const lines = [''];
  for (const letter of text) {
    if (!fits(lines.at(-1) + letter)) lines.push('');
    lines[lines.length - 1] += letter;
  }
  return lines;
}

/** The photo with these lines at its lower edge, white on a dark band. Fails when it can't be read. */
export async function stampPhoto(photo: File, texts: string[]): Promise<File> {
  const canvas = await drawPhoto(photo, LONGEST);
  const pen = canvas.getContext('2d')!;
  const size = Math.round(Math.min(canvas.width, canvas.height) / 22);
  pen.font = `600 ${size}px sans-serif`;
  const lines = texts.flatMap((text) => wrap(text, (line) => pen.measureText(line).width < canvas.width - 2 * size));
  const height = (lines.length * 1.4 + 1) * size;
  pen.fillStyle = 'rgb(20 33 46 / .65)';
  pen.fillRect(0, canvas.height - height, canvas.width, height);
  pen.fillStyle = 'white';
  pen.textBaseline = 'middle';
  for (const [index, line] of lines.entries())
    pen.fillText(line, size, canvas.height - height + (index * 1.4 + 1.2) * size);
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/png'));
  if (!blob) throw new Error('the photo was not drawn');
  return new File([blob], `field-clock-${Date.now()}.png`, { type: 'image/png' });
}
