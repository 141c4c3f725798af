export * from './upload-type';
export * from './get-signature';
export * from './notify';
export * from './upload-file';
export * from './storage-url';
