/*
 * Puts a screen head with its status chips in one wide section, and the controls for choosing,
 * sorting and saving in another. The chosen pairs and the sort direction are the only state. The
 * direction drives both the head of the day column and the order of the rows, so the two cannot
 * disagree. The save states are all shown side by side and do not follow from any change made
 * above them.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { ServiceImage } from '#blocks/images/ServiceImage';
import { Button } from '#ui/Button';
import { SaveStatus } from '#ui/SaveStatus';
import { ScreenHead } from '#ui/ScreenHead';
import { SearchField } from '#ui/SearchField';
import { SortHead } from '#ui/SortHead';
import { StatusChip } from '#ui/StatusChip';
import { Table } from '#ui/Table';
import { ToggleChips } from '#ui/ToggleChips';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * Six pairs of quite different length, used as value, label and so also as the identity of each
 * chip; a pair listed twice could not be told from its twin.
 */
const PAIRS = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'LINKUSDT', '1000PEPEUSDT', 'XRPUSDT'];

export function Heads() {
  const say = useSay();
  // The setter itself is the onChange of the chips, so the component has to hand over the complete
  // new choice and not just the chip that was pressed. Every entry should also occur in PAIRS, or
  // no chip would stand for it.
  const [pairs, setPairs] = useState<readonly string[]>(['BTCUSDT', 'SOLUSDT']);
  // The column head gets two opposite readings of this flag. While it is true, order says
  // 'descending', the state now, and title says oldest first, which is what a press will bring.
  const [isNewestFirst, setNewestFirst] = useState(true);
  // Written oldest first, which is the ascending view as it stands. The descending one reverses a
  // copy, since reverse() changes an array in place, and gives 12-03, 12-02, 12-01.
  const days = ['12-01', '12-02', '12-03'];
  return (
    <>
      <Section title="Screen head" wide>
        <div className="bleed">
          <ScreenHead
            title={say('Bot grid', 'Grid bots')}
            detail={say('8 aktif · 9 total', '8 active · 9 total')}
            onBack={() => {}}
            action={
              <Button look="primary" icon={Plus}>
                {say('Bot grid baru', 'New grid bot')}
              </Button>
            }
          >
            <SearchField label={say('Saring menurut pair', 'Filter by pair')} />
          </ScreenHead>
        </div>
        <div className="some">
          <StatusChip
            tone="bull"
            title={say('Memegang posisi atau siap membeli', 'Holds a position or is ready to buy')}
          >
            Running
          </StatusChip>
          <StatusChip tone="warn">{say('Dijeda', 'Paused')}</StatusChip>
          <StatusChip tone="bear">{say('Gagal', 'Failed')}</StatusChip>
          <StatusChip tone="quiet">{say('Berhenti', 'Stopped')}</StatusChip>
        </div>
      </Section>
      <Section title="Choosing several, sorting, saving">
        <ToggleChips
          label={say('Pair untuk ringkasan', 'Pairs of the summary')}
          chips={PAIRS.map((value) => ({ value, label: value }))}
          values={pairs}
          onChange={setPairs}
        />
        <div className="bleed">
          <Table label={say('Hari', 'Days')}>
            <thead>
              <tr>
                <SortHead
                  order={isNewestFirst ? 'descending' : 'ascending'}
                  title={isNewestFirst ? say('Terlama dulu', 'Oldest first') : say('Terbaru dulu', 'Newest first')}
                  onSort={() => setNewestFirst(!isNewestFirst)}
                >
                  {say('Hari', 'Day')}
                </SortHead>
                <SortHead order={null} right onSort={() => {}}>
                  PnL
                </SortHead>
              </tr>
            </thead>
            <tbody>
              {(isNewestFirst ? [...days].reverse() : days).map((day) => (
                <tr key={day}>
                  <th scope="row" className="n">
                    {day}
                  </th>
                  <td className="r">—</td>
                </tr>
              ))}
            </tbody>
          </Table>
        </div>
        <div className="some">
          <SaveStatus state="saving" />
          <SaveStatus state="saved" />
          <SaveStatus state="failed" />
          <SaveStatus state="idle">{say('Belum ada perubahan', 'No changes yet')}</SaveStatus>
        </div>
        <div className="image-sample">
          <ServiceImage path="/favicon.png" alt={say('Tangkapan layar', 'Screenshot')} />
        </div>
      </Section>
    </>
  );
}
