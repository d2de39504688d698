import { classes } from '#ui/classes';
import { upTo } from '#ui/upTo';
import './pips.css';

const MOST = 12;

/** One tick per buy of a deal, filled if made. Hidden from screen readers, because the numbers stand beside it. */
export const Pips = ({ made, of: all }: { readonly made: number; readonly of: number }) => (
  <span className="pips" aria-hidden="true">
    {upTo(Math.min(all, MOST)).map((pip) => (
      <i key={pip} className={classes(pip < made && 'made')} />
    ))}
  </span>
);
