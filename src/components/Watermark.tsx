import { useId } from 'react';

/** A name in rows that are shifted against each other, so that a photographed pass tells whose it is. */
export const Watermark = ({ text }: { text: string }) => {
  const id = useId();
  const mark = (x: number, y: number) => (
    <text x={x} y={y} transform={`rotate(-16 ${x} ${y})`} fontSize="15" className="fill-ink/10">
      {text}
    </text>
  );
  return (
    <svg aria-hidden className="absolute inset-0 size-full">
      <pattern id={id} width="162" height="114" patternUnits="userSpaceOnUse">
        {mark(24, 45)}
        {mark(96, 102)}
      </pattern>
      <rect width="100%" height="100%" fill={`url(#${id})`} />
    </svg>
  );
};
