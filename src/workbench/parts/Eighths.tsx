/*
 * Fills a page of eight columns under a row of period tabs. Eight figures of one column each make
 * the first row, and panels of 5 and 3 make the second. The `rules` state feeds the chip filter,
 * which returns the kinds to print and the props for its chips.
 */
import { useState } from 'react';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { Columns } from '#ui/Columns';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { Tabs } from '#ui/Tabs';
import { useChipFilter } from '#ui/useChipFilter';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * Eight entries fill exactly one row. Each text is also a React key, so no two may be equal.
 */
const FIGURES = ['+$1,393.87', '82.8%', '1 : 2.03', '4h 41m', '2.69', '+$21.78', '$41.87', '−1.34%'];
/**
 * The kinds repeat and don't match the chips one to one: `zone` has no chip and shows under `all`,
 * while no entry is a `proximity`.
 */
const RULES = ['price', 'zone', 'price', 'news'];

export function Eighths() {
  const say = useSay();
  // Moves the chosen tab and nothing else; the panels are the same for each period.
  const [period, setPeriod] = useState('month');
  // Typed as a plain readonly list because `slice` returns shorter arrays. It also copies, so
  // `RULES` stays whole and can be put back.
  const [rules, setRules] = useState<readonly string[]>(RULES);
  // Each `fits` decides whether a kind belongs under its chip. With the starting list, `price`
  // matches twice and `news` once.
  const { shown, filter } = useChipFilter(rules, [
    { value: 'all', label: say('Semua', 'All'), fits: () => true },
    { value: 'price', label: say('Harga', 'Price'), fits: (kind) => kind === 'price' },
    { value: 'news', label: say('Berita', 'News'), dot: 'warn', fits: (kind) => kind === 'news' },
    { value: 'proximity', label: say('Jarak', 'Proximity'), fits: (kind) => kind === 'proximity' },
  ]);
  // The link drops the last rule, `news` first, and once none is left the next press restores all
  // four. The panel's count is that of `rules`, not of the filtered kinds. An empty result joins
  // to an empty text, so a dash stands in.
  return (
    <Section title="A screen in eight columns" wide>
      <div className="bleed">
        <Tabs
          label={say('Periode', 'Period')}
          tall
          start={<h1>{say('Jurnal', 'Journal')}</h1>}
          end={<span className="sm mu n">19:18:38</span>}
          tabs={[
            { value: 'plan', label: say('Rencana', 'Plan') },
            { value: 'day', label: say('Harian', 'Daily') },
            { value: 'week', label: say('Mingguan', 'Weekly') },
            { value: 'month', label: say('Bulanan', 'Monthly') },
            { value: 'year', label: say('Tahunan', 'Yearly') },
            { value: 'all', label: say('Semua waktu', 'All time') },
          ]}
          value={period}
          onChange={setPeriod}
        >
          <Columns>
            {FIGURES.map((figure) => (
              <Panel key={figure} span={1} className="body n">
                {figure}
              </Panel>
            ))}
            <Panel span={5} aria-label={say('Aturan', 'Rules')}>
              <PanelHead title={say('Aturan', 'Rules')} count={rules.length} />
              <ChipRow
                end={
                  <button
                    type="button"
                    className="link"
                    onClick={() => setRules(rules.length > 0 ? rules.slice(0, -1) : RULES)}
                  >
                    {say('Hapus satu', 'Delete one')}
                  </button>
                }
              >
                <span className="lab">{say('Jenis', 'Kind')}</span>
                <Chips label={say('Jenis', 'Kind')} {...filter} />
              </ChipRow>
              <output className="body">{shown.join(', ') || '—'}</output>
            </Panel>
            <Panel span={3} aria-label={say('Alert terpicu', 'Fired alerts')}>
              <PanelHead title={say('Alert terpicu', 'Fired alerts')} />
            </Panel>
          </Columns>
        </Tabs>
      </div>
    </Section>
  );
}
