/** The keyboard takes half of the page: the field that one types into scrolls back into what is left. */
export function keepFieldInSight() {
  const show = () => {
    const field = document.activeElement;
    if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'nearest' });
  };
  addEventListener('resize', () => requestAnimationFrame(show));
  // An iPhone lays its keyboard over the page: what sticks to the bottom keeps clear of it by this measure.
  const { visualViewport: seen } = window;
  const measure = () => {
    if (!seen) return;
    const hidden = seen.scale > 1 ? 0 : Math.max(0, innerHeight - seen.height - seen.offsetTop);
    document.documentElement.style.setProperty('--keyboard', `${Math.round(hidden)}px`);
    document.documentElement.toggleAttribute('data-keyboard', hidden > 100);
  };
  seen?.addEventListener('resize', measure);
  // It also moves the part that is seen, without another size.
  seen?.addEventListener('scroll', measure);
}

/**
 * What one types takes the place of the figure that stands there: a 2 before its 0 would make 20. Returns what ends it.
 */
export function replaceFigures() {
  const select = ({ target }: FocusEvent) => {
    const field = target as HTMLInputElement;
    if (field.matches('[inputmode=decimal], [inputmode=numeric]')) field.select();
  };
  addEventListener('focusin', select);
  return () => removeEventListener('focusin', select);
}
