export enum SUPPORTEDTYPE {
  CSV = 'csv',
  EXCEL = 'excel',
}

interface IImportType {
  /** The types of files that can be picked. */
  accept: string;
  exampleUrl: string;
  exceedSize: number | null;
}

export const importTypeMap: Record<SUPPORTEDTYPE, IImportType> = {
  [SUPPORTEDTYPE.CSV]: {
    accept: 'text/csv,text/tab-separated-values,application/csv,application/vnd.ms-excel,application/octet-stream',
    exampleUrl: 'https://files.example/file.csv',
    exceedSize: null,
  },
  [SUPPORTEDTYPE.EXCEL]: {
    accept:
      'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet,application/vnd.ms-excel,application/vnd.ms-excel.sheet.macroEnabled.12,application/wps-office.xlsx,application/wps-office.xls',
    exampleUrl: 'https://files.example/file.xlsx',
    exceedSize: 5,
  },
};
