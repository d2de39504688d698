/** Hands a file to the browser as a download. Without a name it takes the one that the server gives. */
export function clickDownload(address: string, name = ''): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  // An answer that is no file after all would else replace the application.
  link.target = '_blank';
  link.rel = 'noopener';
  document.body.append(link);
  link.click();
  link.remove();
}
