import type { Pair } from '#/core/to';
import { clipboard } from '#/platform/clipboard';

/** The error side is set when the clipboard refused, as a browser's may. */
export async function copyContent(text: string): Promise<Pair<true>> {
  return (await clipboard.put(text)) ? [undefined, true] : [{ msg: '复制失败' }, undefined];
}

export async function setClipboardContent(text: string, onCopied?: () => void): Promise<void> {
  if (await clipboard.put(text)) onCopied?.();
}
