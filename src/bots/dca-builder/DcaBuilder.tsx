import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaChoicesOf, newDca } from '#engines/bots/dcaChoicesOf';
import { DcaCreateView } from './DcaCreateView';
import { DcaEditView } from './DcaEditView';

export interface DcaBuilderProps {
  /** Bot to edit. Without it a new bot is built. */
  readonly initialBot?: DcaBot;
  /** Bot whose settings a new bot starts with. */
  readonly cloneFrom?: DcaBot;
  /** Whether the new bot is a paper bot. */
  readonly paperMode?: boolean;
  /** Gets the exchange of the new bot. For hosts with a page head of their own; the builder then shows none. */
  readonly onExchange?: (exchange: string) => void;
  readonly onClose: () => void;
  /** Called after the deployment of a new bot, instead of `onClose`. */
  readonly onDeployed?: () => void;
}

/** The full builder for DCA bots. */
export default function DcaBuilder(props: DcaBuilderProps) {
  const { initialBot, cloneFrom, paperMode = false, onExchange, onClose, onDeployed = onClose } = props;
  if (initialBot) return <DcaEditView key={initialBot.id} bot={initialBot} onClose={onClose} />;
  const first = () => (cloneFrom ? dcaChoicesOf(cloneFrom, 'clone') : newDca(paperMode ? 'paper' : 'new'));
  return <DcaCreateView first={first} onExchange={onExchange} onClose={onClose} onDeployed={onDeployed} />;
}
