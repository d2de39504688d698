// npm passes a signal on only to the shell that it runs us in. That ends without a word, so whoever loads this looks.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) process.kill(process.pid, 'SIGTERM');
}, 500).unref();
