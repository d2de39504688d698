import type { ComponentProps } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { usePhoneWidth } from '#ui/usePhoneWidth';

interface RowActionsProps {
  /** Names the row for screen readers: "BTCUSDT bybit". */
  readonly about: string;
  /** Null if it can't be changed. */
  readonly edit: ComponentProps<typeof Button> | null;
  /** Closes or cancels it. On phones this button comes first, so that nobody has to scroll for it. */
  readonly end: ComponentProps<typeof Button>;
}

/** Buttons of a position or order. */
export function RowActions({ about, edit, end }: RowActionsProps) {
  const t = useTranslate();
  const buttons = [
    edit && (
      <Button key="edit" look="quiet" size="sm" about={about} {...edit}>
        {t('ui.edit')}
      </Button>
    ),
    <Button key="end" look="quietDanger" size="sm" about={about} {...end} />,
  ];
  return usePhoneWidth() ? buttons.toReversed() : buttons;
}
