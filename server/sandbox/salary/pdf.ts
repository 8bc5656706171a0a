/**
 * Writes a PDF by hand: it breaks paragraphs into lines, lines into pages, and pages into numbered
 * objects followed by the table of their positions. Positions are counted in characters of a
 * string, which equal bytes only because everything written is ASCII; the Chinese text goes in as
 * hex for that reason.
 */
const LINE = 20;
/**
 * At 20 points a line, starting from 770, the 36th line stands at 70, still on the page. Across,
 * 36 full-width characters of 13 points take 468 of its 595.
 */
const LINES = 36;
const WIDTH = 36;

/** Chinese text as a PDF, page after page. The reader brings the font. */
export function textPdf(paragraphs: string[]): Uint8Array<ArrayBuffer> {
  // An empty paragraph matches nothing and is kept as one blank line.
  const lines = paragraphs.flatMap((text) => text.match(new RegExp(`.{1,${WIDTH}}`, 'gu')) ?? ['']);
  // 80 lines make three pages of 36, 36 and 8.
  const pages = Array.from({ length: Math.ceil(lines.length / LINES) }, (_, page) =>
    lines.slice(page * LINES, (page + 1) * LINES),
  );
  const hex = (text: string) => [...text].map((each) => each.charCodeAt(0).toString(16).padStart(4, '0')).join('');
  // Five fixed objects come first, then two for each page: page 0 is object 6 with its content in
  // 7, page 1 is 8 and 9. Another fixed object would have to raise this number.
  const FIRST = 6;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${pages.map((_, page) => `${FIRST + page * 2} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[4 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>/DW 1000/W[1 95 500]/FontDescriptor 5 0 R>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 4/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    ...pages.flatMap((page, index) => {
      const text = `BT /F 13 Tf ${LINE} TL 62 770 Td ${page.map((line) => `<${hex(line)}> Tj T*`).join(' ')} ET`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F 3 0 R>>>>/Contents ${FIRST + index * 2 + 1} 0 R>>`,
        `<</Length ${text.length}>>stream\n${text}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // Taken before the object is appended, since the table needs its first byte. An entry must be
    // exactly 20 bytes long, hence the padding and the space before the line break.
    const place = file.length;
    file += `${index + 1} 0 obj${object}endobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  // Counts the free entry 0 as well.
  const size = objects.length + 1;
  const end = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`;
  return new TextEncoder().encode(file + end);
}
