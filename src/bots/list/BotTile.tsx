import type { ReactNode } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import type { BotCommon } from '#engines/bots/BotCommon';
import { PressableTile } from '#ui/PressableTile';
import { Tag } from '#ui/Tag';
import './botTile.css';

interface BotTileProps {
  readonly bot: Pick<BotCommon, 'pair' | 'leverage'>;
  /** After the name: the preset, its schedule. */
  readonly kind: ReactNode;
  /** After its leverage. */
  readonly tags?: ReactNode;
  /** The line below the name. */
  readonly detail: ReactNode;
  /** How the bot is doing, at the right end: `StatusChip` and whatever warns. */
  readonly status: ReactNode;
  /** For one with a page of its own: opens it, and names what a press on the tile does. */
  readonly opens?: { readonly label: string; readonly onOpen: () => void };
  /** Quiet buttons in the last line. */
  readonly actions: ReactNode;
  /** At the end of that line. */
  readonly foot?: ReactNode;
  /** Figures and scales. */
  readonly children: ReactNode;
}

/** A bot in a list. */
export function BotTile({ bot, kind, tags, detail, status, opens, actions, foot, children }: BotTileProps) {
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
  if (!opens) return <div className="bot-tile">{content}</div>;
  return (
    <PressableTile className="bot-tile" {...opens}>
      {content}
    </PressableTile>
  );
}
