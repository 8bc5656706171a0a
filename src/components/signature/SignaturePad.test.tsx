/*
 * Checks that a second pointer neither draws nor ends the stroke of the first, by counting calls
 * on a fake canvas context.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { type Signature, SignaturePad } from './SignaturePad';

it('only the finger that began writes, until it is lifted', () => {
  const paper = {
    fillRect: vi.fn(),
    beginPath: vi.fn(),
    arc: vi.fn(),
    fill: vi.fn(),
    moveTo: vi.fn(),
    stroke: vi.fn(),
  };
  // The spread copies references, so the counts of paper's mocks include what the pad draws.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({
    ...paper,
    quadraticCurveTo: vi.fn(),
  } as unknown as RenderingContext & null);
  // Pressing down calls this, so it is stubbed where the test's DOM lacks it.
  HTMLCanvasElement.prototype.setPointerCapture ??= () => {};
  render(<SignaturePad ref={createRef<Signature>()} />);
  const field = screen.getByRole('img', { name: '签名区域' });
  const [finger, palm] = [{ pointerId: 1 }, { pointerId: 2 }];
  fireEvent.pointerDown(field, finger);
  fireEvent.pointerDown(field, palm);
  fireEvent.pointerMove(field, palm);
  fireEvent.pointerUp(field, palm);
  // The one fill is the finger's dot; the palm added none.
  expect([paper.fill, paper.stroke].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  fireEvent.pointerMove(field, finger);
  fireEvent.pointerUp(field, finger);
  fireEvent.pointerMove(field, finger);
  // The move after lifting draws nothing.
  expect(paper.stroke).toHaveBeenCalledOnce();
});
