import { Fragment, type ReactNode } from 'react';
import { pnlPieces } from '#core/format/pnlPieces';
import './highlightPnl.css';

const RESULT_CLASSES = { gain: 'inbox-pnl-pos', loss: 'inbox-pnl-neg' } as const;

/** A notification's text with its profit or loss in colour. */
export function highlightPnl(text: string | null | undefined): ReactNode {
  return pnlPieces(text).map(({ text: piece, kind }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of one text never change places
    <Fragment key={index}>{kind === 'plain' ? piece : <span className={RESULT_CLASSES[kind]}>{piece}</span>}</Fragment>
  ));
}
