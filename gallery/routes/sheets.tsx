export { SheetsPage as default } from '../pages/sheets';
