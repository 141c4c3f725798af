export * from './export-csv-from-table';
