/** Gives what is sent an id, and the same one as long as the same is sent again: the server then takes it once. */
export function sameId() {
  let last = { content: '', id: '' };
  return (content: object) => {
    const text = JSON.stringify(content);
    if (text !== last.content) last = { content: text, id: crypto.randomUUID() };
    return last.id;
  };
}
