import { Check, Copy, X } from 'lucide-react';
import { useEffect, useState } from 'react';
import { copyText } from '#base/copyText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from './Button';
import { IconButton } from './IconButton';

export interface CopyButtonProps {
  readonly text: string;
  /** Names the button: "Copy the address". */
  readonly label?: string;
  /** `icon` shows no text; the others show the label beside the icon. */
  readonly look?: 'icon' | 'plain' | 'primary' | 'quiet';
  /** Lets the screen show a message of its own. */
  readonly onDone?: (isCopied: boolean) => void;
}

const SHOWN_MS = 1800;
const ICONS = { rest: Copy, copied: Check, copyFailed: X } as const;

/** Copies a text and shows the outcome on the button itself. */
export function CopyButton({ text, label, look = 'icon', onDone }: CopyButtonProps) {
  const t = useTranslate();
  const [state, setState] = useState<keyof typeof ICONS>('rest');

  useEffect(() => {
    if (state === 'rest') return;
    const timer = setTimeout(() => setState('rest'), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [state]);

  const copy = async () => {
    const isCopied = await copyText(text);
    setState(isCopied ? 'copied' : 'copyFailed');
    onDone?.(isCopied);
  };
  const name = label ?? t('ui.copy');
  const said = state === 'rest' ? null : t(`ui.${state}`);
  return (
    <>
      {look === 'icon' ? (
        <IconButton icon={ICONS[state]} label={name} tooltip={said ?? name} onClick={copy} />
      ) : (
        <Button look={look} icon={ICONS[state]} onClick={copy}>
          {said ?? name}
        </Button>
      )}
      <span className="vh" role="status">
        {said}
      </span>
    </>
  );
}
