import { useRef, useState } from 'react';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList, type PageListHandle, type PageListProps } from '#/ui/list/PageList';

/** Until the list has moved this far, the button would only cover the icons of its rows. */
const SHOWS_FROM = 200;

export function ListWithBackToTop<Row>(props: PageListProps<Row>) {
  const list = useRef<PageListHandle>(null);
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <>
      <PageList
        {...props}
        onRef={(handle) => {
          list.current = handle;
          props.onRef?.(handle);
        }}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > SHOWS_FROM)}
      />
      {isScrolled && <BackToTopButton list={list} />}
    </>
  );
}
