/*
 * Shows small controls in five pieces that `Choices` merely arranges. Each piece keeps its own
 * choice in local state and hands the value and a setter to its controls, so a change rerenders
 * that piece and not its neighbours. The state starts afresh at every mount.
 */
import { Bell, Camera, Columns2, Download, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { Chips } from '#ui/Chips';
import { IconButton } from '#ui/IconButton';
import { InfoBadge } from '#ui/InfoBadge';
import { Slider } from '#ui/Slider';
import { Switch } from '#ui/Switch';
import { Tabs } from '#ui/Tabs';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Choices() {
  return (
    <Section title="Icon buttons, switches, tabs, chips">
      <IconButtons />
      <OnOrOff />
      <Share />
      <Panel />
      <Filter />
    </Section>
  );
}

/**
 * The two-chart button is the one with a handler here: it flips `split` and gets it back as
 * `pressed`. The others show fixed states such as a count of 3 or disabled.
 */
function IconButtons() {
  const say = useSay();
  const [split, setSplit] = useState(true);
  return (
    <div className="some">
      <IconButton icon={Camera} label={say('Simpan gambar', 'Save a picture')} />
      <IconButton
        icon={Columns2}
        label={say('Dua chart', 'Two charts')}
        pressed={split}
        onClick={() => setSplit(!split)}
      />
      <IconButton icon={Bell} label={say('3 notifikasi baru', '3 new notifications')} count={3} />
      <IconButton icon={Download} label={say('Unduh', 'Download')} disabled />
      <IconButton icon={Trash2} label={say('Hapus bot', 'Delete bot')} />
      <span className="row">
        <span className="lab">{say('Stop otomatis', 'Automatic stop')}</span>
        <InfoBadge label="Info" text={say('Stop mengikuti harga.', 'The stop follows the price.')} />
      </span>
    </div>
  );
}

/**
 * The first two switches read `grid` in opposite senses, so turning one on turns the other off.
 * The two checkboxes do the same with `keep`. The third switch gets a constant `checked`, so it
 * stays on whatever `grid` holds.
 */
function OnOrOff() {
  const say = useSay();
  const [grid, setGrid] = useState(true);
  const [keep, setKeep] = useState(true);
  return (
    <div className="stack">
      <Switch checked={grid} onChange={setGrid}>
        {say('Garis bantu', 'Grid lines')}
      </Switch>
      <Switch checked={!grid} onChange={() => setGrid(!grid)}>
        Volume
      </Switch>
      <Switch checked onChange={setGrid} disabled title={say('Segera hadir', 'Coming soon')}>
        {say('Selalu menyala', 'Always on')}
      </Switch>
      <Checkbox checked={keep} onChange={setKeep}>
        {say('Ingat pilihan ini di perangkat ini', 'Remember this choice on this device')}
      </Checkbox>
      <Checkbox checked={!keep} onChange={() => setKeep(!keep)}>
        {say('Tanya lagi nanti', 'Ask again later')}
      </Checkbox>
    </div>
  );
}

/**
 * One number drives the slider, its `valueText` and the text beside it, so they can't disagree.
 * The start of 40 has to lie between `min` and `max`.
 */
function Share() {
  const say = useSay();
  const [share, setShare] = useState(40);
  return (
    <div className="stack">
      <Slider
        label={say('Bagian dari saldo', 'Share of the balance')}
        min={0}
        max={100}
        value={share}
        onChange={setShare}
        valueText={`${share}%`}
      />
      <span className="n sm mu">{share}%</span>
    </div>
  );
}

function Panel() {
  const say = useSay();
  // `as const` keeps the values as literals, from which the state's type below is built. Without
  // it that type would widen to string and a misspelt tab would pass the compiler.
  const tabs = [
    { value: 'positions', label: say('Posisi', 'Positions'), count: 4 },
    { value: 'orders', label: say('Order terbuka', 'Open orders'), count: 2 },
    { value: 'alerts', label: 'Alert', count: 6 },
  ] as const;
  // Comes out as 'positions' | 'orders' | 'alerts', and a tab added above joins the union by
  // itself.
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('positions');
  // The body finds its text by the chosen value. `find` may return undefined as far as the types
  // know, hence the `?.`.
  return (
    <div className="framed">
      <Tabs
        label={say('Akun', 'Account')}
        tabs={tabs}
        value={tab}
        onChange={setTab}
        end={
          <a className="link" href="#journal">
            {say('Jurnal', 'Journal')}
          </a>
        }
      >
        <p className="sm mu">{tabs.find(({ value }) => value === tab)?.label}</p>
      </Tabs>
    </div>
  );
}

/**
 * Choosing a chip changes the selection and nothing else. The counts are written by hand: 7
 * active, 1 waiting and 1 paused make the 9 under `all`, so they have to be changed together.
 */
function Filter() {
  const say = useSay();
  // Has to equal the value of one of the chips for that chip to start as chosen.
  const [state, setState] = useState('all');
  return (
    <Chips
      label={say('Saring menurut status', 'Filter by state')}
      value={state}
      onChange={setState}
      chips={[
        { value: 'all', label: say('Semua', 'All'), count: 9 },
        { value: 'active', label: say('Aktif', 'Active'), count: 7, dot: 'bull' },
        { value: 'waiting', label: say('Menunggu entry', 'Awaiting entry'), count: 1, dot: 'warn' },
        { value: 'paused', label: say('Dijeda', 'Paused'), count: 1, dot: 'quiet' },
      ]}
    />
  );
}
