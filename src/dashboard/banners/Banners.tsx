import { useEffect, useState } from 'react';
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { haltedBotsQuery } from '#core/data/botControl';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { newsWindowQuery } from '#core/data/news';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useKeptHeight } from '#dashboard/useKeptHeight';
import { classes } from '#ui/classes';
import { HaltedBots } from './HaltedBots';
import { IpWhitelist } from './IpWhitelist';
import { NewsAhead } from './NewsAhead';
import { TryFirst } from './TryFirst';

/** After that nothing waits for an answer that is late. */
const PATIENCE_MS = 2000;

/** What needs the user. Each of them pushes the whole screen down, so they come together. */
export function Banners({ onNav }: TabScreenProps) {
  const answers = [
    useServiceQuery(haltedBotsQuery()),
    useServiceQuery(newsWindowQuery()),
    useServiceQuery(credentialsQuery()),
  ];
  const [isPatient, setIsPatient] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsPatient(false), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  const kept = useKeptHeight('banners');
  const areAwaited = isPatient && answers.some(({ isLoading }) => isLoading);
  return (
    <>
      <div {...kept} className={classes('plate banners', areAwaited && 'awaited')} hidden={areAwaited && !kept.style}>
        <HaltedBots />
        <NewsAhead />
        <TryFirst onNav={onNav} />
      </div>
      {/* Shown at one visit only, so no room is kept for it at the next. */}
      {!areAwaited && <IpWhitelist onNav={onNav} />}
    </>
  );
}
