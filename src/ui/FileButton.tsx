import { type ComponentProps, useRef } from 'react';
import { Button } from './Button';

export interface FileButtonProps extends Omit<ComponentProps<typeof Button>, 'onClick'> {
  /** The types that the device offers: "image/png,image/jpeg". Others can come all the same. */
  readonly accept: string;
  readonly onFile: (file: File) => void;
}

/** Lets the user choose a file, the same one again too. */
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
