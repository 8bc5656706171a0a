/** Answers as `find` does, which isn't asked again about the last few thousand texts for which it has found something. */
export function remembered<Found>(find: (text: string) => Found | undefined, most = 5000) {
  const known = new Map<string, Found>();
  return (text: string) => {
    const before = known.get(text);
    if (before) return before;
    const found = find(text);
    // Longer ones would cost more room than time.
    if (!found || text.length > 2000) return found;
    if (known.size >= most) known.clear();
    known.set(text, found);
    return found;
  };
}
