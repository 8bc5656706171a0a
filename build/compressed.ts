import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

const pack = {
  // The highest quality, 11, takes ten times as long and saves 2 %.
  br: (file: Buffer) => promisify(brotliCompress)(file, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gz: promisify(gzip),
};

/** Puts compressed copies beside the built files: the server has no work with them, and a slow line a quarter of it. */
export const compressed: Plugin = {
  name: 'compressed',
  apply: 'build',
  async writeBundle({ dir = '' }) {
    const names = (await readdir(dir, { recursive: true })).filter((name) =>
      /\.(js|css|html|svg|json|txt|wasm)$/.test(name),
    );
    await Promise.all(
      names.map(async (name) => {
        const file = await readFile(join(dir, name));
        for (const [ending, packed] of Object.entries(pack))
          await writeFile(join(dir, `${name}.${ending}`), await packed(file));
      }),
    );
  },
};
