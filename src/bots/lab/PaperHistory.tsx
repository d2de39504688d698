/*
 * Shows how paper bots have done: a total, a filter, a table with rows that expand, and a dialog
 * for using a bot's settings. One query feeds all of it. The filter narrows the table only, so the
 * total stays that of all bots. Which row is open and which bot the dialog is about are separate
 * states, both held here; a row reports to them through `onToggle` and `onUse`, and the dialog
 * passes its outcome to `onUseSettings`.
 */
import { useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { paperHistoryQuery } from '#core/data/bots/botQueries';
import { formatSignedUsd } from '#core/format/signedUsd';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { PaperHistoryItem } from '#records/dcaBots';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { Figure } from '#ui/Figure';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { useRowDialog } from '#ui/useRowDialog';
import type { BotLabProps } from './BotLab';
import { PaperHistoryRow } from './PaperHistoryRow';
import { type PaperFate, paperFate } from './paperFate';
import { UsePaperSettings } from './UsePaperSettings';
import './paperHistory.css';

/** Results of all paper bots. The settings of each can be used for a live bot. */
export function PaperHistory({ onUseSettings }: Pick<BotLabProps, 'onUseSettings'>) {
  const t = useTranslate();
  const answer = useServiceQuery(paperHistoryQuery());
  // Stays undefined until there is an answer, so `ListStates` gets an empty list only for an
  // answer that really holds no bots. An answer without `items` counts as empty.
  const items = answer.data && (answer.data.items ?? []);
  // 'semua' lets all bots through; the other values are compared with the result of `paperFate`.
  const [filter, setFilter] = useState<PaperFate | 'semua'>('semua');
  // A single id, so opening one row closes the one before. It survives a change of the filter: a
  // row that was filtered out is open again when it comes back.
  const [openId, setOpenId] = useState<string | null>(null);
  // `opened.number` is the key of the dialog below, so a new number mounts it afresh and nothing
  // entered for one bot carries over to the next.
  const { opened, open, close } = useRowDialog<PaperHistoryItem>();
  // Null turns into an empty array, which `flatMap` drops, while a result of 0 is kept. Results of
  // 12.5, null and -2 leave 12.5 and -2, which add up to 10.5.
  const results = (items ?? []).flatMap(({ realized_net }) => numberOrNull(realized_net) ?? []);
  // Null rather than 0 if no bot has a result, so that no total appears instead of an amount that
  // was never recorded.
  const total = results.length > 0 ? results.reduce((sum, result) => sum + result, 0) : null;
  return (
    <div className="paper-history">
      <ChipRow
        end={
          total !== null && (
            <span className="total">
              {t('lab.rwTotal')} <Figure text={formatSignedUsd(total)} result={total} />
            </span>
          )
        }
      >
        <Chips
          label={t('gridList.filterStatusAria')}
          chips={[
            { value: 'semua', label: t('lab.rwSemua') },
            { value: 'jalan', label: t('lab.rwJalan') },
            { value: 'berhenti', label: t('lab.rwBerhenti') },
            { value: 'dihapus', label: t('lab.rwDihapus') },
          ]}
          value={filter}
          onChange={setFilter}
        />
        <span className="mu sub">{t('lab.rwSub')}</span>
      </ChipRow>
      <ListStates
        items={items?.filter((item) => filter === 'semua' || paperFate(item) === filter)}
        request={answer}
        loading={t('lab.rwMemuat')}
        failed={t('lab.rwGagal')}
        empty={<EmptyState title={t('lab.rwKosong')} />}
      >
        {(shown) => (
          <Table label={t('lab.tabBacktest')} tall>
            <thead className="vh">
              <tr>
                <th>{t('lab.rwBot')}</th>
                <th>{t('lab.rwBeliLabel')}</th>
                <th>{t('lab.rwRealized')}</th>
              </tr>
            </thead>
            <tbody>
              {shown.map((item) => (
                <PaperHistoryRow
                  key={item.bot_id}
                  item={item}
                  isOpen={openId === item.bot_id}
                  onToggle={(isOpen) => setOpenId(isOpen ? item.bot_id : null)}
                  onUse={open}
                />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
      {opened && (
        <UsePaperSettings
          key={opened.number}
          item={opened.about}
          open={opened.isOpen}
          onClose={close}
          onUse={onUseSettings}
        />
      )}
    </div>
  );
}
