/*
 * Draws a code as a QR image on a sheet that only print styles make visible, adds two lines of
 * text, and opens the print dialog. The sheet and its styles stay in the page until printing ends.
 */
import { qrCode } from '@/utils/qrCode';

/** What stands on a person's label. */
export interface Label {
  code: string;
  realName?: string;
  departmentName?: string;
}

const look = `
.printed-label { display: none }
@media print {
  @page { margin: 5mm }
  body > :not(.printed-label) { display: none !important }
  .printed-label { display: block; width: 50mm; text-align: center; font: 600 16pt system-ui, sans-serif; color: #000 }
  .printed-label svg { display: block; width: 100% }
  .printed-label p { margin: 0 }
  .printed-label p + p { font: 400 10pt system-ui, sans-serif }
}`;

/** Hands a label to the browser's own print dialog; nothing else of the page is printed. */
export function printLabel({ code, realName = '', departmentName = '' }: Label) {
  const sheet = document.createElement('div');
  sheet.className = 'printed-label';
  const rows = qrCode(code);
  // A dark module at column 3 of row 0 becomes `M3 0h1v1h-1z`, a unit square. The view box adds
  // four modules of margin per side, so 21 rows give a width of 29.
  const squares = rows.flatMap((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')));
  sheet.innerHTML = `<style>${look}</style><svg viewBox="-4 -4 ${rows.length + 8} ${rows.length + 8}" shape-rendering="crispEdges"><path d="${squares.join('')}"/></svg><p></p><p></p>`;
  const lines = sheet.querySelectorAll('p');
  lines[0]!.textContent = realName;
  lines[1]!.textContent = departmentName;
  document.body.append(sheet);
  // Registered before `print()`, which may block until the dialog has closed.
  addEventListener('afterprint', () => sheet.remove(), { once: true });
  print();
}
