/*
 * Shows a panel head above a table of open positions, filled from a fixed list. Each entry becomes
 * one row, with the pair as the row's heading, the entry price, the coloured result and a button.
 * The head and the table carry the same name, in the page's language.
 */
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { PanelHead } from '#ui/PanelHead';
import { Side } from '#ui/Side';
import { Table } from '#ui/Table';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * pnl gives the figure its sign and pnlText its wording, so the two must change together: -60.9
 * goes with −$60.90. Entries are strings because the decimals differ by pair, two for BTC and four
 * for LINK. The pair is also the key of the row, so it must stay unique.
 */
const POSITIONS = [
  { pair: 'BTC', side: 'long', entry: '63,480.00', pnl: 129.68, pnlText: '+$129.68' },
  { pair: 'ETH', side: 'short', entry: '3,182.50', pnl: 82.32, pnlText: '+$82.32' },
  { pair: 'SOL', side: 'long', entry: '148.35', pnl: -60.9, pnlText: '−$60.90' },
  { pair: 'LINK', side: 'long', entry: '14.6200', pnl: 27.9, pnlText: '+$27.90' },
] as const;

export function Tables() {
  const say = useSay();
  // The count in the head is a fixed 4 and must follow the length of POSITIONS. The coin's alt
  // text is empty because the pair is written beside it.
  return (
    <Section title="Panel head and table">
      <div className="bleed">
        <PanelHead
          title={say('Posisi aktif', 'Active positions')}
          count={4}
          end={
            <a className="link" href="#trade">
              {say('Buka Trade', 'Open Trade')}
            </a>
          }
        />
        <Table label={say('Posisi aktif', 'Active positions')}>
          <thead>
            <tr>
              <th>Pair</th>
              <th className="r">Entry</th>
              <th className="r">PnL</th>
              <th>
                <span className="vh">{say('Aksi', 'Actions')}</span>
              </th>
            </tr>
          </thead>
          <tbody>
            {POSITIONS.map(({ pair, side, entry, pnl, pnlText }) => (
              <tr key={pair}>
                <th scope="row">
                  <span className="row">
                    <CoinIcon symbol={pair} alt="" />
                    <b className="m">{pair}</b>
                    <Side of={side} />
                  </span>
                </th>
                <td className="r">{entry}</td>
                <td className="r">
                  <Figure text={pnlText} result={pnl} className="b" />
                </td>
                <td className="r">
                  <Button look="quietDanger" size="sm" about={pair}>
                    {say('Tutup', 'Close')}
                  </Button>
                </td>
              </tr>
            ))}
          </tbody>
        </Table>
      </div>
    </Section>
  );
}
