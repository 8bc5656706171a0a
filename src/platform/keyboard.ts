/** The keyboard takes half of the page: the field that one types into scrolls back into what is left. */
export function keepFieldInSight() {
  const show = () => {
    const field = document.activeElement;
    if (field?.matches('input, textarea')) field.scrollIntoView({ block: 'nearest' });
  };
  addEventListener('resize', () => requestAnimationFrame(show));
}
