/*
 * Runs one soak from start to end, prints its figures and fails if the audit found a fault. The
 * server's memory lives in a new temporary folder, so a run inherits nothing from an earlier one,
 * while restarts within the run share the file.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { command } from '../../scripts/tools';
import { NO_FAULTS } from './audit';
import { Soak } from './Soak';

/** `npm run soak -- 2000` sends fewer. */
const MESSAGES = Number(process.argv[2]) || 10_000;

command(async () => {
  const folder = mkdtempSync(join(tmpdir(), 'soak-'));
  const soak = await Soak.open(join(folder, 'memory.json'));
  try {
    console.log(`10 customers and 10 agents write ${MESSAGES} messages over lines that delay, repeat and break…\n`);
    await soak.run(MESSAGES);
    const tally = await soak.audit();
    const figures = { 'connections cut': soak.cuts, 'restarts of the server': soak.restarts, ...tally };
    for (const [name, count] of Object.entries(figures))
      console.log(`  ${name.padEnd(38)}${String(count).padStart(6)}`);

    // Messages that failed and are marked so are printed but do not fail the run.
    const faults = Object.entries(tally).filter(([name, count]) => name in NO_FAULTS && count > 0);
    if (faults.length > 0) throw new Error(`✗ ${faults.map(([name]) => name).join('; ')}`);
    console.log('\n✓ Every message stands once, in its order, and is marked as it fared.');
  } finally {
    // The server stops before its file is deleted.
    await soak.close();
    rmSync(folder, { recursive: true });
  }
});
