export * from './create-template-category';
export * from './get-template-category-list';
export * from './delete-template-category';
export * from './update-template-category';
export * from './update-template-category-order';
