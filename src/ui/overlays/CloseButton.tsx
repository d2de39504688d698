import { Dialog } from '@base-ui/react/dialog';
import { X } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';

/** Closes the dialog or sheet that contains it. */
export function CloseButton({ label }: { readonly label?: string }) {
  const t = useTranslate();
  return <Dialog.Close render={<IconButton icon={X} label={label ?? t('ui.close')} />} />;
}
