/*
 * Lists the playbooks and keeps at most one editor open below them. `opened` says which playbook
 * that is, and its visit number is the editor's React key. The editor reports back through
 * callbacks bound to the visit they were made for, so a save that ends late leaves an editor with
 * another number alone.
 */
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

/**
 * The editor that is open, as opposed to the playbook it shows.
 */
interface Opened {
  /** Changes whenever an editor is opened, but not when a new playbook gets its id. */
  readonly visit: number;
  /**
   * Null while the playbook is new, so no row in the list is marked as open.
   */
  readonly id: string | null;
}

/** List of the user's playbooks, with an editor below. */
export function PlaybookManager() {
  const t = useTranslate();
  const playbooks = useServiceQuery(playbooksQuery());
  // Null while no editor is open.
  const [opened, setOpened] = useState<Opened | null>(null);

  // Going from one open editor to another raises the number, say from 1 to 2, and the new key
  // mounts a fresh editor, even for the same playbook. `onCreated` keeps the number and swaps only
  // the id, so the mounted editor goes on and can show its screenshots.
  const open = (id: string | null) => setOpened((before) => ({ visit: (before?.visit ?? 0) + 1, id }));
  /** Does nothing if the editor was closed or replaced while its playbook was being saved. */
  const replaceEditor = (visit: number, next: Opened | null) =>
    setOpened((before) => (before?.visit === visit ? next : before));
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
          onCreated={(id) => replaceEditor(opened.visit, { ...opened, id })}
          onClose={() => replaceEditor(opened.visit, null)}
        />
      )}
    </div>
  );
}
