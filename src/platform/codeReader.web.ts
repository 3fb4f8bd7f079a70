import { prepareZXingModule } from 'barcode-detector';

/** Left alone, the browser's reader would fetch its WebAssembly from a foreign host. */
export function prepareCodeReader(): void {
  prepareZXingModule({ overrides: { locateFile: () => require('zxing-wasm/reader/zxing_reader.wasm') } });
}
