/** The size of a screen's one large sum: as every hero figure, but never wider than the phone or the `@container` around it. */
export const heroSize = (sum: string, share = 80, most = 52) => ({
  fontSize: `min(calc(${most}px * var(--font-scale)), ${Math.floor(share / (sum.length * 0.56 + 0.8))}cqi)`,
});
