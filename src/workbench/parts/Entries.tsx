/*
 * Shows number fields, a form and a mood picker, each section with its own state. The fields with
 * state here are controlled: they get a value and report changes to a setter, and outputs print
 * what was stored. Nothing leaves the page.
 */
import { useState } from 'react';
import { Button } from '#ui/Button';
import { CopyButton } from '#ui/CopyButton';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { TextArea } from '#ui/TextArea';
import { ToggleChips } from '#ui/ToggleChips';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Entries() {
  return (
    <>
      <Numbers />
      <WholeForm />
      <Mood />
    </>
  );
}

/**
 * The output joins the four stored values, so it shows what the fields reported rather than what
 * is being typed. In English it starts as `64218.4 · Off · 15 · 100`.
 */
function Numbers() {
  const say = useSay();
  const [price, setPrice] = useState(64218.4);
  // Null means no leverage, so the type has to admit it. This is the one field given an `off`
  // text, and the output replaces null with `off`, since `join` would leave a gap.
  const [leverage, setLeverage] = useState<number | null>(null);
  // Has to start within 3 to 50. The hint repeats these limits by hand, so a change of `min` or
  // `max` needs a new hint as well.
  const [grids, setGrids] = useState(15);
  const [capital, setCapital] = useState(100);
  const off = say('Mati', 'Off');
  return (
    <Section title="Numbers">
      <div className="fields">
        <NumberField
          label={say('Harga limit', 'Limit price')}
          info={
            <InfoBadge
              label={say('Tentang harga limit', 'About the limit price')}
              text={say('Order menunggu harga ini.', 'The order waits for this price.')}
            />
          }
          unit="USDT"
          step={0.1}
          value={price}
          onChange={setPrice}
        />
        <NumberField
          label="Leverage"
          info={
            <InfoBadge
              label={say('Tentang leverage', 'About leverage')}
              text={say('Berapa kali modal dipinjam.', 'How many times the capital is borrowed.')}
            />
          }
          unit="×"
          min={1}
          max={125}
          decimals={0}
          off={say('Tanpa leverage', 'No leverage')}
          value={leverage}
          onChange={setLeverage}
        />
        <NumberField
          label={say('Jumlah grid', 'Number of grids')}
          min={3}
          max={50}
          decimals={0}
          hint={say('3 sampai 50', '3 to 50')}
          value={grids}
          onChange={setGrids}
        />
        <NumberField label={say('Modal', 'Capital')} unit="$" max={10_000} value={capital} onChange={setCapital} />
      </div>
      <output className="n sm mu">{[price, leverage ?? off, grids, capital].join(' · ')}</output>
    </Section>
  );
}

/**
 * A submit merely raises the counter; the note isn't cleared. Name and email get no value from
 * here and so aren't known to this component, while the note is held in state.
 */
function WholeForm() {
  const say = useSay();
  const [note, setNote] = useState('');
  // Compared with 0 in the output because React prints a bare 0 but nothing for false, so the text
  // stays away until the first submit.
  const [sent, setSent] = useState(0);
  return (
    <Section title="Form">
      <Form className="stack" onSubmit={() => setSent(sent + 1)}>
        <Field label={say('Nama bot', 'Name of the bot')} required />
        <Field label="Email" type="email" required />
        <TextArea
          label={say('Catatan', 'Note')}
          maxLength={60}
          value={note}
          onChange={(event) => setNote(event.target.value)}
        />
        <div className="row">
          <Button look="primary" type="submit">
            {say('Simpan semua', 'Save all')}
          </Button>
          <output className="sm mu">{sent > 0 && say(`Terkirim ${sent}×`, `Sent ${sent}×`)}</output>
        </div>
      </Form>
      <div className="some">
        <code>TRX9k2…f41</code>
        <CopyButton text="TRX9k2…f41" label={say('Salin alamat', 'Copy the address')} />
        <CopyButton text="TRX9k2…f41" look="plain" label={say('Salin tautan', 'Copy the link')} />
      </div>
    </Section>
  );
}

/**
 * The moods are a list, as several can be chosen at once, and the single word is held as text.
 */
function Mood() {
  const say = useSay();
  // Must hold values of the chips below; `calm` makes the first one start as chosen.
  const [moods, setMoods] = useState<readonly string[]>(['calm']);
  // Starts between the two lengths below: 17 characters in Indonesian and 15 in English, over the
  // `limit` of 10 but under the `maxLength` of 20. The initial value counts at mount alone, so a
  // later change of language leaves the text as it is.
  const [words, setWords] = useState(say('Lima huruf lebih.', 'A bit too long.'));
  // The explicit `<string>` matches the type of `moods`, so that the list and its setter fit
  // without narrowing to the three literals.
  return (
    <Section title="Moods, and more than should be written">
      <ToggleChips<string>
        label={say('Suasana hati', 'Mood')}
        chips={[
          { value: 'calm', label: say('Tenang', 'Calm'), tone: 'bull' },
          { value: 'hasty', label: say('Terburu-buru', 'Hasty'), tone: 'warn' },
          { value: 'angry', label: say('Marah', 'Angry'), tone: 'bear' },
        ]}
        values={moods}
        onChange={setMoods}
      />
      <TextArea
        label={say('Satu kata', 'One word')}
        limit={10}
        maxLength={20}
        value={words}
        onChange={(event) => setWords(event.target.value)}
      />
    </Section>
  );
}
