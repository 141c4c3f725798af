export * from './announcement-for-admin';
export * from './create-announcement';
export * from './list-announcement';
export * from './match-announcement-audience';
export * from './translate-announcement';
export * from './withdraw-announcement';
