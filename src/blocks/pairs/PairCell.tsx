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
  /** The side's word, where it is neither LONG nor SHORT. */
  readonly sideWord?: string;
  /** With the quote currency, one step quieter. */
  readonly quote?: boolean;
  /** A second line: the exchange, a bot's settings. */
  readonly detail?: ReactNode;
  /** Large at the head of a tile. */
  readonly size?: 'm' | 'l';
  /** Makes the cell a button, where the row around it is none. */
  readonly onOpen?: () => void;
  /** What that does: "Open the chart of BTCUSDT". */
  readonly title?: string;
  /** Tags after the name and side. */
  readonly children?: ReactNode;
}

/** What a row or tile is about: the coin, its side and where it is traded. */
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
