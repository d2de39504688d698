import type { ReactNode } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import type { BotCommon } from '#engines/bots/BotCommon';
import { classes } from '#ui/classes';
import { PressableTile } from '#ui/PressableTile';
import { Tag } from '#ui/Tag';
import './botTile.css';

export interface BotTileProps {
  readonly bot: Pick<BotCommon, 'pair' | 'leverage'>;
  /** Whether the figures depend on a price that is no longer current. */
  readonly isOld: boolean;
  /** Shown after the name, like the preset or the schedule. */
  readonly kind: ReactNode;
  /** Shown after the leverage. */
  readonly tags?: ReactNode;
  /** Line below the name. */
  readonly detail: ReactNode;
  /** Shown at the right end: a `StatusChip` and any warnings. */
  readonly status: ReactNode;
  /** Action of a press on the tile and its accessible name, for bots with a page of their own. */
  readonly opens?: { readonly label: string; readonly onOpen: () => void };
  /** Quiet buttons for the last line. */
  readonly actions: ReactNode;
  /** Shown at the end of the last line. */
  readonly foot?: ReactNode;
  /** Figures and scales of the bot. */
  readonly children: ReactNode;
}

export function BotTile({ bot, isOld, kind, tags, detail, status, opens, actions, foot, children }: BotTileProps) {
  const leverage = bot.leverage ?? 1;
  const content = (
    <>
      <header>
        <PairCell pair={bot.pair} size="l" quote detail={detail}>
          <span className="kind">{kind}</span>
          {leverage > 1 && (
            <Tag tone="bear" outlined>
              {leverage}×
            </Tag>
          )}
          {tags}
        </PairCell>
        <span className="states">{status}</span>
      </header>
      {children}
      <footer>
        {actions}
        {foot && <span className="end">{foot}</span>}
      </footer>
    </>
  );
  const look = classes('bot-tile', isOld && 'old');
  if (!opens) return <div className={look}>{content}</div>;
  return (
    <PressableTile className={look} {...opens}>
      {content}
    </PressableTile>
  );
}
