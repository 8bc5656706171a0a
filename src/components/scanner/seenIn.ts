/**
 * The part of a film's picture that lies under a frame, or else that can be seen at all: the film fills its box, and
 * what doesn't fit there is cut off.
 */
export function seenIn(film: HTMLVideoElement, frame?: Element | null) {
  const { videoWidth, videoHeight } = film;
  if (!videoWidth) return undefined;
  const box = film.getBoundingClientRect();
  const seen = frame?.getBoundingClientRect() ?? box;
  const scale = Math.max(box.width / videoWidth, box.height / videoHeight);
  return {
    left: videoWidth / 2 + (seen.left - box.left - box.width / 2) / scale,
    top: videoHeight / 2 + (seen.top - box.top - box.height / 2) / scale,
    width: seen.width / scale,
    height: seen.height / scale,
  };
}
