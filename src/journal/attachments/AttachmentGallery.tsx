import { useState } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { useTranslate } from '#i18n/useTranslate';
import type { AttachmentUsage, JournalAttachment } from '#records/journal';
import { classes } from '#ui/classes';
import { ListStates, type ListStatesProps } from '#ui/ListStates';
import { useRowDialog } from '#ui/useRowDialog';
import type { Caption } from './CaptionFields';
import { formatBytes } from './formatBytes';
import { Lightbox } from './Lightbox';
import { NewPicture } from './NewPicture';
import type { PictureChange, PictureDetails } from './PictureDetails';
import { PictureTile } from './PictureTile';
import './attachmentGallery.css';

interface AttachmentGalleryProps {
  /** Id of the trade or playbook that the pictures belong to. */
  readonly owner: string;
  /** Heading, shown beside the used storage. */
  readonly title: string;
  /** Undefined while loading. */
  readonly attachments: readonly JournalAttachment[] | undefined;
  /** State of the query behind `attachments`. */
  readonly request: ListStatesProps<JournalAttachment>['request'];
  /** Storage used by all pictures of the journal. Undefined while loading: until then no picture can be added. */
  readonly usage: AttachmentUsage | undefined;
  /** When the promise rejects, the caption returns to its field. */
  readonly onUpload: (file: File, about: PictureDetails) => Promise<unknown>;
  readonly onPatch: (id: string, change: PictureChange) => Promise<unknown>;
  readonly onDelete: (id: string) => void;
  readonly isUploading: boolean;
  /** Whether pictures are labelled with the moment of the trade that they show. */
  readonly showCaptureMoment: boolean;
  readonly emptyHint?: string;
}

interface Edited extends Caption {
  readonly id: string;
}

/** Percent of the storage, or of the allowed number of pictures, from which on the user is warned. */
const NEARLY_FULL = 90;

/** Pictures of a trade review or playbook. Render it beside their form, not inside: it contains forms of its own. */
export function AttachmentGallery(props: AttachmentGalleryProps) {
  const { owner, title, attachments, request, usage, onUpload, onPatch, onDelete } = props;
  const { isUploading, showCaptureMoment: hasMoment, emptyHint } = props;
  const t = useTranslate();
  const confirm = useConfirmDanger();
  const lightbox = useRowDialog<JournalAttachment>();
  const [edited, setEdited] = useState<Edited | null>(null);

  function save(id: string, { caption, moment }: Caption): void {
    setEdited(null);
    onPatch(id, { caption: caption.trim() || null, ...(hasMoment && { capture_moment: moment }) }).catch(() =>
      setEdited((next) => next ?? { id, caption, moment }),
    );
  }

  async function askToDelete({ id, caption, original_filename }: JournalAttachment): Promise<void> {
    const question = {
      title: t('attachGallery.deleteConfirm', { name: caption || original_filename }),
      confirmLabel: t('attachGallery.delBtn'),
    };
    if (await confirm(question)) onDelete(id);
  }

  return (
    <section className="attachment-gallery" aria-label={title}>
      <div className="row title">
        <h3 className="lab">{title}</h3>
        {usage && <Usage of={usage} />}
      </div>
      <ListStates
        items={attachments}
        request={request}
        loading={t('attachGallery.loading')}
        failed={t('attachGallery.loadError')}
        empty={<p className="mu sm">{emptyHint ?? t('attachGallery.emptyDefault')}</p>}
        expected={1}
      >
        {(pictures) => (
          <ul>
            {pictures.map((picture) => (
              <PictureTile
                key={picture.id}
                picture={picture}
                hasMoment={hasMoment}
                edited={edited?.id === picture.id ? edited : null}
                onEdit={(caption) => setEdited(caption && { id: picture.id, ...caption })}
                onSave={(caption) => save(picture.id, caption)}
                onDelete={() => askToDelete(picture)}
                onOpen={() => lightbox.open(picture)}
              />
            ))}
          </ul>
        )}
      </ListStates>
      {usage && <NewPicture owner={owner} onUpload={onUpload} isUploading={isUploading} hasMoment={hasMoment} />}
      {lightbox.opened && (
        <Lightbox picture={lightbox.opened.about} open={lightbox.opened.isOpen} onClose={lightbox.close} />
      )}
    </section>
  );
}

function Usage({ of: usage }: { readonly of: AttachmentUsage }) {
  const { count, max_count: max, total_bytes: used, max_bytes: total } = usage;
  const t = useTranslate();
  const isNearlyFull = Math.max(count / max, used / total) * 100 >= NEARLY_FULL;
  return (
    <span className={classes('n sm', isNearlyFull ? 'wn' : 'mu')}>
      {t('attachGallery.quotaLabel', { count, max, used: formatBytes(used), total: formatBytes(total) })}
      {isNearlyFull && ` ${t('attachGallery.quotaNearFull')}`}
    </span>
  );
}
