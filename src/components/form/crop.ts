/** How a picture lies under the frame that cuts it out: its centre off the frame's centre, in the frame's measure. */
export interface Placing {
  x: number;
  y: number;
  /** 1: the picture just covers the frame. */
  zoom: number;
}
export interface Size {
  width: number;
  height: number;
}

export const MAX_ZOOM = 4;

/** How much the picture is scaled. */
export const scaleOf = (picture: Size, frame: Size, zoom: number) =>
  Math.max(frame.width / picture.width, frame.height / picture.height) * zoom;

/** Keeps the frame covered: no gap at any side, whatever the fingers do. */
export function covering({ x, y, zoom }: Placing, picture: Size, frame: Size): Placing {
  const fit = Math.min(MAX_ZOOM, Math.max(1, zoom));
  const scale = scaleOf(picture, frame, fit);
  const within = (value: number, side: keyof Size) => {
    const room = Math.max(0, (picture[side] * scale - frame[side]) / 2);
    return Math.min(room, Math.max(-room, value));
  };
  return { x: within(x, 'width'), y: within(y, 'height'), zoom: fit };
}

/** The part of the picture inside the frame, in the picture's own pixels. */
export function cutOut({ x, y, zoom }: Placing, picture: Size, frame: Size) {
  const scale = scaleOf(picture, frame, zoom);
  const width = frame.width / scale;
  const height = frame.height / scale;
  return {
    left: (picture.width - width) / 2 - x / scale,
    top: (picture.height - height) / 2 - y / scale,
    width,
    height,
  };
}
