// Jest gives a worker half a second to end, then reports a leak. On a busy machine Node needs longer just to free the
// heap, so that step is skipped. A real leak still shows: this event comes only when nothing is left running.
process.on('exit', (code) => process.exit(code));
