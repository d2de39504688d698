/*
 * Shows one picture in a modal dialog whose whole content is a button, so a press on the picture
 * closes it just as the modal's own closing does. The parent owns the open state and must set
 * `open` to false when `onClose` is called.
 */
import { ServiceImage } from '#blocks/images/ServiceImage';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAttachment } from '#records/journal';
import { Modal } from '#ui/overlays/Modal';
import './lightbox.css';

interface LightboxProps {
  readonly picture: JournalAttachment;
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Shows a picture as large as the window; a press anywhere closes it. */
export function Lightbox({ picture, open, onClose }: LightboxProps) {
  const t = useTranslate();
  // `||` rather than `??`, so that an empty caption also falls back to the file name; the dialog
  // and the image both need a text as their name.
  const name = picture.caption || picture.original_filename;
  return (
    <Modal
      kind="dialog"
      className="lightbox"
      backdropClassName="lightbox-scrim"
      label={name}
      open={open}
      onOpenChange={(next) => next || onClose()}
    >
      <button type="button" title={t('ui.close')} onClick={onClose}>
        <ServiceImage path={picture.url} alt={name} title="" />
      </button>
    </Modal>
  );
}
