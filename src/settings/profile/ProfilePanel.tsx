/*
 * Shows the user's picture, email and username, and lets them replace or remove the picture.
 * Profile and picture come from separate queries, and upload and removal are separate mutations,
 * so each button is disabled by its own pending request. A chosen file first has to pass the size
 * check and then goes to `send`, which may call itself again after a new sign-in. Email and
 * username can't be edited here, and both come from the email of the profile.
 */
import { AccountAvatar } from '#blocks/account/AccountAvatar';
import { avatarQuery, deleteAvatarMutation, profileQuery, uploadAvatarMutation } from '#core/data/profile';
import { hasOwnDialog } from '#core/http/readApiError';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { hasSignedInAnew } from '#core/session/hasSignedInAnew';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { emailLocalPart } from '#settings/emailLocalPart';
import { Button } from '#ui/Button';
import { FileButton } from '#ui/FileButton';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { SettingsHead } from '#ui/SettingsHead';

/**
 * 2,097,152 bytes, or 2 MiB. A file of exactly this size still passes, because the check uses `>`.
 */
const LARGEST_BYTES = 2 * 1024 * 1024;

/** Panel with picture, email and username. The names of its fields are the same in every language. */
export default function ProfilePanel() {
  const t = useTranslate();
  const { data: profile, isPending } = useServiceQuery(profileQuery());
  // False while the picture loads as well as when there is none, so the button for removal stays
  // disabled until a non-empty `data_url` has arrived.
  const hasPicture = Boolean(useServiceQuery(avatarQuery()).data?.data_url);
  const upload = useServiceMutation(uploadAvatarMutation);
  const remove = useServiceMutation(deleteAvatarMutation);
  // The chain in `onError` stops at the first falsy step, so an error without its own dialog or a
  // missing sign-in ends it without another upload. Each repeat needs a new positive answer from
  // `hasSignedInAnew`.
  const send = (file: File) =>
    upload.run(file, {
      // Uploads the picture again after a fresh sign-in, so that the user need not choose it twice.
      onError: async (error) => hasOwnDialog(error) && (await hasSignedInAnew()) && send(file),
    });
  return (
    <div className="plate">
      <SettingsHead title={t('profilePanel.pageTitle')} desc={t('profilePanel.pageDesc')} />
      <SettingsCard title={t('profilePanel.cardIdentity')}>
        <SettingsField label="Avatar" help={t('profilePanel.avatarHelp')} hint={t('profilePanel.avatarRecommend')}>
          <AccountAvatar size="xl" />
          <FileButton
            accept="image/jpeg,image/png,image/webp"
            disabled={upload.pending}
            onFile={(file) => {
              // Checked before `send`, so a file that is too large leads to a message and not to a
              // request.
              if (file.size > LARGEST_BYTES) toast.error(t('profilePanel.avatarErrTooLarge'));
              else send(file);
            }}
          >
            {t(upload.pending ? 'profilePanel.avatarUploading' : 'profilePanel.avatarUploadBtn')}
          </FileButton>
          <Button look="danger" disabled={!hasPicture || remove.pending} onClick={() => remove.run()}>
            {t('profilePanel.avatarRemoveBtn')}
          </Button>
        </SettingsField>
        <SettingsField label="Email" help={t('profilePanel.emailHelp')}>
          <span className="mono">{profile?.email || (isPending ? t('ui.loading') : '—')}</span>
        </SettingsField>
        <SettingsField label="Username" help={t('profilePanel.usernameHelp')}>
          <span className="mono">{emailLocalPart(profile?.email)}</span>
        </SettingsField>
      </SettingsCard>
    </div>
  );
}
