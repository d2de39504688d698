/*
 * Shows the overlays in five sections, each drawn by a component of its own that holds its own
 * state. Triggers open the menus and the popover, while dialogs, the sheet and toasts are driven
 * by state that the buttons set and the overlays clear through their callbacks. The last section
 * adds a key listener on the window, to change what fills the screen while a menu is open. Orders,
 * notes and downloads are samples: their handlers change local state or do nothing.
 */
import { Bell, Download, LogOut, Settings2 } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { fillWindow, fullscreenElement } from '#base/fullscreen';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { IconButton } from '#ui/IconButton';
import { KeyValue } from '#ui/KeyValue';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';
import { MenuSeparator } from '#ui/overlays/MenuSeparator';
import { Popover } from '#ui/overlays/Popover';
import { Select } from '#ui/overlays/Select';
import { Sheet } from '#ui/overlays/Sheet';
import { startTooltips } from '#ui/overlays/startTooltips';
import type { Toast } from '#ui/overlays/ToastItem';
import { ToastList } from '#ui/overlays/ToastList';
import { Segmented } from '#ui/Segmented';
import { Switch } from '#ui/Switch';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';
import './floating.css';

// Runs once when the module is loaded and not from a component, so rendering or remounting
// Floating does not call it again.
startTooltips();

/** Overlays: menus, selects, dialogs, sheets and toasts. */
export function Floating() {
  // State lives in the five children and not here, so pushing a toast or opening a dialog renders
  // that one section again and leaves the others alone.
  return (
    <>
      <Section title="Menu and popover">
        <Menus />
      </Section>
      <Section title="Select: quiet and boxed; leverage heat 0 to 3">
        <Selects />
      </Section>
      <Section title="Dialog and sheet">
        <Modals />
      </Section>
      <Section title="Toasts">
        <Toasts />
      </Section>
      <Section title="Fullscreen" wide>
        <Fullscreen />
      </Section>
    </>
  );
}

/**
 * Two menus and a popover. Only the exchange items and the two switches change anything; the
 * remaining handlers are empty because the items are there for their looks, such as a disabled
 * one, one with an icon and one with a text at its end.
 */
function Menus() {
  const say = useSay();
  // Serves as the trigger's label and as the value each item compares itself with, so the strings
  // here, in the tests and in the click handlers have to match exactly. Choosing OKX renames the
  // button and moves the check mark from Bybit.
  const [exchange, setExchange] = useState('Bybit');
  // Both switches share this object, so each handler spreads the old one before it sets its own
  // key. Turning volume on gives { grid: true, volume: true }; without the spread, grid would be
  // lost and its switch would receive undefined.
  const [shown, setShown] = useState({ grid: true, volume: false });
  return (
    <div className="some">
      <Menu trigger={<Button>{exchange}</Button>}>
        <MenuItem checked={exchange === 'Bybit'} end="$14,602.18" onClick={() => setExchange('Bybit')}>
          Bybit
        </MenuItem>
        <MenuItem checked={exchange === 'OKX'} end="$2,733.74" onClick={() => setExchange('OKX')}>
          OKX
        </MenuItem>
        <MenuItem checked={false} disabled onClick={() => {}}>
          Binance
        </MenuItem>
        <MenuSeparator />
        <MenuItem icon={LogOut} end="Q" onClick={() => {}}>
          {say('Keluar', 'Sign out')}
        </MenuItem>
      </Menu>
      <Menu align="end" trigger={<IconButton icon={Bell} label={say('Notifikasi', 'Notifications')} />}>
        <MenuItem icon={Download} onClick={() => {}}>
          {say('Unduh CSV', 'Download CSV')}
        </MenuItem>
      </Menu>
      <Popover
        title={say('Pengaturan chart', 'Chart settings')}
        trigger={<Button icon={Settings2}>{say('Pengaturan chart', 'Chart settings')}</Button>}
      >
        <Switch checked={shown.grid} onChange={(grid) => setShown({ ...shown, grid })}>
          Grid
        </Switch>
        <Switch checked={shown.volume} onChange={(volume) => setShown({ ...shown, volume })}>
          Volume
        </Switch>
        <Select
          aria-label="ATR"
          choices={[
            { value: 1, label: 'ATR 1.0×' },
            { value: 2, label: 'ATR 2.0×' },
          ]}
          value={1}
          onChange={() => {}}
        />
      </Popover>
    </div>
  );
}

/**
 * Built once outside the component and shared by all the leverage selects. The value stays a
 * number, 20, and only the label carries the sign, 20×, so state never has to be parsed back from
 * text.
 */
const LEVERAGES = [3, 10, 20, 50].map((value) => ({ value, label: `${value}×` }));
/**
 * Each entry is used twice, as the heat of a select and as its index in the leverage state. The
 * list must therefore run from 0 without gaps, and the state needs one entry for each. The const
 * assertion keeps the type at exactly these four numbers.
 */
