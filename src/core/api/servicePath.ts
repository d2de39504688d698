/** Address of an operation with the names in braces filled in: `GET /orders/{id}` becomes `/api/v1/orders/7`. */
export function servicePath(key: string, names: Readonly<Record<string, string>> = {}): string {
  const template = key.slice(key.indexOf(' ') + 1);
  return `/api/v1${template.replace(/\{(\w+)\}/g, (_, name: string) => encodeURIComponent(names[name] ?? ''))}`;
}
