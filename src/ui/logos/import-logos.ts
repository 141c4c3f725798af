import { logo } from './logo';
import { logoMap } from './logo-map';
import { Airtable, GoogleSheet } from './shared-logos';

const FileCsv = logo(
  '0 0 24 24',
  { fill: '#D24625', d: 'M13.5 2.2V.8L0 3.2v17.6l13.5 2.4v-1.4h9.7a.8.8 0 0 0 .8-.8V3a.8.8 0 0 0-.8-.8z' },
  { fill: 'white', d: 'M14.174 3.07h8.995v17.86h-8.995z' },
  { stroke: '#D24625', strokeWidth: 0.6, d: 'M17 4.9h-1.5v2H17M19.7 4.9h-1.4v1h1.3v1h-1.4M20.7 4.8l.7 2.1.7-2.1' },
  {
    fill: '#D24625',
    d: 'M15.129 8.578h7.088v2.585h-7.088zM15.129 12.438h7.088v2.585h-7.088zM15.129 16.298h7.088v2.585h-7.088z',
  },
  { stroke: 'white', strokeWidth: 1.9, d: 'M9.7 9.6a3.3 3.3 0 1 0 0 4.8' },
);

const FileExcel = logo(
  '0 0 24 24',
  { fill: '#21A366', d: 'M16 1H8.2A1.2 1.2 0 0 0 7 2.2V7h9zM16 7h8v5h-8z' },
  { fill: '#107C41', d: 'M7 7h9v5H7z' },
  { fill: '#33C481', d: 'M22.8 1H16v6h8V2.2A1.2 1.2 0 0 0 22.8 1z' },
  { fill: '#185C37', d: 'M16 12H7v9.8A1.2 1.2 0 0 0 8.2 23h14.6a1.2 1.2 0 0 0 1.2-1.2V17h-8z' },
  { fill: 'currentColor', fillOpacity: 0.5, d: 'M7 5.5h6.8A1.2 1.2 0 0 1 15 6.7v11.6a1.2 1.2 0 0 1-1.2 1.2H7z' },
  {
    fill: '#107C41',
    d: 'M1.2 5h11.6A1.2 1.2 0 0 1 14 6.2v11.6a1.2 1.2 0 0 1-1.2 1.2H1.2A1.2 1.2 0 0 1 0 17.8V6.2A1.2 1.2 0 0 1 1.2 5z',
  },
  { fill: 'white', d: 'M3.6 8.2h2.3l1.2 2.5 1.2-2.5h2.2L8.3 12l2.3 3.8H8.3L7 13.2l-1.3 2.6H3.5L5.8 12z' },
  { fill: '#107C41', d: 'M16 12h8v5h-8z' },
);

export const IMPORT_LOGOS = logoMap({
  csv: FileCsv,
  excel: FileExcel,
  airtable: Airtable,
  googleSheet: GoogleSheet,
});
