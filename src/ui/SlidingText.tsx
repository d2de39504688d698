/*
 * Measures how many pixels of a line its box cuts off, and passes the distance on as `--way`, with
 * the class `slides`.
 */
import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { classes } from './classes';
import './slidingText.css';

interface SlidingTextProps {
  readonly children: ReactNode;
  readonly className?: string;
  readonly title?: string;
}

/** One line of text. If it doesn't fit, it slides to its end and back. */
export function SlidingText({ children, className, title }: SlidingTextProps) {
  const box = useRef<HTMLSpanElement>(null);
  const [hidden, setHidden] = useState(0);
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    const measure = () => {
      const overflow = element.scrollWidth - element.clientWidth;
      // A difference of one pixel comes from rounding.
      setHidden((before) => (Math.abs(overflow - before) > 1 ? overflow : before));
    };
    // Observing also reports the initial size, so `measure` needs no first call of its own.
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    // A new text can change the inner span while the box keeps its width.
    if (element.firstElementChild) observer.observe(element.firstElementChild);
    return () => observer.disconnect();
  }, []);
  // With 40 pixels hidden, this gives `-46px`.
  const way: CSSProperties & { '--way': string } = { '--way': `${-(hidden + 6)}px` };
  return (
    <span ref={box} className={classes('sliding-text', hidden > 2 && 'slides', className)} style={way} title={title}>
      <span>{children}</span>
    </span>
  );
}
