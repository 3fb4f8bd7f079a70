// Runs before every command, with nothing but Node: installs the packages when they don't match the lock file,
// and applies our patches to them.
const { spawnSync } = require('node:child_process');
const { readFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');

function packagesIn(lockFile) {
  try {
    return JSON.parse(readFileSync(join(root, lockFile), 'utf8')).packages;
  } catch {
    return {};
  }
}

const installed = packagesIn('node_modules/.package-lock.json');
const isMissing = ([path, { version, optional }]) =>
  // Optional packages are those of other systems and processors.
  path !== '' && (installed[path] ? installed[path].version !== version : !optional);

function install() {
  console.log('Installing packages…');
  const { status } = spawnSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', {
    cwd: root,
    stdio: 'inherit',
    shell: true,
  });
  if (status !== 0) {
    console.error('The packages could not be installed: "npm ci" failed, see above.');
    process.exit(1);
  }
}

function patch() {
  return spawnSync(process.execPath, [join(root, 'node_modules/patch-package/index.js'), '--error-on-fail'], {
    cwd: root,
  });
}

if (Object.entries(packagesIn('package-lock.json')).some(isMissing)) install();

// Every time: npm may be set not to run install scripts, and a package that it has unpacked anew is unpatched again.
let patching = patch();
if (patching.status !== 0) {
  // A patch that has changed since it was applied fits only a new package.
  install();
  patching = patch();
}
if (patching.status !== 0) {
  console.error(`${patching.stdout}${patching.stderr}The patches in patches/ could not be applied.`);
  process.exit(1);
}
