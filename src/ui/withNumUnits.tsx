import { Fragment, type ReactNode } from 'react';

/** The text of a figure with a smaller and lighter $ and %. */
export function withNumUnits(text: string): ReactNode {
  return text.split(/([$%])/).map((piece, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of one text never change places
    <Fragment key={index}>
      {piece === '$' || piece === '%' ? <span className="num-unit">{piece}</span> : piece}
    </Fragment>
  ));
}
