/** The size of a screen's one large sum: as every hero figure, but never wider than the phone. */
export const heroSize = (sum: string) => ({
  fontSize: `min(calc(52px * var(--font-scale)), ${Math.floor(80 / (sum.length * 0.56 + 0.8))}vw)`,
});
