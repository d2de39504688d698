import { StatusChip } from '#ui/StatusChip';
import { botStatusLook } from './botStatusLook';

interface BotStatusProps {
  readonly status: string;
  /** Whether nothing runs the bot, whatever `status` says. The chip is grey then. */
  readonly isAsleep?: boolean;
}

export function BotStatus({ status, isAsleep = false }: BotStatusProps) {
  const { sign, label, tone } = botStatusLook(status);
  return (
    <StatusChip tone={isAsleep ? 'quiet' : tone}>
      {sign && <span className="vh">{sign} </span>}
      {label}
    </StatusChip>
  );
}
