import { ImagePlus } from 'lucide-react';
import { type ReactNode, useEffect, useState } from 'react';
import { classes } from './classes';
import { FileButton, type FileButtonProps } from './FileButton';
import { Icon } from './Icon';
import './fileDrop.css';

interface FileDropProps extends FileButtonProps {
  /** Text before the button that opens the file picker: "Drop a picture here, or". */
  readonly hint: ReactNode;
}

const carriesFiles = ({ dataTransfer }: { readonly dataTransfer: DataTransfer | null }) =>
  dataTransfer?.types.includes('Files') ?? false;

/** Accepts a file that is dropped or chosen. While it is `busy` with one, another can be dropped. */
export function FileDrop({ hint, ...button }: FileDropProps) {
  const [isOver, setOver] = useState(false);

  useEffect(() => {
    // Browsers open a file that is dropped beside the drop area, and unsaved work would be lost.
    const swallow = (event: DragEvent) => {
      if (event.defaultPrevented || !carriesFiles(event)) return;
      event.preventDefault();
      if (event.dataTransfer) event.dataTransfer.dropEffect = 'none';
    };
    window.addEventListener('dragover', swallow);
    window.addEventListener('drop', swallow);
    return () => {
      window.removeEventListener('dragover', swallow);
      window.removeEventListener('drop', swallow);
    };
  }, []);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the button in it does the same by keyboard
    <div
      className={classes('file-drop', isOver && 'over')}
      onDragOver={(event) => {
        if (button.disabled || !carriesFiles(event)) return;
        event.preventDefault();
        setOver(true);
      }}
      onDragLeave={() => setOver(false)}
      onDrop={(event) => {
        event.preventDefault();
        setOver(false);
        const [file] = event.dataTransfer.files;
        if (file && !button.disabled) button.onFile(file);
      }}
    >
      <Icon of={ImagePlus} size="s" />
      <span>{hint}</span>
      <FileButton look="quiet" size="sm" {...button} />
    </div>
  );
}
