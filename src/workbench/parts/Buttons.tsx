/*
 * Lays out every look in `rows` against the button states, followed by sizes and a button that
 * turns busy when pressed. The heading line and each row must have the same number of cells,
 * because the grid places them one after another: a label and five buttons stand under six
 * headings.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { Button } from '#ui/Button';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Buttons() {
  const say = useSay();
  // Built inside the component because the texts depend on `say`. `as const` keeps each look a
  // literal type, which a plain array would widen to string.
  const rows = [
    ['primary', say('Simpan', 'Save')],
    ['plain', say('Ubah', 'Edit')],
    ['quiet', say('Batal', 'Cancel')],
    ['buy', say('Beli', 'Buy')],
    ['sell', say('Jual', 'Sell')],
    ['danger', say('Hapus', 'Delete')],
    ['quietDanger', say('Tutup', 'Close')],
  ] as const;
  // The order of the headings has to match the order of the buttons in a row. Both the state and
  // the look serve as keys, so neither list may hold a duplicate.
  return (
    <Section title="Buttons" wide>
      <div className="button-grid">
        {['', 'rest', 'with icon', 'off', 'busy', 'busy, with icon'].map((state) => (
          <span key={state} className="lab">
            {state}
          </span>
        ))}
        {rows.map(([look, text]) => (
          <div key={look} className="button-row">
            <span className="lab">{look}</span>
            <Button look={look}>{text}</Button>
            <Button look={look} icon={Plus}>
              {text}
            </Button>
            <Button look={look} disabled>
              {text}
            </Button>
            <Button look={look} busy>
              {text}
            </Button>
            <Button look={look} icon={Plus} busy>
              {text}
            </Button>
          </div>
        ))}
      </div>
      <div className="some">
        <Button size="sm">{say('Kecil', 'Small')} 24</Button>
        <Button>{say('Biasa', 'Regular')} 28</Button>
        <Button size="big">{say('Formulir', 'Form')} 40</Button>
        <Button look="buy" size="xl" detail="0.3620 BTC · $123.62 risk">
          Market Long BTCUSDT
        </Button>
        <Button disabled title={say('Isi stop loss dulu', 'Set a stop loss first')}>
          {say('Pasang order', 'Place order')}
        </Button>
        <BusyOnPress />
      </div>
    </Section>
  );
}

/** Busy for two seconds after each press, to see that the width stays. */
function BusyOnPress() {
  const say = useSay();
  const [presses, setPresses] = useState(0);
  const [busy, setBusy] = useState(false);
  return (
    <span className="row">
      <Button
        busy={busy}
        onClick={() => {
          // Counts the clicks that reach this handler, so the output also tells whether a press
          // got through while busy.
          setPresses(presses + 1);
          setBusy(true);
          // The timer alone ends the busy state; no request is involved.
          setTimeout(() => setBusy(false), 2000);
        }}
      >
        {say('Kirim', 'Send')}
      </Button>
      <output className="sm mu">{presses}</output>
    </span>
  );
}
