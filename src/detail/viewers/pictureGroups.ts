import type { MediaResource } from '#/core/records/house';

export interface PictureGroup {
  name: string;
  urls: string[];
}

const WHOLE_NUMBER = /^(0|[1-9]\d*)$/;

/** Groups stand in the order of their first pictures, except that numbered ones come first, in rising order. */
export function groupPictures(resources: MediaResource[], nameOf: (resource: MediaResource) => string): PictureGroup[] {
  const groups = new Map<string, string[]>();
  for (const resource of resources) {
    const name = nameOf(resource);
    groups.set(name, [...(groups.get(name) ?? []), resource.serverPath ?? '']);
  }
  const rank = (name: string) => (WHOLE_NUMBER.test(name) ? Number(name) : Number.MAX_VALUE);
  return [...groups].map(([name, urls]) => ({ name, urls })).sort((a, b) => rank(a.name) - rank(b.name));
}
