/*
 * Lays out a screen head with a pair search, an exchange choice and a button for a new bot. It
 * keeps no state: values and setters come in with `search`, and the caller's hook does the
 * filtering.
 */
import { Plus } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Select } from '#ui/overlays/Select';
import { ScreenHead } from '#ui/ScreenHead';
import { SearchField } from '#ui/SearchField';
import type { BotSearch } from './useBotFilter';

interface BotListHeadProps {
  readonly title: string;
  readonly detail?: ReactNode;
  /**
   * Its `exchanges` already include "all", which gets a translated label, while the others show
   * their id. useBotSearch returns an object with the same fields, so that fits too.
   */
  readonly search: BotSearch;
  /**
   * Finished text for the button, not a key to translate.
   */
  readonly newBot: string;
  readonly onNew: () => void;
  readonly onBack: () => void;
}

/** Head of a list of bots: its search, and the button for a new bot. */
export function BotListHead({ title, detail, search, newBot, onNew, onBack }: BotListHeadProps) {
  const t = useTranslate();
  return (
    <ScreenHead
      title={title}
      detail={detail}
      onBack={onBack}
      action={
        <Button look="primary" icon={Plus} onClick={onNew}>
          {newBot}
        </Button>
      }
    >
      <SearchField label={t('gridList.filterByPair')} value={search.pair} onSearch={search.setPair} />
      <Select
        look="box"
        aria-label={t('gridList.filterByExchange')}
        choices={search.exchanges.map((id) => ({ value: id, label: id === 'all' ? t('gridList.allExchanges') : id }))}
        value={search.exchange}
        onChange={search.setExchange}
      />
    </ScreenHead>
  );
}
