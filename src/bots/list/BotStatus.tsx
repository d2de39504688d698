import { StatusChip } from '#ui/StatusChip';
import { botStatusLook } from './botStatusLook';

interface BotStatusProps {
  readonly status: string;
  /** Nothing happens to it, whatever its status says. */
  readonly isAsleep?: boolean;
}

/** How a bot is doing, in a word. */
export function BotStatus({ status, isAsleep = false }: BotStatusProps) {
  const { sign, label, tone } = botStatusLook(status);
  return (
    <StatusChip tone={isAsleep ? 'quiet' : tone}>
      {sign && <span className="vh">{sign} </span>}
      {label}
    </StatusChip>
  );
}
