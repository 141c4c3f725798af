import { useEffect } from 'react';

const CLIENT = document.title;

/** The titles that are drawn now. The title of the next page appears a moment before that of the last page goes. */
const titles: string[] = [];
const show = () => (document.title = titles.length ? `${titles.at(-1)} – ${CLIENT}` : CLIENT);

export const useWindowTitle = (page: string) =>
  useEffect(() => {
    titles.push(page);
    show();
    return () => {
      titles.splice(titles.indexOf(page), 1);
      show();
    };
  }, [page]);
