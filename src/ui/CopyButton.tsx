import { Check, Copy, X } from 'lucide-react';
import { useEffect, useState } from 'react';
import { copyText } from '#base/copyText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from './Button';
import { IconButton } from './IconButton';

export interface CopyButtonProps {
  readonly text: string;
  /** What is copied, as the button's name: "Copy the address". */
  readonly label?: string;
  /** An icon alone, or with its label beside it. */
  readonly look?: 'icon' | 'plain' | 'primary' | 'quiet';
  /** For a message of the screen's own. */
  readonly onDone?: (isCopied: boolean) => void;
}

const SHOWN_MS = 1800;
const ICONS = { rest: Copy, copied: Check, copyFailed: X } as const;

/** Copies a text and says so in its own place. */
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
