import { type KeyboardEvent, type ReactNode, useId } from 'react';
import { afterPainting } from '#base/afterPainting';
import { classes } from './classes';
import { type Drawing, Icon } from './Icon';
import { SteadyText } from './SteadyText';

interface Tab<Value> {
  readonly value: Value;
  readonly label: string;
  /** A number, or a component that renders one. */
  readonly count?: ReactNode;
  readonly icon?: Drawing;
  /** Tooltip, for tabs that show only their icon. */
  readonly title?: string | undefined;
}

interface TabsProps<Value> {
  readonly label: string;
  readonly tabs: readonly Tab<Value>[];
  readonly value: Value;
  readonly onChange: (value: Value) => void;
  /** As high as the head of a screen, for tabs that switch its whole content. */
  readonly tall?: boolean;
  /** Shown before the tabs: the screen's name in an `h1`. On a phone the tabs get a row of their own. */
  readonly start?: ReactNode;
  /** Links and controls at the right end. */
  readonly end?: ReactNode;
  /** Content of the chosen tab. */
  readonly children: ReactNode;
}

/** Scrolls the chosen tab into view, since a phone may not show all of them. Moves only their row, never the page. */
function show(tab: HTMLElement | null) {
  const row = tab?.parentElement;
  if (!row) return undefined;
  return afterPainting(() => {
    const [inner, outer] = [tab.getBoundingClientRect(), row.getBoundingClientRect()];
    row.scrollLeft += inner.left + inner.width / 2 - outer.left - outer.width / 2;
  });
}

/** Switches what a panel shows. Tab stops here once; arrow keys, Home and End choose a tab at once. */
export function Tabs<Value extends string>(props: TabsProps<Value>) {
  const { label, tabs, value, onChange, tall, start, end, children } = props;
  const id = useId();
  const chosen = tabs.findIndex((tab) => tab.value === value);

  function onKeyDown(event: KeyboardEvent<HTMLDivElement>) {
    const to = tabReachedBy(event.key, chosen, tabs.length);
    const tab = tabs[to];
    if (!tab) return;
    event.preventDefault();
    onChange(tab.value);
    const button = event.currentTarget.children[to];
    if (button instanceof HTMLElement) button.focus();
  }

  return (
    <>
      <div className={classes('tabs', tall && 'tall', start !== undefined && 'headed')}>
        {start}
        <div role="tablist" className="fades" aria-label={label} onKeyDown={onKeyDown}>
          {tabs.map((tab) => (
            <button
              key={tab.value}
              ref={tab.value === value ? show : undefined}
              type="button"
              role="tab"
              id={`${id}-${tab.value}`}
              className="tab"
              title={tab.title}
              aria-selected={tab.value === value}
              aria-controls={tab.value === value ? `${id}-panel` : undefined}
              tabIndex={tab.value === value ? 0 : -1}
              onClick={() => onChange(tab.value)}
            >
              {tab.icon && <Icon of={tab.icon} />}
              <SteadyText>{tab.label}</SteadyText>
              {tab.count !== undefined && <span className="n">{tab.count}</span>}
            </button>
          ))}
        </div>
        {end && <div className="end">{end}</div>}
      </div>
      <div role="tabpanel" id={`${id}-panel`} aria-labelledby={`${id}-${value}`}>
        {children}
      </div>
    </>
  );
}

/** Index of the tab that a key leads to, or -1 for other keys. The arrow keys continue at the other end. */
function tabReachedBy(key: string, from: number, count: number): number {
  if (key === 'ArrowRight') return (from + 1) % count;
  if (key === 'ArrowLeft') return (from + count - 1) % count;
  if (key === 'Home') return 0;
  if (key === 'End') return count - 1;
  return -1;
}
