let isDown = false;
for (const type of ['pointerdown', 'pointerup', 'pointercancel'])
  globalThis.addEventListener?.(type, () => (isDown = type === 'pointerdown'), { capture: true });

/** Once the press that is going on has counted: rows that move before slip away under the finger. */
export const afterPress = async () => {
  if (!isDown) return;
  await new Promise((end) => {
    for (const type of ['pointerup', 'pointercancel']) addEventListener(type, end, { once: true, capture: true });
  });
  // The click follows at once.
  await new Promise((end) => setTimeout(end, 50));
};