const HEATS = [0, 1, 2, 3] as const;

/**
 * The boxed select is controlled by one string. The quiet ones share an array, one slot each, and
 * a last one is fixed at 3 and disabled.
 */
function Selects() {
  const say = useSay();
  // Has to be one of the values in the choices, not a label: 'all' is stored while the reader sees
  // the translated text.
  const [exchange, setExchange] = useState('all');
  // Position is heat, so the select with heat 2 starts at 20. A choice goes through with(), which
  // returns a changed copy and leaves the old array as it was: picking 10 there gives [3, 10, 10,
  // 50]. with() throws for an index outside the array, so a fifth heat needs a fifth entry here.
  const [leverage, setLeverage] = useState<readonly number[]>([3, 10, 20, 50]);
  return (
    <>
      <FieldFrame label={say('Bursa', 'Exchange')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[
              { value: 'all', label: say('Semua bursa', 'All exchanges') },
              { value: 'bybit', label: 'Bybit' },
              { value: 'okx', label: 'OKX' },
            ]}
            value={exchange}
            onChange={setExchange}
          />
        )}
      </FieldFrame>
      <div className="some">
        {HEATS.map((heat) => (
          <Select
            key={heat}
            aria-label={`Leverage ${heat + 1}`}
            choices={LEVERAGES}
            value={leverage[heat] ?? null}
            heat={heat}
            onChange={(value) => setLeverage(leverage.with(heat, value))}
          />
        ))}
        <Select aria-label="Leverage" choices={LEVERAGES} value={3} disabled onChange={() => {}} />
      </div>
    </>
  );
}

/**
 * The overlays are always part of the returned tree, and what changes is the open prop computed
 * from the two states below. Each one must get an onClose that resets its state, or the state
 * would still say open after the reader asked to close it.
 */
function Modals() {
  const say = useSay();
  // One value for three overlays, so at most one of them is open at a time; null means none.
  // Setting 'form' while 'order' is shown would close the order dialog in the same render.
  const [open, setOpen] = useState<'order' | 'form' | 'sheet' | null>(null);
  // Kept apart from open because the question appears on top of the order dialog. The order button
  // sets this one and leaves open at 'order', so answering Later returns to the order. As a fourth
  // value of open it would close the dialog beneath it.
  const [asking, setAsking] = useState(false);
  // Shared by the cancel button, the close callbacks of the order, form and sheet, and the submit
  // of the form. It does not touch asking, which has its own setter. Submitting the note closes
  // the dialog and stores nothing.
  const close = () => setOpen(null);
  return (
    <div className="some">
      <Button onClick={() => setOpen('order')}>{say('Tinjau order', 'Review order')}</Button>
      <Dialog
        open={open === 'order'}
        onClose={close}
        title={
          <>
            Place <span className="up">Long BTCUSDT</span>
          </>
        }
        footer={
          <>
            <Button look="quiet" onClick={close}>
              {say('Batal', 'Cancel')}
            </Button>
            <Button look="buy" onClick={() => setAsking(true)}>
              {say('Kirim order', 'Place long')}
            </Button>
          </>
        }
      >
        <dl>
          <KeyValue label={say('Bursa', 'Exchange')}>BYBIT · LIVE</KeyValue>
          <KeyValue label={say('Ukuran', 'Size')}>0.362 BTC</KeyValue>
          <KeyValue label="Entry">64,218.40</KeyValue>
          <KeyValue label="Leverage">20×</KeyValue>
          <KeyValue label="Stop loss">63,876.90</KeyValue>
          <KeyValue label="Take profit">64,901.40</KeyValue>
          <KeyValue label="Risk : reward" strong>
            <span className="dn">−$123.62</span> : <span className="up">+$247.25</span>
          </KeyValue>
        </dl>
        <Note tone="warn">
          {say(
            'Order market terisi di harga terbaik yang ada, yang bisa berbeda dari harga di layar.',
            'A market order fills at the best price there is, which can differ from the one shown.',
          )}
        </Note>
      </Dialog>
      {/* Rendered outside the first dialog, like the dialogs that any part of the application can open. */}
      <Dialog
        open={asking}
        onClose={() => setAsking(false)}
        title={say('Yakin?', 'Are you sure?')}
        closeOnBackdrop={false}
        footer={<Button onClick={() => setAsking(false)}>{say('Nanti', 'Later')}</Button>}
      >
        {say('Order ini memakai uang sungguhan.', 'This order uses real money.')}
      </Dialog>

      <Button onClick={() => setOpen('form')}>{say('Catatan baru', 'New note')}</Button>
      <Dialog
        open={open === 'form'}
        onClose={close}
        onSubmit={close}
        title={say('Catatan baru', 'New note')}
        footer={
          <Button look="primary" type="submit">
            {say('Simpan', 'Save')}
          </Button>
        }
      >
        <Field label={say('Judul', 'Title')} />
        {Array.from('ABCDEFGHIJKL', (letter) => (
          <Field key={letter} label={`${say('Baris', 'Line')} ${letter}`} />
        ))}
      </Dialog>

      <Button onClick={() => setOpen('sheet')}>Order</Button>
      <Sheet open={open === 'sheet'} onClose={close} title="Order">
        <Segmented
          label={say('Arah', 'Direction')}
          look="direction"
          segments={[
            { value: 'long', label: 'Long', tone: 'bull' },
            { value: 'short', label: 'Short', tone: 'bear' },
          ]}
          value="long"
          onChange={() => {}}
        />
        <Button look="buy" size="xl" detail="0.3620 BTC · $123.62 risk">
          Market Long BTCUSDT
        </Button>
      </Sheet>
    </div>
  );
}

