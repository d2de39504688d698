/*
 * Draws one promo card as a pressable tile, with a picture, texts, an optional place such as "1 /
 * 3" and a close button if the card can be dismissed. It keeps no state: a press hands the whole
 * card to `onPress`, a dismissal just the id to `onDismiss`.
 */
import { Gift, X } from 'lucide-react';
import { API_ORIGIN } from '#base/settings';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';
import { PressableTile } from '#ui/PressableTile';
import type { ShownCard } from './usePromoCards';

interface PromoCardProps {
  readonly card: ShownCard;
  /**
   * False makes the card `inert`: it stays in the row but takes no focus or clicks.
   */
  readonly isShown: boolean;
  /** "1 / 3", or null for the only card. */
  readonly place: string | null;
  readonly onPress: (card: ShownCard) => void;
  readonly onDismiss: (id: string) => void;
}

/** Full address of an image that the service names by its path or by a full address. Null without an image. */
function absoluteImageUrl(path: string | null | undefined): string | null {
  // An empty string counts as no image too.
  if (!path) return null;
  return path.startsWith('/') ? API_ORIGIN + path : path;
}

export function PromoCard({ card, isShown, place, onPress, onDismiss }: PromoCardProps) {
  const t = useTranslate();
  const { id, kind, eyebrow, title, line, image, backgroundImage, background, percent, isDismissible } = card;
  // A cover replaces the `background` class. Its address is quoted by `JSON.stringify`, so that
  // brackets or spaces in it cannot end the CSS `url(...)` early.
  const cover = absoluteImageUrl(backgroundImage);
  return (
    <div inert={!isShown}>
      <PressableTile
        className={classes('promo-card', `k-${kind}`, cover ? 'covered' : background)}
        label={title}
        onOpen={() => onPress(card)}
        style={cover ? { backgroundImage: `url(${JSON.stringify(cover)})` } : undefined}
      >
        <span className="picture">{picture()}</span>
        <span className="words">
          <small>{eyebrow}</small> <b>{title}</b>
          <small>{line}</small>
        </span>
        {place && <span className="end n sm mu">{place}</span>}
        {isDismissible && <IconButton icon={X} label={t('referralCard.tutupKartu')} onClick={() => onDismiss(id)} />}
      </PressableTile>
    </div>
  );

  // A percentage goes before an image, and the gift icon is the last resort.
  function picture() {
    if (percent !== undefined) return <Figure className="xl br" text={`${percent}%`} />;
    const address = absoluteImageUrl(image);
    return address ? <img src={address} alt="" loading="lazy" draggable={false} /> : <Icon of={Gift} size="l" />;
  }
}
