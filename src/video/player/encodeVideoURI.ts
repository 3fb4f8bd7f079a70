/** Uploaded files keep their names, blanks and Chinese included. One without an ending is stored as ".mp4". */
export function encodeVideoURI(address: string): string {
  const nameAt = address.lastIndexOf('/') + 1;
  const name = address.slice(nameAt);
  const ending = name.endsWith('.webm') ? '.webm' : '.mp4';
  const [baseName = ''] = name.split(ending);
  return `${address.slice(0, nameAt)}${encodeURIComponent(baseName)}${ending}`;
}
