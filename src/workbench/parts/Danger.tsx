/*
 * Asks for confirmation of two actions and logs the answers. Each handler waits for `confirm`,
 * then appends a yes or a no to `answers`; nothing is closed or stopped.
 */
import { useState } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { Button } from '#ui/Button';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Danger() {
  const say = useSay();
  const confirm = useConfirmDanger();
  // Holds the words as they were said, so entries made before a change of language keep the old
  // one.
  const [answers, setAnswers] = useState<readonly string[]>([]);

  const closePosition = async () => {
    // The handler pauses here until the question is answered; a falsy result is logged as a no.
    const isConfirmed = await confirm({
      title: say('Tutup posisi', 'Close position'),
      confirmLabel: say('Tutup sekarang', 'Close now'),
      pair: 'BTCUSDT',
      side: 'long',
      sub: say('Dijual di harga pasar', 'Sold at the market price'),
      fields: [
        { k: say('Ukuran', 'Size'), v: '0.176 BTC' },
        { k: say('Hasil saat ini', 'Result so far'), v: '+$129.68', tone: 'long' },
      ],
    });
    // The updater form reads the latest list. After the wait, `answers` from this closure may be
    // out of date, and using it could drop an entry.
    setAnswers((old) => [...old, isConfirmed ? say('ya', 'yes') : say('tidak', 'no')]);
  };
  // Differs from the other question in naming no pair or side, and in adding consequences and a
  // token, `STOP`.
  const stopAll = async () => {
    // A consequence may be text or JSX. The `{' '}` keeps the space before the bold words, which
    // JSX would drop at the line break.
    const isConfirmed = await confirm({
      title: say('Hentikan darurat', 'Emergency stop'),
      confirmLabel: say('Hentikan semua', 'Stop everything'),
      fields: [
        { k: say('Posisi terbuka', 'Open positions'), v: 'BTCUSDT, ETHUSDT, SOLUSDT, LINKUSDT, 1000PEPEUSDT' },
        { k: say('Rugi bila ditutup', 'Loss if closed'), v: '−$60.90', tone: 'danger' },
      ],
      consequences: [
        say('Semua bot berhenti.', 'All bots stop.'),
        <>
          {say('Semua posisi ditutup di', 'All positions are closed at the')}{' '}
          <b className="m">{say('harga pasar', 'market price')}</b>.
        </>,
      ],
      requireToken: 'STOP',
    });
    setAnswers((old) => [...old, isConfirmed ? say('ya', 'yes') : say('tidak', 'no')]);
  };
  return (
    <Section title="Dangerous actions">
      <div className="some">
        <Button look="quietDanger" onClick={closePosition}>
          {say('Tutup posisi', 'Close position')}
        </Button>
        <Button look="danger" onClick={stopAll}>
          {say('Hentikan darurat', 'Emergency stop')}
        </Button>
        <output className="sm mu">{answers.join(', ')}</output>
      </div>
    </Section>
  );
}
