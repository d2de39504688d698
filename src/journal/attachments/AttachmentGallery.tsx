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
  /** "Pictures", beside how much room they take. */
  readonly title: string;
  /** Undefined until they are known. */
  readonly attachments: readonly JournalAttachment[] | undefined;
  /** How asking for them stands. */
  readonly request: ListStatesProps<JournalAttachment>['request'];
  /** Of all pictures in the journal. Until it is known none can be added. */
  readonly usage: AttachmentUsage | undefined;
  /** What was said of a picture comes back into its field when the promise fails. */
  readonly onUpload: (file: File, about: PictureDetails) => Promise<unknown>;
  readonly onPatch: (id: string, change: PictureChange) => Promise<unknown>;
  readonly onDelete: (id: string) => void;
  readonly isUploading: boolean;
  /** Whether pictures show a moment of a trade. */
  readonly showCaptureMoment: boolean;
  readonly emptyHint?: string;
}

interface Edited extends Caption {
  readonly id: string;
}

/** From here on, in percent, there is little room left. */
const NEARLY_FULL = 90;

/** The pictures of a trade's review or of a playbook. It has forms of its own, so it stands beside theirs and not in it. */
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
