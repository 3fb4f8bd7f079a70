export interface Article {
  guid?: string;
  title?: string;
  /** HTML. */
  content?: string;
  coverImage?: string;
}
