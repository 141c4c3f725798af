/** The operations by which records can be created. */
export enum CreateRecordAction {
  Import = 'table.import',
  InplaceImport = 'table.inplace-import',
  BaseImport = 'base.import',
  BaseDuplicate = 'base.duplicate',
  TemplateApply = 'template.apply',
  ShareBaseCopy = 'share.base.copy',
  RecordPaste = 'table.record.paste.create',
  FormSubmit = 'form.record.submit',
  TableDuplicate = 'table.duplicate',
  CreateDefaultRecords = 'table.default-records.create',
}

/** The operations by which records can be changed. */
export enum UpdateRecordAction {
  RecordUpdate = 'table.record.update',
  PasteRecord = 'table.record.paste.update',
}
