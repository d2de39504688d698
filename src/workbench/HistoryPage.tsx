/*
 * Opens and closes overlays and changes the address in varied orders, to see what that does to the
 * browser's history. The names of the open overlays are held in one list, from which each Overlay
 * gets its open flag and its close function. The buttons combine hide, show and goTo, and the
 * output element prints the query that results. The page is made taller than the window, so that
 * scrolling can be watched too.
 */
import { type ReactNode, useState } from 'react';
import { goTo, usePlace } from '#base/address';
import { useCloseOnBack } from '#base/useCloseOnBack';

interface OverlayProps {
  readonly name: string;
  readonly open: boolean;
  readonly onClose: () => void;
  readonly children?: ReactNode;
}

/** Minimal overlay: only its effect on the browser's history is tested. */
function Overlay({ name, open, onClose, children }: OverlayProps) {
  // Has to come before the early return: hooks must run on each render, and the hook must also be
  // told when open turns false.
  useCloseOnBack(open, onClose);
  if (!open) return null;
  return (
    <fieldset aria-label={name}>
      {children}
      <button type="button" onClick={onClose}>
        close {name}
      </button>
    </fieldset>
  );
}

type OverlayName = 'menu' | 'sheet' | 'question';

/** Overlays and address changes, to be mixed with the Back button in every order that screens may cause. */
export default function HistoryPage() {
  const { query } = usePlace();
  // Several overlays can be open at once, as when "ask" puts the question over the sheet. Closing
  // one filters its name out and leaves the others: hiding "sheet" in ["sheet", "question"] leaves
  // ["question"].
  const [open, setOpen] = useState<readonly OverlayName[]>([]);
  const show = (name: OverlayName) => setOpen((names) => [...names, name]);
  const hide = (name: OverlayName) => setOpen((names) => names.filter((other) => other !== name));
  const overlay = (name: OverlayName) => ({ name, open: open.includes(name), onClose: () => hide(name) });

  const actions: Readonly<Record<string, () => void>> = {
    'open menu': () => show('menu'),
    'open sheet': () => show('sheet'),
    'go to tab two': () => goTo({ query: { tab: 'two' } }),
    'set two parameters': () => {
      // Two replacements in one click: both parameters should end up in the address, so the second
      // has to build on the result of the first.
      goTo({ change: { pair: 'BTCUSDT' } }, 'replace');
      goTo({ change: { exchange: 'bybit' } }, 'replace');
    },
  };
  const button = (name: string, action: () => void) => (
    <button key={name} type="button" onClick={action}>
      {name}
    </button>
  );

  return (
    <main style={{ minHeight: '300vh' }}>
      <output>{query.toString()}</output>
      <div style={{ position: 'sticky', top: 60 }}>
        {Object.entries(actions).map(([name, action]) => button(name, action))}
        <Overlay {...overlay('menu')}>
          {button('choose tab three, then close', () => {
            goTo({ query: { tab: 'three' } });
            hide('menu');
          })}
          {button('close, then choose tab three', () => {
            hide('menu');
            goTo({ query: { tab: 'three' } });
          })}
          {button('close, and choose tab three a little later', () => {
            hide('menu');
            // The timer moves the address change out of the click, so it comes after the closing
            // has begun and not together with it.
            setTimeout(() => goTo({ query: { tab: 'three' } }), 2);
          })}
        </Overlay>
        <Overlay {...overlay('sheet')}>
          {button('filter', () => goTo({ change: { filter: 'open' } }, 'replace'))}
          {button('ask', () => show('question'))}
          {button('ask instead', () => {
            // React batches the two updates, so the sheet closes and the question opens in the
            // same render.
            hide('sheet');
            show('question');
          })}
        </Overlay>
        <Overlay {...overlay('question')}>
          {button('leave for tab three', () => {
            // Closes the sheet and the question in one update, just before the address changes.
            setOpen([]);
            goTo({ query: { tab: 'three' } });
          })}
        </Overlay>
      </div>
    </main>
  );
}
