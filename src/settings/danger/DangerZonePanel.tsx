import { useTranslate } from '#i18n/useTranslate';
import { SettingsHead } from '#ui/SettingsHead';
import { EmergencyClose } from './EmergencyClose';
import { PauseTrading } from './PauseTrading';
import './dangerZonePanel.css';

/** For administrators: holds all automatic trading, or ends it at once. */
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
