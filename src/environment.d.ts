/**
 * True in a build with the local settings, false in a released one. The bundler puts the value in and drops
 * what stands behind a false one, so switches, stand-ins and example pages never reach a customer.
 */
declare const __LOCAL__: boolean;

declare module '*.png' {
  const asset: number;
  export default asset;
}

declare module '*.css';

declare module 'react-dom' {
  export function flushSync(update: () => void): void;
}
