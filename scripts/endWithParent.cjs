// npm passes signals only to the shell that runs a script, and that shell ends without passing them on. A process that
// loads this file therefore ends itself when its parent has gone.
const parent = process.ppid;

function hasParent() {
  if (process.platform !== 'win32') return process.ppid === parent;
  // Windows keeps the id of a parent that has gone.
  try {
    return process.kill(parent, 0);
  } catch (_) {
    return false;
  }
}

setInterval(() => {
  if (!hasParent()) process.kill(process.pid, 'SIGTERM');
}, 500).unref();
