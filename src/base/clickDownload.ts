/** Downloads a file. Without `name`, the browser uses the file name that the server sends. */
export function clickDownload(address: string, name = ''): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  // If the answer turns out to be no file, it opens in a new tab instead of replacing the application.
  link.target = '_blank';
  link.rel = 'noopener';
  document.body.append(link);
  link.click();
  link.remove();
}
