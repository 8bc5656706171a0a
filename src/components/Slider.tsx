/*
 * Wraps the browser's range input as a controlled slider: the caller holds the value, and each
 * move hands it the next one as a number, since the input itself gives text.
 */
import type { InputHTMLAttributes } from 'react';

/**
 * `min`, `max` and `step` pass straight through; left out, the browser takes 0 to 100 in whole
 * steps.
 */
interface SliderProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange' | 'type' | 'value'> {
  /** Spoken. */
  label: string;
  value: number;
  onChange: (value: number) => void;
}

const track =
  '[&::-webkit-slider-runnable-track]:h-1 [&::-webkit-slider-runnable-track]:rounded-full [&::-webkit-slider-runnable-track]:bg-faint';
/**
 * The negative margin centres the thumb on its track: (1 - 7) / 2 = -3 spacing units.
 */
const thumb =
  '[&::-webkit-slider-thumb]:-mt-3 [&::-webkit-slider-thumb]:size-7 [&::-webkit-slider-thumb]:appearance-none [&::-webkit-slider-thumb]:rounded-full [&::-webkit-slider-thumb]:border-4 [&::-webkit-slider-thumb]:border-white [&::-webkit-slider-thumb]:bg-select [&::-webkit-slider-thumb]:shadow-card';

/** A value between two ends, to be pulled with a finger or moved with the arrow keys. */
export const Slider = ({ label, onChange, ...rest }: SliderProps) => (
  <input
    {...rest}
    type="range"
    aria-label={label}
    onChange={({ target }) => onChange(Number(target.value))}
    className={`min-h-11 min-w-0 flex-1 appearance-none bg-transparent ${track} ${thumb}`}
  />
);
