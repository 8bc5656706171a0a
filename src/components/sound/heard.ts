let heard: HTMLAudioElement | undefined;

/** Silences whatever else is heard: before another voice is played, or before somebody speaks. */
export function hearOnly(next?: HTMLAudioElement) {
  if (heard !== next) heard?.pause();
  heard = next;
}