/**
 * Each button pushes one variant, and ToastList draws the whole array. No timer runs here:
 * durationMs is only passed along, and a toast leaves the array when ToastList calls onDismiss
 * with its id.
 */
function Toasts() {
  const say = useSay();
  // Oldest first, in the order of pushing. New toasts go to the end, and the next id is worked out
  // from that last entry, so the order must not be changed.
  const [toasts, setToasts] = useState<readonly Toast[]>([]);
  // Callers leave out the id, which is the last toast's id plus one, or 1 for an empty list. With
  // 1 and 3 left after 2 was dismissed, the next is 4, where counting the entries would give 3
  // again and clash. Reading old inside the updater also gives two pushes in a row different ids.
  const push = (toast: Omit<Toast, 'id'>) => setToasts((old) => [...old, { ...toast, id: (old.at(-1)?.id ?? 0) + 1 }]);
  return (
    <div className="some">
      <Button
        onClick={() =>
          push({ variant: 'success', message: say('Order dibatalkan', 'Order cancelled'), durationMs: 4000 })
        }
      >
        success
      </Button>
      <Button
        onClick={() =>
          push({
            variant: 'error',
            message: say('ORDER GAGAL. Margin melebihi saldo bebas.', 'ORDER FAILED. Margin exceeds the free balance.'),
            durationMs: 0,
          })
        }
      >
        error
      </Button>
      <Button
        onClick={() =>
          push({
            variant: 'info',
            message: say('Versi 2.4 tersedia.', 'Version 2.4 is available.'),
            durationMs: 0,
            action: { label: say('Unduh', 'Download'), onClick: () => {} },
          })
        }
      >
        info
      </Button>
      <Button
        onClick={() =>
          push({
            variant: 'warning',
            message: say(
              'Koneksi terputus saat menunggu jawaban order. Order MUNGKIN tetap terkirim.',
              'The connection was lost while waiting for the answer. The order MAY have been sent.',
            ),
            durationMs: 0,
          })
        }
      >
        warning
      </Button>
      <ToastList toasts={toasts} onDismiss={(id) => setToasts((old) => old.filter((toast) => toast.id !== id))} />
    </div>
  );
}

/** Open overlays stay open when a part of the page fills the screen, and when it shrinks back. */
function Fullscreen() {
  const say = useSay();
  // React fills this in when the div is mounted. The listener reads current at each key press, so
  // it gets the element of that moment.
  const stage = useRef<HTMLDivElement>(null);
  // The empty dependency list registers the listener once per mount. That is enough, since the
  // handler uses nothing from a render but the ref, and the ref object stays the same between
  // renders.
  useEffect(() => {
    const switchStage = (event: KeyboardEvent) => {
      // F8 is a toggle: null is passed when an element already fills the window or screen
      // according to the helper, otherwise the stage. The next line then returns for F8 as for any
      // other key, so one press never runs both ways of filling.
      if (event.key === 'F8') fillWindow(fullscreenElement() ? null : stage.current);
      if (event.key !== 'F9') return;
      // F9 asks the browser itself and so tests document.fullscreenElement, not the helper.
      // Browsers grant requestFullscreen only shortly after a user's action, which is why it is
      // called straight from the key handler. Both calls return promises that are not waited for.
      if (document.fullscreenElement) void document.exitFullscreen();
      else void stage.current?.requestFullscreen();
    };
    // Listening on the window lets the keys work wherever the focus is, also inside an open menu,
    // as long as nothing stops the event on its way up.
    window.addEventListener('keydown', switchStage);
    // Removal needs the same function object that was added. Without it a second mount would leave
    // two listeners, and one press of F8 would switch the stage on and straight off again.
    return () => window.removeEventListener('keydown', switchStage);
  }, []);
  return (
    <div ref={stage} className="overlay-stage">
      F8 fills the window, F9 the screen.
      <Menu trigger={<Button>{say('Alat chart', 'Chart tools')}</Button>}>
        <MenuItem onClick={() => {}}>{say('Garis tren', 'Trend line')}</MenuItem>
      </Menu>
    </div>
  );
}
