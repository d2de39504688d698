/*
 * Lays out fixed figures in two ways: as label and value pairs in a description list, and as large
 * stats in a row. One label is long on purpose of layout, next to short ones. No state is held and
 * no amount is calculated, so every number on view is a literal below.
 */
import { Figure } from '#ui/Figure';
import { KeyValue } from '#ui/KeyValue';
import { Stat } from '#ui/Stat';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * The stats pass the finished text and the signed number apart, and the two must be kept in step
 * by hand: −$24.65 goes with -24.65. They cover a gain, a loss, an exact zero and a null text
 * without a result.
 */
export function Figures() {
  const say = useSay();
  return (
    <Section title="Key and value, stat">
      <dl>
        <KeyValue label={say('Biaya buka dan tutup', 'Fees, open and close')}>
          <Figure text="$25.5718" />
        </KeyValue>
        <KeyValue label={say('Risiko termasuk biaya', 'Risk incl. fees')} strong>
          <Figure text="$149.19" />
        </KeyValue>
        <KeyValue
          label={say(
            'Saldo yang tersisa kalau stop loss tersentuh pada harga terburuk hari ini',
            'Balance that is left when the stop loss is hit at the worst price of the day',
          )}
        >
          <Figure text="$12,224.12" className="dnq" />
        </KeyValue>
      </dl>
      <div className="some">
        <Stat label={say('PnL terealisasi', 'Realised PnL')} size="l">
          <Figure text="+$431.26" result={431.26} />
        </Stat>
        <Stat label="ROI" size="l">
          <Figure text="+5.38%" result={5.38} />
        </Stat>
        <Stat label={say('Rugi hari ini', 'Loss today')} size="l">
          <Figure text="−$24.65" result={-24.65} />
        </Stat>
        <Stat label={say('Bot baru', 'New bot')} size="l">
          <Figure text="+$0.00" result={0} />
        </Stat>
        <Stat label="Max DD" size="l">
          <Figure text={null} />
        </Stat>
      </div>
    </Section>
  );
}
