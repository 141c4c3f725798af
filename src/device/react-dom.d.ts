/** The part of the package that the browser's twins use. It brings no types. */
declare module 'react-dom' {
  export function flushSync(change: () => void): void;
}
