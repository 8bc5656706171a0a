import qrcode from 'qrcode-generator';

qrcode.stringToBytes = (text) => [...new TextEncoder().encode(text)];

/** The squares of a QR code, row by row: true is dark. */
export function qrCode(text: string): boolean[][] {
  const code = qrcode(0, 'M');
  code.addData(text);
  code.make();
  const places = Array.from({ length: code.getModuleCount() }, (_, place) => place);
  return places.map((row) => places.map((column) => code.isDark(row, column)));
}
