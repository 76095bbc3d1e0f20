// Runs before every command. It must not import packages, because a fresh clone has none yet.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const packagesOf = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

const isComplete = () => {
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const installed = packagesOf('node_modules/.package-lock.json');
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, wanted]) =>
      path === '' ||
      wanted.optional ||
      wanted.devOptional ||
      (installed[path]?.version === wanted.version && existsSync(path)),
  );
};

// The stand-in back office needs a checksum function for its pictures that older versions lack.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 15)) {
  console.error(`Ventora needs Node 20.15 or later; this is ${process.version}.`);
  process.exit(1);
}
if (!isComplete()) {
  console.log('Installing packages…');
  const command = existsSync('node_modules') ? 'install' : 'ci';
  const { status } = spawnSync(`npm ${command} --no-audit --no-fund --loglevel=error`, {
    shell: true,
    stdio: 'inherit',
  });
  process.exit(status ?? 1);
}
