// npm passes signals only to the shell that runs a script, and that shell ends without passing them on. A process that
// loads this file therefore ends itself when its parent has gone.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) process.kill(process.pid, 'SIGTERM');
}, 500).unref();
