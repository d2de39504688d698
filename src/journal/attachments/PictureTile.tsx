/*
 * Shows a stored picture in a list, with either its caption and buttons or a form for changing
 * them. The parent holds the draft: `edited` decides which of the two is drawn, the edit button
 * starts a draft through `onEdit`, and each keystroke replaces it the same way until the form is
 * saved or cancelled.
 */
import { ServiceImage } from '#blocks/images/ServiceImage';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAttachment } from '#records/journal';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { type Caption, CaptionFields } from './CaptionFields';

interface PictureTileProps {
  readonly picture: JournalAttachment;
  readonly hasMoment: boolean;
  /** Caption while it is being edited, otherwise null. */
  readonly edited: Caption | null;
  /**
   * Gets a full draft when editing starts and on each change, and null on cancel. A stored caption
   * of null starts as '' because the text input needs a string, and a missing moment starts as
   * null.
   */
  readonly onEdit: (caption: Caption | null) => void;
  /**
   * Gets the draft as typed, without trimming. The tile doesn't close the form after saving; it
   * stays until the parent sets `edited` to null.
   */
  readonly onSave: (caption: Caption) => void;
  readonly onDelete: () => void;
  readonly onOpen: () => void;
}

export function PictureTile({ picture, hasMoment, edited, onEdit, onSave, onDelete, onOpen }: PictureTileProps) {
  // An undefined moment leaves its label out, while null draws an empty one; 'entry' shows as
  // "ENTRY".
  const { url, caption, original_filename: file, capture_moment: moment } = picture;
  const t = useTranslate();
  const name = caption || file;
  return (
    <li className="picture-tile">
      <button type="button" className="picture" title={file} onClick={onOpen}>
        <ServiceImage path={url} alt={name} title={file} />
      </button>
      {edited ? (
        <Form onSubmit={() => onSave(edited)}>
          <CaptionFields
            value={edited}
            onChange={onEdit}
            placeholder={t('attachGallery.captionPlaceholder')}
            hasMoment={hasMoment}
            autoFocus
          />
          <div className="row">
            <Button type="submit" size="sm">
              {t('ui.save')}
            </Button>
            <Button look="quiet" size="sm" aria-label={t('attachGallery.cancelEdit')} onClick={() => onEdit(null)}>
              ×
            </Button>
          </div>
        </Form>
      ) : (
        <>
          <div className="said">
            <span className={caption ? 'ell' : 'mu'} title={caption ?? undefined}>
              {caption || '—'}
            </span>
            {moment !== undefined && <small>{moment?.toUpperCase()}</small>}
          </div>
          <div className="row">
            <Button
              look="quiet"
              size="sm"
              about={name}
              onClick={() => onEdit({ caption: caption ?? '', moment: moment ?? null })}
            >
              {t('ui.edit')}
            </Button>
            <Button look="quietDanger" size="sm" about={name} onClick={onDelete}>
              {t('ui.delete')}
            </Button>
          </div>
        </>
      )}
    </li>
  );
}
