/*
 * Renders one section of form controls in the states a form can put them in: with a unit, with a
 * hint, with an error, disabled, and as e-mail, password, date and colour inputs. Two of the
 * values are held in React state, the stop and the colour; the other inputs get a default at most
 * and keep their own text after that. Nothing is submitted or passed out of the section.
 */
import { useState } from 'react';
import { ColorField } from '#ui/ColorField';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { SearchField } from '#ui/SearchField';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Fields() {
  // Takes the Indonesian text first and the English one second. Both are strings, so the type
  // checker would not notice a swap.
  const say = useSay();
  // Starts on the very text the error test looks for, so the error shows at once. The test
  // compares text and not numbers: typing one more digit removes the message, and typing 64,900.0
  // again brings it back.
  const [stop, setStop] = useState('64,900.0');
  const [color, setColor] = useState('#22d3ee');
  return (
    <Section title="Fields">
      <div className="fields">
        <Field label={say('Harga limit', 'Limit price')} unit="USDT" inputMode="decimal" defaultValue="63,900.0" />
        <Field
          label={say('Jumlah', 'Quantity')}
          unit="BTC"
          inputMode="decimal"
          defaultValue="0.362"
          hint={say('Paling sedikit 0.001', 'At least 0.001')}
        />
        <Field
          label="Stop loss"
          unit="USDT"
          inputMode="decimal"
          value={stop}
          onChange={(event) => setStop(event.target.value)}
          error={
            stop === '64,900.0' && say('Harus di bawah harga entry untuk long', 'Must be below the entry for a long')
          }
        />
        <Field label={say('Mati', 'Off')} placeholder={say('Belum tersedia', 'Not available')} disabled />
        <Field label={say('Email', 'E-mail')} type="email" placeholder={say('nama@contoh.com', 'name@example.com')} />
        <Field label={say('Kata sandi', 'Password')} type="password" defaultValue="corvane-demo" />
        <Field label={say('Mulai', 'Begin')} type="datetime-local" defaultValue="2026-03-12T14:36" />
        <ColorField label={say('Warna', 'Colour')} value={color} onChange={setColor} />
      </div>
      <FieldFrame label={say('Catatan', 'Note')}>
        {(control) => (
          <span className="input">
            <textarea {...control} defaultValue={say('Masuk terlalu cepat.', 'Entered too early.')} />
          </span>
        )}
      </FieldFrame>
      <SearchField label={say('Saring menurut pair', 'Filter by pair')} />
    </Section>
  );
}
