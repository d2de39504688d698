import { Plus } from 'lucide-react';
import { useState } from 'react';
import { playbooksQuery } from '#core/data/playbooks';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { ListStates } from '#ui/ListStates';
import { PlaybookEditor } from './PlaybookEditor';
import { PlaybookRow } from './PlaybookRow';
import './playbooks.css';

interface Opened {
  /** Another number is another visit: it stays when a new playbook gets its id. */
  readonly visit: number;
  readonly id: string | null;
}

/** The user's ways to trade, in writing. */
export function PlaybookManager() {
  const t = useTranslate();
  const playbooks = useServiceQuery(playbooksQuery());
  const [opened, setOpened] = useState<Opened | null>(null);

  const open = (id: string | null) => setOpened((before) => ({ visit: (before?.visit ?? 0) + 1, id }));
  /** Answers may come when something else has been opened. */
  const goOn = (visit: number, next: Opened | null) => setOpened((before) => (before?.visit === visit ? next : before));
  return (
    <div className="playbooks">
      <header className="head">
        <h3>{t('journal.setups.title')}</h3>
        <span className="cnt ell">{t('journal.setups.sub')}</span>
        <div className="end">
          <Button look="quiet" size="sm" icon={Plus} onClick={() => open(null)}>
            {t('journal.setups.create')}
          </Button>
        </div>
      </header>
      <p className="intro">
        <RichText text="journal.setups.intro" tags={{ b: (run) => <strong>{run}</strong> }} />
      </p>
      <ListStates
        items={playbooks.data?.playbooks}
        request={playbooks}
        loading={t('journal.setups.loading')}
        failed={t('journal.setups.loadError')}
        empty={<p className="intro">{t('journal.setups.empty')}</p>}
      >
        {(items) => (
          <ul>
            {items.map((playbook) => (
              <PlaybookRow
                key={playbook.id}
                playbook={playbook}
                isOpen={opened?.id === playbook.id}
                onEdit={() => open(playbook.id)}
              />
            ))}
          </ul>
        )}
      </ListStates>
      {opened && (
        <PlaybookEditor
          key={opened.visit}
          id={opened.id}
          onCreated={(id) => goOn(opened.visit, { ...opened, id })}
          onClose={() => goOn(opened.visit, null)}
        />
      )}
    </div>
  );
}
