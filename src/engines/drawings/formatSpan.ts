/**
 * Writes a duration without its sign, in at most two units: 90,000 seconds become `1d 1h`, and 119
 * become `1m`.
 */
export function formatSpan(seconds: number): string {
  const whole = Math.round(Math.abs(seconds));
  const days = Math.floor(whole / 86_400);
  const hours = Math.floor((whole % 86_400) / 3600);
  const minutes = Math.floor((whole % 3600) / 60);
  if (days > 0) return `${days}d ${hours}h`;
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m` : `${whole}s`;
}
