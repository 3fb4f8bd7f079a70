/** Uploaded files keep their names, blanks and Chinese included, and each is stored as ".mp4". */
export function encodeVideoURI(address: string): string {
  const nameAt = address.lastIndexOf('/') + 1;
  const [baseName = ''] = address.slice(nameAt).split('.mp4');
  return `${address.slice(0, nameAt)}${encodeURIComponent(baseName)}.mp4`;
}
