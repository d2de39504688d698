/*
 * Lists a pair's zones in a dialog and opens an editor under one of them at a time. The dialog
 * owns the terms: opening a zone fills in its defaults, and the editor reports each change back
 * here. Deploying joins the zone, these terms and the leverage from the editor into one request
 * for the install hook. That hook also supplies the prompt for the modal beside the dialog.
 */
import { useState } from 'react';
import { ReplaceZoneModal } from '#blocks/zones/ReplaceZoneModal';
import { useInstallZone } from '#blocks/zones/useInstallZone';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { ChannelFeedItem } from '#records/zones';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { DeployEditor } from './DeployEditor';
import { type DeployTerms, termsFor, zoneRequest } from './deployTerms';
import { FeedPicture } from './FeedPicture';
import { type FeedZone, lastPictured, zonesOfSymbol } from './feedZones';
import { ZoneLine } from './ZoneLine';

interface DeployDialogProps {
  readonly symbol: string;
  readonly items: readonly ChannelFeedItem[];
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Dialog that deploys one of a pair's zones. The service trades it when the price reaches it. */
export function DeployDialog({ symbol, items, open, onClose }: DeployDialogProps) {
  const t = useTranslate();
  const { install, isInstalling, prompt } = useInstallZone(null);
  // Keeps the terms together with the id of their zone, so opening another zone or closing the
  // editor discards the edits.
  const [chosen, setChosen] = useState<{ readonly id: string; readonly terms: DeployTerms } | null>(null);
  const zones = zonesOfSymbol(symbol, items);
  // Can be present although its entry lists no zones. The zones then come from all entries of the
  // pair, with the picture still above them.
  const picture = lastPictured(symbol, items);

  function deploy(zone: FeedZone, terms: DeployTerms, leverage: number): void {
    // Null if the targets are invalid, and then nothing is sent. The dialog is not closed here:
    // `onClose` is left to `install`.
    const request = zoneRequest(zone, terms, leverage);
    if (request) install(request, onClose);
  }
  return (
    <>
      <Dialog
        open={open}
        // The zone would be deployed all the same.
        onClose={() => isInstalling || onClose()}
        title={t('autoDetect.tradeModalTitle', { symbol })}
      >
        <Note tone="bad">
          <RichText text="autoDetect.tradeWarn" tags={{ b: (run) => <b>{run}</b> }} />
        </Note>
        {picture && <FeedPicture id={picture.id} />}
        {zones.length === 0 && <p className="mu">{t('autoDetect.symEmpty', { symbol })}</p>}
        {zones.map((zone, index) => {
          // The ids of pictured zones contain the id of their entry. When a newer picture replaces
          // it, no id matches any longer and the editor disappears.
          const isChosen = chosen?.id === zone.id;
          return (
            <div key={zone.id}>
              <ZoneLine zone={zone} number={index + 1}>
                <Button
                  size="sm"
                  about={`#${index + 1}`}
                  aria-expanded={isChosen}
                  onClick={() => setChosen(isChosen ? null : { id: zone.id, terms: termsFor(zone) })}
                >
                  {t(isChosen ? 'autoDetect.editorClose' : 'autoDetect.editorOpen')}
                </Button>
              </ZoneLine>
              {isChosen && (
                <DeployEditor
                  zone={zone}
                  terms={chosen.terms}
                  onChange={(terms) => setChosen({ id: zone.id, terms })}
                  isDeploying={isInstalling}
                  onDeploy={(leverage) => deploy(zone, chosen.terms, leverage)}
                />
              )}
            </div>
          );
        })}
      </Dialog>
      <ReplaceZoneModal prompt={prompt} />
    </>
  );
}
