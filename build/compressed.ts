import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

const { BROTLI_PARAM_QUALITY, BROTLI_PARAM_LGWIN } = constants;
/** The files that a first visit waits for: 7 % less for half a second. With all files it would be many seconds. */
const isAwaited = (name: string) => /^assets\/(start|home|door|zh)-/.test(name);

const pack = {
  br: (file: Buffer, name: string) =>
    promisify(brotliCompress)(file, {
      params: {
        [BROTLI_PARAM_QUALITY]: isAwaited(name) ? 11 : 9,
        // As large as the file: preparing a larger window takes longer than packing a small file.
        [BROTLI_PARAM_LGWIN]: Math.min(22, Math.max(16, Math.ceil(Math.log2(file.length + 16)))),
      },
    }),
  gz: (file: Buffer) => promisify(gzip)(file),
};

/** Puts compressed copies beside the built files: the server has no work with them, and a slow line a quarter of it. */
export const compressed: Plugin = {
  name: 'compressed',
  apply: 'build',
  async writeBundle({ dir = '' }) {
    const all = await readdir(dir, { recursive: true });
    await Promise.all(
      all
        .filter((name) => /\.(js|css|html|svg|json|txt|wasm)$/.test(name))
        .map(async (name) => {
          const file = await readFile(join(dir, name));
          for (const [ending, packed] of Object.entries(pack))
            await writeFile(join(dir, `${name}.${ending}`), await packed(file, name));
        }),
    );
  },
};
