import { files, type Progress } from './files';

/** Status 0 means that no answer came. The request stays out of it: callers show and log this, and it holds a token. */
export interface UploadAnswer {
  status: number;
  text: string;
}

/** An upload may last as long as it moves on. */
const LONGEST_STANDSTILL_MS = 60_000;

export const upload = {
  postText: (address: string, headers: Record<string, string>, body: string) => post(address, headers, body),

  async postFile(
    address: string,
    { key, token, file }: { key: string; token: string; file: string },
    onProgress?: (progress: Progress) => void,
  ): Promise<UploadAnswer> {
    const form = new FormData();
    form.append('key', key);
    form.append('token', token);
    form.append('file', await files.asBlob(file));
    return post(address, {}, form, onProgress);
  },
};

// `fetch` cannot tell how much has been sent.
function post(
  address: string,
  headers: Record<string, string>,
  body: string | FormData,
  onProgress?: (progress: Progress) => void,
): Promise<UploadAnswer> {
  return new Promise((resolve) => {
    const request = new XMLHttpRequest();
    request.open('POST', address);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    let standstill: ReturnType<typeof setTimeout> | undefined;
    const watch = () => {
      clearTimeout(standstill);
      standstill = setTimeout(() => request.abort(), LONGEST_STANDSTILL_MS);
    };
    request.upload.onprogress = ({ loaded, total }) => {
      watch();
      onProgress?.({ loaded, total });
    };
    request.onloadend = () => {
      clearTimeout(standstill);
      resolve({ status: request.status, text: request.status ? request.responseText : '' });
    };
    watch();
    request.send(body);
  });
}
