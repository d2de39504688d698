import type { ReactNode } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { pairName } from '#core/format/pairName';
import type { Direction } from '#records/units';
import { classes } from '#ui/classes';
import { Side } from '#ui/Side';
import './pairCell.css';

interface PairCellProps {
  /** "BTCUSDT" */
  readonly pair: string;
  readonly side?: Direction;
  /** Replaces the word LONG or SHORT. */
  readonly sideWord?: string;
  /** Adds the quote currency, muted. */
  readonly quote?: boolean;
  /** Second line, such as the exchange or the settings of a bot. */
  readonly detail?: ReactNode;
  /** `l` is for the head of a tile. */
  readonly size?: 'm' | 'l';
  /** Makes the cell a button, for a row that can't be pressed itself. */
  readonly onOpen?: () => void;
  /** Says what a press does: "Open the chart of BTCUSDT". */
  readonly title?: string;
  /** Tags after the name and side. */
  readonly children?: ReactNode;
}

/** Subject of a row or tile: the coin, its side and a second line. */
export function PairCell(props: PairCellProps) {
  const { pair, side, sideWord, quote, detail, size = 'm', onOpen, title, children } = props;
  const name = pairName(pair);
  const className = classes('pair-cell', size === 'l' && 'l');
  const content = (
    <>
      <CoinIcon symbol={pair} alt="" className={size === 'l' ? 'l' : undefined} />
      <span className="words">
        <span className="first">
          <span className="who">
            <span className="name">
              {name.base || '—'}
              {quote && <span className="quote">{name.quote}</span>}
            </span>
            {side && <Side of={side}>{sideWord}</Side>}
          </span>
          {children}
        </span>
        {detail && <span className="detail">{detail}</span>}
      </span>
    </>
  );
  return onOpen ? (
    <button type="button" className={className} title={title} onClick={onOpen}>
      {content}
    </button>
  ) : (
    <span className={className} title={title}>
      {content}
    </span>
  );
}
