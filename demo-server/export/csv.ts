import { ExportCsvFromTableRoute } from '@/api/export/export-csv-from-table';
import { HttpErrorCode } from '@/core/http-error';

import { recordsOf } from '../hosted/records';
import { findPermittedBase } from '../permitted-base';
import { answer, Refusal } from '../router';
import type { ITableNode } from '../table/table-content';
import { nodes } from '../workspace';

const quote = (text: string) => (/[",\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text);

export const exportAnswers = [
  answer(ExportCsvFromTableRoute, ({ params, session }) => {
    const table = nodes.find(({ resourceId }) => resourceId === params.tableId) as ITableNode | undefined;
    if (!table) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Table not found');
    findPermittedBase({ params: table, session }, 'table|export');
    const { columns, rows } = recordsOf(table);
    const text = [columns, ...rows].map((row) => row.map(quote).join(',')).join('\n');
    const name = encodeURIComponent(`${table.resourceMeta.name}.csv`);
    return new Response(text, {
      headers: { 'Content-Type': 'text/csv', 'Content-Disposition': `attachment; filename*=UTF-8''${name}` },
    });
  }),
];
