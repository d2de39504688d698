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

/** Milliseconds to wait for all answers before the notices that are ready are shown. */
const PATIENCE_MS = 2000;

/** Notices that need the user. They appear together, because each pushes the whole screen down. */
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
      {/* Outside of the kept height, because it is shown on one visit only. */}
      {!areAwaited && <IpWhitelist onNav={onNav} />}
    </>
  );
}
