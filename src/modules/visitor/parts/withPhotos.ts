/** Texts and photos as a form. Each photo is a part `Files` of its own. */
export function withPhotos(texts: Record<string, string>, photos: (File | { url: string })[]): FormData {
  const form = new FormData();
  for (const [name, text] of Object.entries(texts)) form.append(name, text);
  for (const photo of photos) if (photo instanceof File) form.append('Files', photo);
  return form;
}
