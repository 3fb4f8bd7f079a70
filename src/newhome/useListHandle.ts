import { useRef } from 'react';
import type { PageListHandle } from '#/ui/list/PageList';
import type { PagedView } from '#/ui/paging';

/** Hands a list to its paging, and keeps it for the button that scrolls back to the top. */
export function useListHandle(paging: { attach(view: PagedView): void }) {
  const list = useRef<PageListHandle>(null);
  const onRef = (handle: PageListHandle) => {
    list.current = handle;
    paging.attach(handle);
  };
  return { list, onRef };
}
