/*
 * Draws one group of notices as a pressable row, with the first notice standing for the whole
 * group. Closed, the row shows a line of the body; open, it shows InboxDetail instead. The row
 * keeps no state of its own: whether it is open or leaving comes from the parent, and each action
 * goes back up through a callback.
 */
import { X } from 'lucide-react';
import { type MouseEvent, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { formatMoment, inboxRelativeTime } from '#core/format/ages';
import { inboxCategoryStyle, inboxIcon, levelTone } from '#core/format/inboxLook';
import { inboxExchange, inboxLink, inboxSymbol, isChartablePair } from '#core/format/inboxTargets';
import { stripSymbolSuffix } from '#core/format/inboxTexts';
import { dashToDot } from '#core/format/pnlPieces';
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { PressableTile } from '#ui/PressableTile';
import { Tag } from '#ui/Tag';
import type { InboxGroup } from './groupInboxItems';
import { highlightPnl } from './highlightPnl';
import { InboxDetail } from './InboxDetail';
import { INBOX_DRAWINGS } from './inboxDrawings';
import type { InboxPlace } from './openInboxPlace';

interface InboxRowProps {
  readonly group: InboxGroup;
  readonly isOpen: boolean;
  readonly isLeaving: boolean;
  /** Marks the notices as read, and shows more or less of the first one. */
  readonly onToggle: () => void;
  /** Marks the notices as read, and shows the chart that they are about. */
  readonly onChart: (place: InboxPlace) => void;
  /**
   * The button for this appears in an open row, and a row is opened through onToggle, which has
   * marked the notices as read by then.
   */
  readonly onFollow: (place: InboxPlace) => void;
  /**
   * Concerns the whole group, which is why the tooltip tells the count if there are several
   * notices.
   */
  readonly onDelete: () => void;
}

export function InboxRow({ group, isOpen, isLeaving, onToggle, onChart, onFollow, onDelete }: InboxRowProps) {
  const t = useTranslate();
  const { rep, count, anyUnread, symbols } = group;
  // React reads this text again at each signal of everySecond, and renders the row for it if the
  // text has changed. A row that still says the same costs no render.
  const age = useSyncExternalStore(everySecond, () => inboxRelativeTime(rep.created_at));
  const symbol = inboxSymbol(rep);
  // The empty string just covers a notice without a symbol, for which no chart button is drawn.
  const chartLabel = t('notifInbox.openChart', { symbol: symbol ?? '' });
  const { accent } = inboxCategoryStyle(rep.category);
  // The level "info" is the ordinary case and gets no tag, like a missing level.
  const hasLevel = rep.level && rep.level !== 'info';
  // The first symbol is not counted as a further one: BTCUSDT and ETHUSDT give a count of 1. The
  // tooltip still lists both.
  const others = symbols.slice(1);

  // Works out the next row's delete button from the DOM, starting at the pressed one. In the last
  // row there is none, and the focus is left alone.
  const remove = ({ detail, currentTarget }: MouseEvent) => {
    // After a deletion by keyboard, the focus moves to the next row instead of starting at the top again.
    const next = currentTarget.closest('li')?.nextElementSibling?.querySelector<HTMLElement>('.delete');
    // The detail of a click is the number of presses, and 0 means that the keyboard caused it. The
    // focus moves before onDelete, while this row is still there to find its neighbour from.
    if (detail === 0) next?.focus();
    onDelete();
  };
  return (
    <PressableTile
      className={classes('inbox-row', anyUnread && 'unread', isOpen && 'open', isLeaving && 'leaving')}
      style={{ borderLeftColor: accent }}
      label={rep.title}
      expanded={isOpen}
      onOpen={onToggle}
    >
      <span className="sign" style={{ color: accent }}>
        <Icon of={INBOX_DRAWINGS[inboxIcon(rep)]} size="s" />
      </span>
      <div className="told">
        <div className="title">
          {anyUnread && <span className="new" role="img" aria-label={t('notifInbox.filterUnread')} />}
          {symbol && isChartablePair(symbol) && (
            <button
              type="button"
              className="link"
              title={chartLabel}
              aria-label={chartLabel}
              onClick={() => onChart({ tab: 'Trade', panel: 'chart', pair: symbol, exch: inboxExchange(rep) })}
            >
              {symbol}
            </button>
          )}
          {symbol && !isChartablePair(symbol) && <b>{symbol}</b>}
          <span title={rep.title}>{stripSymbolSuffix(rep.title, symbol)}</span>
        </div>
        {!isOpen && rep.body && (
          <p className="body-text" title={dashToDot(rep.body)}>
            {highlightPnl(rep.body)}
          </p>
        )}
        {isOpen && <InboxDetail item={rep} onFollow={onFollow} />}
        <div className="about">
          <Tag>{rep.category}</Tag>
          {count > 1 && <span className="n">×{count}</span>}
          {count > 1 && others.length > 0 && (
            <span
              role="note"
              title={symbols.join(', ')}
              aria-label={t('notifInbox.moreSymbols', { symbols: symbols.join(', ') })}
            >
              {t('notifInbox.moreCount', { count: others.length })}
            </span>
          )}
          {hasLevel && (
            <Tag tone={levelTone(rep.level) ?? undefined}>
              {translateCode(`notifInbox.level.${rep.level}`, rep.level)}
            </Tag>
          )}
          {!isOpen && inboxLink(rep) && <span>{t('notifInbox.openArticle')}</span>}
        </div>
      </div>
      <span className="age n" title={formatMoment(rep.created_at)}>
        {age}
      </span>
      <IconButton
        className="delete"
        icon={X}
        label={t('notifInbox.deleteNotif')}
        tooltip={count > 1 ? t('notifInbox.deleteNotifN', { count }) : undefined}
        onClick={remove}
      />
    </PressableTile>
  );
}
