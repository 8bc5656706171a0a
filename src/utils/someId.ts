/** An id, or nothing where it names nobody: some back ends write an empty one as one of zeros. */
export const someId = (id?: string | null): string | undefined => (id && /[^0-]/.test(id) ? id : undefined);
