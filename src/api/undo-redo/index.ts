export * from './undo';
export * from './redo';
export * from './undo-redo-stream';
export * from './undo-stream';
export * from './redo-stream';
