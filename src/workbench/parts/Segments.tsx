/*
 * Puts segmented controls and radio tiles next to each other in their different looks. The
 * component owns the chosen values and hands each one down with its setter, so a choice goes up
 * through onChange and comes back as value. Nothing is stored, and a remount brings back the
 * defaults.
 */
import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { useState } from 'react';
import { RadioTiles } from '#ui/RadioTiles';
import { Segmented } from '#ui/Segmented';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Segments() {
  const say = useSay();
  const [axis, setAxis] = useState('normal');
  // Null stands for no direction chosen. The type has to allow it, although the sample starts at
  // long.
  const [direction, setDirection] = useState<'long' | 'short' | null>('long');
  const [preset, setPreset] = useState('usual');
  // A number, so the values of the segments are numbers too and only the labels carry the percent
  // sign: 5 selects the step labelled 5%.
  const [risk, setRisk] = useState(5);
  // Shared by both sets of tiles at the end, so a choice in one shows in the other as well.
  const [account, setAccount] = useState('main');
  // Used by the live control and by the disabled one, which is pinned to short whatever the state
  // says. Without the const assertion, value would widen to string and no longer fit the type of
  // the direction state.
  const directions = [
    { value: 'long', label: 'Long', icon: ArrowUpRight, tone: 'bull' },
    { value: 'short', label: 'Short', icon: ArrowDownRight, tone: 'bear' },
  ] as const;
  return (
    <Section title="Segmented">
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
        label={say('Preset', 'Preset')}
        look="toned"
        value={preset}
        onChange={setPreset}
        segments={[
          { value: 'careful', label: say('Konservatif', 'Conservative'), tone: 'bull' },
          { value: 'usual', label: say('Seimbang', 'Balanced'), tone: 'warn' },
          { value: 'bold', label: say('Agresif', 'Aggressive'), tone: 'hot' },
          { value: 'own', label: 'Custom', tone: 'bear' },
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
      <RadioTiles
        label={say('Akun', 'Account')}
        value={account}
        onChange={setAccount}
        tiles={[
          { value: 'main', content: say('Akun utama', 'Main account') },
          { value: 'bots', content: say('Akun bot', 'Bot account') },
        ]}
      />
      <RadioTiles
        label={say('Akun, sebagai baris', 'Account, as rows')}
        look="rows"
        value={account}
        onChange={setAccount}
        tiles={[
          { value: 'main', content: say('Akun utama', 'Main account') },
          { value: 'bots', content: say('Akun bot', 'Bot account') },
        ]}
      />
      <p className="sm mu">The band under a step says how hot it is: green, amber, red.</p>
    </Section>
  );
}
