export * from './pin-type';
export * from './get-pin-list';
export * from './add-pin';
export * from './delete-pin';
export * from './update-pin-order';
export * from './get-pin-entry-map';
