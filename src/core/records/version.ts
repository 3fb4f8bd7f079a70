/** The newest release of an edition. */
export interface AppVersion {
  /** Numbers joined by dots. */
  version?: string;
  /** The installation package on Android, the store page on iOS. */
  path?: string;
  /** Release notes: sentences, each ended by "。". */
  content?: string;
}
