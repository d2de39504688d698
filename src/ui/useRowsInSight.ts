import {
  defaultRangeExtractor,
  observeElementOffset,
  observeElementRect,
  type Range,
  useVirtualizer,
} from '@tanstack/react-virtual';
import { type RefObject, startTransition, useEffect, useLayoutEffect, useState } from 'react';
import { afterPainting } from '#base/afterPainting';

/** Rows that are rendered before and after those in sight, so that a swipe finds them ready. */
const SPARE = 4;

const page = () => document.documentElement;

/** Element that scrolls the list: the closest one that overflows, otherwise the page. */
function scrollerOf(list: Element): Element {
  for (let box = list.parentElement; box && box !== document.body; box = box.parentElement) {
    // One pixel may come from rounding.
    if (box.scrollHeight > box.clientHeight + 1 && /auto|scroll/.test(getComputedStyle(box).overflowY)) return box;
  }
  return page();
}

/** An element, or a React fragment with several. */
interface Measurable {
  getClientRects(): Iterable<DOMRect>;
}

interface RowInSight {
  readonly index: number;
  readonly key: string;
  /** Height in px of the rows left out before it. */
  readonly gap: number;
}

interface RowsInSight {
  readonly rows: readonly RowInSight[];
  /** Height in px of the rows left out after the last one. */
  readonly rest: number;
  /** Must be called with every rendered row, since heights may differ. */
  readonly measure: (index: number, row: Measurable) => void;
}

interface Options {
  readonly list: RefObject<Element | null>;
  readonly keys: readonly string[];
  /** Estimated height of a row in px. */
  readonly rowHeight: number;
  /** Row that is always rendered, such as the one with the focus. */
  readonly heldKey?: string | null;
}

/** Finds the rows of a long list that have to be rendered, whether its own box, a dialog or the page scrolls it. */
export function useRowsInSight({ list, keys, rowHeight, heldKey }: Options): RowsInSight {
  const [scroller, setScroller] = useState<Element | null>(null);
  const [top, setTop] = useState(0);
  const held = heldKey ? keys.indexOf(heldKey) : -1;
  // The list is painted sooner without them.
  const [spare, setSpare] = useState(0);
  useEffect(() => afterPainting(() => startTransition(() => setSpare(SPARE))), []);

  const virtualizer = useVirtualizer<Element, Element, string>({
    count: keys.length,
    getScrollElement: () => scroller,
    estimateSize: () => rowHeight,
    getItemKey: (index) => keys[index] ?? '',
    overscan: spare,
    scrollMargin: top,
    rangeExtractor(range: Range) {
      const inSight = defaultRangeExtractor(range);
      return held < 0 || inSight.includes(held) ? inSight : [...inSight, held].sort((a, b) => a - b);
    },
    observeElementRect(instance, report) {
      if (instance.scrollElement !== page()) return observeElementRect(instance, report);
      const update = () => report({ width: window.innerWidth, height: window.innerHeight });
      update();
      window.addEventListener('resize', update);
      return () => window.removeEventListener('resize', update);
    },
    observeElementOffset(instance, report) {
      if (instance.scrollElement !== page()) return observeElementOffset(instance, report);
      const update = () => report(page().scrollTop, false);
      update();
      document.addEventListener('scroll', update, { passive: true });
      return () => document.removeEventListener('scroll', update);
    },
    useFlushSync: false,
  });

  // Runs after each render, since the content above the list may have changed too.
  useLayoutEffect(() => {
    if (!list.current) return;
    const found = scrollerOf(list.current);
    const edge = found === page() ? 0 : found.getBoundingClientRect().top;
    setScroller(found);
    setTop(Math.round(list.current.getBoundingClientRect().top - edge + found.scrollTop));
  });

  let end = top;
  const rows = virtualizer.getVirtualItems().map((item) => {
    const gap = item.start - end;
    end = item.end;
    return { index: item.index, key: item.key, gap };
  });
  return {
    rows,
    rest: virtualizer.getTotalSize() + top - end,
    measure(index, row) {
      const exact = [...row.getClientRects()].reduce((sum, part) => sum + part.height, 0);
      // In a zoomed page, the height of a row that only moves changes by 0.00002 px.
      const height = Math.round(exact * 100) / 100;
      // The rows of a hidden list have no height.
      if (height > 0) virtualizer.resizeItem(index, height);
    },
  };
}
