import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaChoicesOf, newDca } from '#engines/bots/dcaChoicesOf';
import { DcaCreateView } from './DcaCreateView';
import { DcaEditView } from './DcaEditView';

export interface DcaBuilderProps {
  /** The bot that is edited; without one a new bot is built. */
  readonly initialBot?: DcaBot;
  /** A new bot begins with these settings. */
  readonly cloneFrom?: DcaBot;
  /** The new bot trades without money. */
  readonly paperMode?: boolean;
  /** What stands around it has a head already, and tells in it of the exchange where the new bot will trade. */
  readonly onExchange?: (exchange: string) => void;
  readonly onClose: () => void;
}

/** The full builder of DCA bots. */
export default function DcaBuilder(props: DcaBuilderProps) {
  const { initialBot, cloneFrom, paperMode = false, onExchange, onClose } = props;
  if (initialBot) return <DcaEditView key={initialBot.id} bot={initialBot} onClose={onClose} />;
  const first = () => (cloneFrom ? dcaChoicesOf(cloneFrom, 'clone') : newDca(paperMode ? 'paper' : 'new'));
  return <DcaCreateView first={first} onExchange={onExchange} onClose={onClose} />;
}
