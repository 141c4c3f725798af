import { ExportCsvFromTableRoute } from '@/api/export/export-csv-from-table';

import { recordsOf } from '../hosted/records';
import { answer } from '../router';
import { findTable } from '../table/tables';

const quote = (text: string) => (/[",\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text);

export const exportAnswers = [
  answer(ExportCsvFromTableRoute, (call) => {
    const table = findTable(call, 'table|export');
    const { columns, rows } = recordsOf(table);
    const text = [columns, ...rows].map((row) => row.map(quote).join(',')).join('\n');
    const name = encodeURIComponent(`${table.resourceMeta.name}.csv`);
    return new Response(text, {
      headers: { 'Content-Type': 'text/csv', 'Content-Disposition': `attachment; filename*=UTF-8''${name}` },
    });
  }),
];
