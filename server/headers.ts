/**
 * Of the phone's headers, those that mean the back end. Any other one means this server, or could pass for the word of a
 * proxy that the back end trusts.
 */
const goOn =
  /^(__tenant|accept(-language)?|authorization|content-.+|if-.+|range|tenant-id|token|user-agent|x-auth-token)$/i;

export const isForBackEnd = (name: string) => goOn.test(name);
