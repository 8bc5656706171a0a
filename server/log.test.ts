import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, it } from 'vitest';

it('outlives whoever reads it', async () => {
  const writes = `
    await import(${JSON.stringify(new URL('./log.ts', import.meta.url).href)});
    const write = (error) => (error ? setImmediate(() => process.exit(7)) : process.stdout.write('a line\\n', write));
    write();`;
  const server = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '--eval', writes]);
  await once(server.stdout, 'data');
  server.stdout.destroy();
  expect(await once(server, 'exit')).toEqual([7, null]);
});
