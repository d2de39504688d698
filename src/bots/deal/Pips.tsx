import { classes } from '#ui/classes';
import { upTo } from '#ui/upTo';
import './pips.css';

const MOST = 12;

/** One tick for each buy that a bot can make, the made ones filled. Their number stands beside them. */
export const Pips = ({ made, of: all }: { readonly made: number; readonly of: number }) => (
  <span className="pips" aria-hidden="true">
    {upTo(Math.min(all, MOST)).map((pip) => (
      <i key={pip} className={classes(pip < made && 'made')} />
    ))}
  </span>
);
