import { type ComponentProps, useRef } from 'react';
import { Button } from './Button';

export interface FileButtonProps extends Omit<ComponentProps<typeof Button>, 'onClick'> {
  /** Types that the file picker offers: "image/png,image/jpeg". Users can pick others all the same. */
  readonly accept: string;
  readonly onFile: (file: File) => void;
}

/** Opens the file picker. The same file can be chosen twice in a row. */
export function FileButton({ accept, onFile, ...button }: FileButtonProps) {
  const picker = useRef<HTMLInputElement>(null);
  return (
    <>
      <Button {...button} onClick={() => picker.current?.click()} />
      <input
        ref={picker}
        type="file"
        hidden
        accept={accept}
        onChange={({ target }) => {
          const file = target.files?.[0];
          target.value = '';
          if (file) onFile(file);
        }}
      />
    </>
  );
}
