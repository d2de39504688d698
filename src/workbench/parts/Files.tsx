/*
 * Offers two ways to hand over a picture, a drop area and a button, and lists the names of the
 * files that came through either. Both share one handler and one accept list. Two links follow,
 * one with a web address and one with a data: address.
 */
import { useState } from 'react';
import { ExternalLink } from '#ui/ExternalLink';
import { FileButton } from '#ui/FileButton';
import { FileDrop } from '#ui/FileDrop';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

const PICTURES = 'image/png,image/jpeg,image/webp';

export function Files() {
  const say = useSay();
  const [came, setCame] = useState<readonly string[]>([]);
  // Keeps the name alone; the content is never read here. The updater form appends to the latest
  // list, so files reported in quick succession are all kept, and the same name given twice is
  // listed twice.
  const onFile = ({ name }: File) => setCame((names) => [...names, name]);
  return (
    <Section title="Files and links">
      <FileDrop
        accept={PICTURES}
        hint={say('Letakkan gambar di sini, atau', 'Drop a picture here, or')}
        onFile={onFile}
      >
        {say('pilih satu', 'choose one')}
      </FileDrop>
      <div className="some">
        <FileButton accept={PICTURES} onFile={onFile}>
          {say('Unggah foto', 'Upload a photo')}
        </FileButton>
        <output className="sm mu">{came.join(', ')}</output>
      </div>
      <p>
        <ExternalLink className="link" href="https://corvane.example/docs">
          {say('Dokumentasi', 'Documentation')}
        </ExternalLink>
        {' · '}
        <ExternalLink className="link" href="data:text/html,hello">
          {say('Bukan alamat web', 'No address of the web')}
        </ExternalLink>
      </p>
    </Section>
  );
}
