import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { Skeleton } from '#ui/Skeleton';
import { emailLocalPart } from './emailLocalPart';

/** Name of the signed-in user, taken from the email address. */
export function SettingsUser() {
  const { data, isPending } = useServiceQuery(profileQuery());
  return <p className="hint ell">{isPending ? <Skeleton width={90} height={14} /> : emailLocalPart(data?.email)}</p>;
}
