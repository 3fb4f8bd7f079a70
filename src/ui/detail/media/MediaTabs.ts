import { makeModel } from '#/core/model';

/** The kinds of media with their `imageType`, in the order of their tabs. */
const MEDIA_KINDS = [
  { kind: 'VR', imageType: 3, label: 'VR' },
  { kind: 'Images', imageType: 2, label: '图片' },
  { kind: 'StrImage', imageType: 1, label: '户型' },
  { kind: 'VideoImage', imageType: 4, label: '直播' },
  { kind: 'EstateVr', imageType: 5, label: '沙盘' },
] as const;

type MediaKind = (typeof MEDIA_KINDS)[number]['kind'];

export interface MediaItem {
  objUrl?: string;
  description?: string;
}

/** A page has the kinds whose lists are not empty. */
export type MediaLists = Partial<Record<MediaKind, MediaItem[]>>;

const FLOOR_PLAN = 1;

/** Parts a record's pictures into floor plans and all the others. */
export function sortPictures(resources: { serverPath?: string; description?: string; catalog?: number }[]): MediaLists {
  const items = (arePlans: boolean) =>
    resources
      .filter(({ catalog }) => (catalog === FLOOR_PLAN) === arePlans)
      .map(({ serverPath, description }) => ({ objUrl: serverPath, description }));
  return { Images: items(false), StrImage: items(true) };
}

/** The media of a detail page, and which kind of them the carousel shows. */
export class MediaTabs {
  /** 0 while there is nothing to show. */
  imageType = 0;
  private imageSrouce: MediaLists = {};
  private hasTabs = false;

  constructor() {
    makeModel(this);
  }

  get imageList(): MediaItem[] {
    const shown = MEDIA_KINDS.find(({ imageType }) => imageType === this.imageType);
    return (shown && this.imageSrouce[shown.kind]) ?? [];
  }

  get tabs() {
    return this.hasTabs ? this.presentKinds : [];
  }

  /** Shows the first kind that is present. */
  show(lists: MediaLists): void {
    this.imageSrouce = lists;
    this.imageType = this.presentKinds[0]?.imageType ?? 0;
  }

  /** Lets the customer choose the kind, also among `more` that have become known since. */
  offerTabs(more: MediaLists = {}): void {
    this.imageSrouce = { ...this.imageSrouce, ...more };
    this.imageType ||= this.presentKinds[0]?.imageType ?? 0;
    this.hasTabs = true;
  }

  changeType(imageType: number): void {
    this.imageType = imageType;
  }

  private get presentKinds() {
    return MEDIA_KINDS.filter(({ kind }) => this.imageSrouce[kind]?.length);
  }
}
