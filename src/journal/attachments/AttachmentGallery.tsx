/*
 * Lists the pictures of a trade or playbook, lets the user add, caption, delete and enlarge them,
 * and shows the storage used. The parent supplies the query and the three mutations in
 * `screenshots`, so one gallery serves different kinds of owner. `edited` holds the draft for a
 * single picture; `save` closes the editor at once and brings the draft back if the request fails.
 * The usage answer feeds the quota text and also decides whether the upload form appears.
 */
import { useState } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { attachmentUsageQuery, type reviewScreenshots } from '#core/data/screenshots';
import { formatDecimals } from '#core/format/decimals';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { AttachmentUsage, JournalAttachment } from '#records/journal';
import { classes } from '#ui/classes';
import { ListStates } from '#ui/ListStates';
import { useRowDialog } from '#ui/useRowDialog';
import type { Caption } from './CaptionFields';
import { Lightbox } from './Lightbox';
import { NewPicture } from './NewPicture';
import { PictureTile } from './PictureTile';
import './attachmentGallery.css';

interface AttachmentGalleryProps {
  /** Id of the trade or playbook that the pictures belong to. */
  readonly owner: string;
  /**
   * Supplies the requests and `hasMoment`, which says whether these pictures carry a capture
   * moment.
   */
  readonly screenshots: ReturnType<typeof reviewScreenshots>;
  /** Heading, shown beside the used storage. */
  readonly title: string;
  readonly emptyHint: string;
}

/**
 * Draft of the picture being edited. There is one such state for the gallery, so editing another
 * picture replaces it.
 */
interface Edited extends Caption {
  readonly id: string;
}

/** Percent of the storage, or of the allowed number of pictures, from which on the user is warned. */
const NEARLY_FULL = 90;

/** Pictures of a trade review or playbook. Render it beside their form, not inside: it contains forms of its own. */
export function AttachmentGallery({ owner, screenshots, title, emptyHint }: AttachmentGalleryProps) {
  const { hasMoment } = screenshots;
  const t = useTranslate();
  const pictures = useServiceQuery(screenshots.query);
  // While it is loading, no picture can be added.
  const { data: usage } = useServiceQuery(attachmentUsageQuery());
  const upload = useServiceMutation(screenshots.upload);
  const update = useServiceMutation(screenshots.update);
  const removal = useServiceMutation(screenshots.remove);
  const confirm = useConfirmDanger();
  // `opened` holds the picture apart from `isOpen`, so the lightbox can stay rendered with its
  // picture while it is closed.
  const lightbox = useRowDialog<JournalAttachment>();
  const [edited, setEdited] = useState<Edited | null>(null);

  // Closes the editor without waiting for the answer, then sends the trimmed caption and, where
  // pictures have one, the moment.
  function save(id: string, { caption, moment }: Caption): void {
    setEdited(null);
    const text = caption.trim();
    // An emptied caption is not sent, so the stored one stays.
    const body = { ...(text && { caption: text }), ...(hasMoment && { capture_moment: moment }) };
    // A failed request reopens the editor with the text as typed, before trimming. If the user has
    // begun another edit meanwhile, `next` is set and that edit stays.
    update.runAsync({ attachmentId: id, body }).catch(() => setEdited((next) => next ?? { id, caption, moment }));
  }

  // Asks first, naming the picture by its caption or, when that is empty, by its file name. A
  // declined question leaves the picture alone.
  async function askToDelete({ id, caption, original_filename }: JournalAttachment): Promise<void> {
    const question = {
      title: t('attachGallery.deleteConfirm', { name: caption || original_filename }),
      confirmLabel: t('ui.delete'),
    };
    if (await confirm(question)) removal.run(id);
  }

  return (
    <section className="attachment-gallery" aria-label={title}>
      <div className="row title">
        <h3 className="lab">{title}</h3>
        {usage && <Usage of={usage} />}
      </div>
      <ListStates
        items={pictures.data?.attachments}
        request={pictures}
        loading={t('attachGallery.loading')}
        failed={t('attachGallery.loadError')}
        empty={<p className="mu sm">{emptyHint}</p>}
        expected={1}
      >
        {(items) => (
          <ul>
            {items.map((picture) => (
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
      {usage && (
        <NewPicture owner={owner} onUpload={upload.runAsync} isUploading={upload.pending} hasMoment={hasMoment} />
      )}
      {lightbox.opened && (
        <Lightbox picture={lightbox.opened.about} open={lightbox.opened.isOpen} onClose={lightbox.close} />
      )}
    </section>
  );
}

/**
 * Units step by 1024, so a megabyte here is 1,048,576 bytes.
 */
const KILO = 1024;

/** "512B", "1.5KB", "2.00MB" */
function formatBytes(bytes: number): string {
  if (bytes < KILO) return `${Math.round(bytes)}B`;
  // For example, 1,536 bytes divided by 1,024 gives 1.5, shown with one decimal.
  if (bytes < KILO ** 2) return `${formatDecimals(bytes / KILO, 1)}KB`;
  // Megabytes are the largest unit, so bigger sizes just get a higher number.
  return `${formatDecimals(bytes / KILO ** 2)}MB`;
}

function Usage({ of: usage }: { readonly of: AttachmentUsage }) {
  const { count, max_count: max, total_bytes: used, max_bytes: total } = usage;
  const t = useTranslate();
  // The fuller of the two limits decides. With 18 of 20 pictures the share is 90 percent, which
  // already warns, even if only a tenth of the storage is used.
  const isNearlyFull = Math.max(count / max, used / total) * 100 >= NEARLY_FULL;
  return (
    <span className={classes('n sm', isNearlyFull ? 'wn' : 'mu')}>
      {t('attachGallery.quotaLabel', { count, max, used: formatBytes(used), total: formatBytes(total) })}
      {isNearlyFull && ` ${t('attachGallery.quotaNearFull')}`}
    </span>
  );
}
