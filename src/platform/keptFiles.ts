import { files } from './files';

/** Files that must outlive the app, by their owner. A phone leaves them where they are. */
export const keptFiles = {
  /** From now on exactly these of the owner's are kept. */
  async keep(_owner: string, _addresses: readonly string[]): Promise<void> {},

  /** Where a file lies that was kept in an earlier run; nothing when it is gone. */
  async find(_owner: string, address: string): Promise<string | undefined> {
    return (await files.exists(address)) ? address : undefined;
  },
};
