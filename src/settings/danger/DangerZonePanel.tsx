import { useTranslate } from '#i18n/useTranslate';
import { SettingsHead } from '#ui/SettingsHead';
import { EmergencyClose } from './EmergencyClose';
import { PauseTrading } from './PauseTrading';
import './dangerZonePanel.css';

/** Panel for administrators that pauses all automatic trading or closes its positions. */
export default function DangerZonePanel() {
  const t = useTranslate();
  return (
    <div className="plate danger-zone">
      <SettingsHead title={t('dangerPanel.pageTitle')} desc={t('dangerPanel.pageDesc')} />
      <PauseTrading />
      <EmergencyClose />
    </div>
  );
}
