export * from './comment-reaction';
export * from './create-comment-reaction';
export * from './delete-comment-reaction';
export * from './emojis';
