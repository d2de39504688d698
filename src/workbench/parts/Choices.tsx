import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { useState } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { Chips } from '#ui/Chips';
import { Segmented } from '#ui/Segmented';
import { Slider } from '#ui/Slider';
import { Switch } from '#ui/Switch';
import { Tabs } from '#ui/Tabs';
import { Section } from './Section';
import { useSay } from './useSay';

export function Choices() {
  return (
    <>
      <Section title="Segmented">
        <Segments />
      </Section>
      <Section title="Switch, checkbox, slider">
        <OnOrOff />
        <Share />
      </Section>
      <Section title="Tabs, chips">
        <Panel />
        <Filter />
      </Section>
    </>
  );
}

function Segments() {
  const say = useSay();
  const [axis, setAxis] = useState('normal');
  const [direction, setDirection] = useState<'long' | 'short' | null>('long');
  const [risk, setRisk] = useState(5);
  const directions = [
    { value: 'long', label: 'Long', icon: ArrowUpRight, tone: 'bull' },
    { value: 'short', label: 'Short', icon: ArrowDownRight, tone: 'bear' },
  ] as const;
  return (
    <div className="stack">
      <Segmented
        label={say('Skala harga', 'Price scale')}
        value={axis}
        onChange={setAxis}
        segments={[
          { value: 'normal', label: 'Normal' },
          { value: 'log', label: say('Logaritmik', 'Logarithmic') },
          { value: 'percent', label: '%' },
        ]}
      />
      <Segmented
        label={say('Arah', 'Direction')}
        look="direction"
        segments={directions}
        value={direction}
        onChange={setDirection}
      />
      <Segmented
        label={say('Risiko', 'Risk')}
        look="gauge"
        value={risk}
        onChange={setRisk}
        segments={[
          { value: 0.5, label: '0.5%', tone: 'bull' },
          { value: 1, label: '1%', tone: 'bull' },
          { value: 2, label: '2%', tone: 'bull' },
          { value: 5, label: '5%', tone: 'warn' },
          { value: 10, label: '10%', tone: 'bear' },
        ]}
      />
      <Segmented
        label={say('Arah, mati', 'Direction, off')}
        look="direction"
        segments={directions}
        value="short"
        onChange={setDirection}
        disabled
      />
      <p className="sm mu">The band under a step says how hot it is: green, amber, red.</p>
    </div>
  );
}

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
      <Switch checked onChange={setGrid} disabled>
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
  const tabs = [
    { value: 'positions', label: say('Posisi', 'Positions'), count: 4 },
    { value: 'orders', label: say('Order terbuka', 'Open orders'), count: 2 },
    { value: 'alerts', label: 'Alert', count: 6 },
  ] as const;
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('positions');
  return (
    <div className="framed">
      <Tabs label={say('Akun', 'Account')} tabs={tabs} value={tab} onChange={setTab}>
        <p className="sm mu">{tabs.find(({ value }) => value === tab)?.label}</p>
      </Tabs>
    </div>
  );
}

function Filter() {
  const say = useSay();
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
