import { type FilePlace, saveFile } from '@/platform/files';
import { base64Of } from '@/utils/base64';
import { ToastUtils } from '@/utils/toast';

/** Sharp enough to be printed and scanned. */
const SHARPNESS = 3;

/** A file as text that can stand inside another one. */
async function inlined(address: string) {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${answer.status} ${address}`);
  const content = await answer.blob();
  return `data:${content.type};base64,${await base64Of(content)}`;
}

/** The application's own fonts: a picture can't fetch them. */
async function fonts() {
  const own = [...document.styleSheets].filter(({ href }) => !href || new URL(href).origin === location.origin);
  const rules = own.flatMap((sheet) =>
    [...sheet.cssRules].flatMap((rule) =>
      rule instanceof CSSFontFaceRule ? { text: rule.cssText, base: sheet.href ?? location.href } : [],
    ),
  );
  const texts = rules.map(async ({ text, base }) => {
    const address = /url\("?([^")]+)"?\)/.exec(text)?.[1] ?? '';
    return text.replace(address, await inlined(new URL(address, base).href));
  });
  return (await Promise.all(texts)).join('');
}

/** The element once more, with everything that it needs in itself. */
async function standingAlone(element: Element): Promise<Element> {
  const copy = element.cloneNode(true) as Element;
  const originals = [element, ...element.querySelectorAll('*')];
  const copies = [copy, ...copy.querySelectorAll('*')] as (HTMLElement | SVGElement)[];
  await Promise.all(
    originals.map(async (original, place) => {
      const look = getComputedStyle(original);
      for (const name of look) copies[place]!.style.setProperty(name, look.getPropertyValue(name));
      const picture = copies[place];
      if (picture instanceof HTMLImageElement) picture.src = await inlined(picture.src);
    }),
  );
  return copy;
}

/** Draws what an element shows, a card for instance, as a PNG picture. */
async function pictureOf(element: Element): Promise<Blob> {
  const { width, height } = element.getBoundingClientRect();
  const [copy, styles] = await Promise.all([standingAlone(element), fonts()]);
  const content = new XMLSerializer().serializeToString(copy);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><style>${styles}</style><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`;
  const picture = new Image();
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(drawing)}`;
  await picture.decode();
  const canvas = Object.assign(document.createElement('canvas'), {
    width: width * SHARPNESS,
    height: height * SHARPNESS,
  });
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) =>
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('no picture'))), 'image/png'),
  );
}

const words: Record<FilePlace, string> = {
  album: '图片已保存至相册',
  downloads: '图片已保存至“下载”',
  shared: '已完成',
};

/**
 * Saves a picture on the phone, and says where it went or that it didn't. False without one, also when the user thought
 * better of it.
 */
export async function savePictureFrom(address: string | Promise<string>, name?: string): Promise<boolean> {
  try {
    const place = await saveFile(await address, name);
    if (place) ToastUtils.success(words[place]);
    return !!place;
  } catch {
    ToastUtils.fail('保存失败');
    return false;
  }
}

/** The same with what an element shows, and nothing around it. */
export async function savePicture(element: Element | null, name: string): Promise<boolean> {
  if (!element) return false;
  const address = pictureOf(element).then((picture) => URL.createObjectURL(picture));
  const isSaved = await savePictureFrom(address, `${name}.png`);
  void address.then(URL.revokeObjectURL, () => {});
  return isSaved;
}
