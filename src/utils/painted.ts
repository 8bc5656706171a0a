/** Resolves when the first frame has been seen, or as soon as the user does something. */
export const painted = new Promise<void>((go) => {
  if (!globalThis.window) return go();
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, () => go(), { once: true, capture: true });
  requestAnimationFrame(() => setTimeout(go, 1500));
});
