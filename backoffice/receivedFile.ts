/*
 * Returns the file stored with a received record, or builds a small PDF showing the id if there is
 * none.
 */
import { same } from './data/table';
import type { Office } from './office';

/** A one-page PDF with a single line of text. */
function plainPdf(text: string): Buffer {
  // Brackets and backslashes would break the PDF string. The replacement also leaves only ASCII,
  // so text lengths equal byte counts.
  const content = `BT /F1 18 Tf 60 760 Td (${text.replace(/[^\w .-]/g, ' ')}) Tj ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, place) => {
    // The cross-reference table needs the byte offset where each object starts.
    const start = file.length;
    file += `${place + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  // Kept apart from `file`, so that file.length below is the position where this table begins.
  const table = `xref\n0 6\n0000000000 65535 f \n${places.join('')}`;
  return Buffer.from(`${file}${table}trailer << /Size 6 /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`);
}

/** The PDF received with a record, or a generated one. */
export function receivedFile(office: Office, kind: string, id: string): Buffer {
  // The search runs from the end, where the newest records are.
  const found = office.received.findLast((entry) => entry.kind === kind && same(entry.id, id));
  const file = String(found?.object.file ?? '').replace(/^data:.*?base64,/, '');
  return file ? Buffer.from(file, 'base64') : plainPdf(id);
}
