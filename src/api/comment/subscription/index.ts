export * from './create-comment-subscribe';
export * from './delete-comment-subscribe';
export * from './get-comment-subscribe';
