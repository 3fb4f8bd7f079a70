export interface Article {
  guid?: string;
  title?: string;
  /** HTML. */
  content?: string;
  cover?: string;
  categoryGuid?: string;
  agentGuid?: string;
  /** Pictures joined by commas. */
  tmpImages?: string;
}
