import { useEffect, useMemo } from 'react';
import { changedBelow } from '@/api/changes';
import { qrCode } from '@/utils/qrCode';

interface QrCodeProps {
  text: string;
  /** What a screen reader says it is. */
  label?: string;
  className?: string;
}

/** A text as a QR code, black on white with the margin that scanners need. */
export const QrCode = ({ text, label = '二维码', className = 'w-56' }: QrCodeProps) => {
  const rows = useMemo(() => qrCode(text), [text]);
  // Whoever scans it pays, decides or lets somebody in, and this phone doesn't hear of it.
  useEffect(changedBelow, []);
  return (
    <svg
      role="img"
      aria-label={label}
      viewBox={`-4 -4 ${rows.length + 8} ${rows.length + 8}`}
      shapeRendering="crispEdges"
      className={`max-w-full bg-white ${className}`}
    >
      <path d={rows.map((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')).join('')).join('')} />
    </svg>
  );
};
