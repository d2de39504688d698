/** The routing root. */
export function AppRoutes() {
  return null;
}
