/** Without this, brackets and backslashes would break a text in a PDF. */
const escape = (text: string) => text.replace(/[\\()]/g, '\\$&');

const LINES_ON_PAGE = 32;

const write = (text: string, size: number, x: number, y: number) =>
  `BT /F1 ${size} Tf ${x} ${y} Td (${escape(text)}) Tj ET`;

/** A PDF of A4 pages: a title with lines under it, on as many pages as they take. */
export function pdf(title: string, lines: readonly string[] = []): Buffer {
  const pageCount = Math.max(1, Math.ceil(lines.length / LINES_ON_PAGE));
  const pages = Array.from({ length: pageCount }, (_, page) =>
    [
      write(title, page === 0 ? 20 : 14, 56, 770),
      ...lines
        .slice(page * LINES_ON_PAGE, (page + 1) * LINES_ON_PAGE)
        .map((line, index) => write(line, 12, 56, 730 - index * 20)),
      ...(pageCount > 1 ? [write(`${page + 1} / ${pageCount}`, 10, 500, 50)] : []),
    ].join('\n'),
  );
  // Two objects for each page follow the first three.
  const pageObject = (page: number) => 4 + 2 * page;
  const kids = pages.map((_, page) => `${pageObject(page)} 0 R`).join(' ');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids}] /Count ${pageCount} /MediaBox [0 0 595 842] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((text, page) => [
      `<< /Type /Page /Parent 2 0 R /Contents ${pageObject(page) + 1} 0 R /Resources << /Font << /F1 3 0 R >> >> >>`,
      `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    ]),
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const count = objects.length + 1;
  const table = `xref\n0 ${count}\n0000000000 65535 f \n${offsets.join('')}`;
  return Buffer.from(
    `${file}${table}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`,
    'latin1',
  );
}
