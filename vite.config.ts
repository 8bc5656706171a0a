import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';
import { builtWith } from './build/builtWith.ts';
import { compressed } from './build/compressed.ts';
import { firstChunks, firstFiles } from './build/firstFiles.ts';

/** The control kit's styles go into a layer of their own, so that utilities win without "!important". */
const antdLayer: Plugin = {
  name: 'antd-layer',
  enforce: 'pre',
  transform: (code, id) => (/antd-mobile.*\.css$/.test(id) ? `@layer antd{${code}}` : undefined),
};

const isIcon = /lucide-react\/dist\/esm\/icons\//;
/** Icons are shared by screens in every combination: those of the same screens come together. */
const iconChunks = { name: 'icons', test: isIcon, entriesAware: true, entriesAwareMergeThreshold: 6000 };

/** What so many screens need comes as one file: a screen then waits for some ten files in place of forty. */
const widgetChunk = { name: 'widgets', minShareCount: 100 };

/** In development the page server also plays the back ends. */
const backEnds: Plugin = {
  name: 'back-ends',
  async configureServer(vite) {
    const { getRequestListener } = await import('@hono/node-server');
    const listen = getRequestListener(async (request, lines) => {
      const { app } = (await vite.ssrLoadModule('/server/app.ts')) as typeof import('./server/app');
      return app.fetch(request, lines);
    });
    const { prefixes } = (await vite.ssrLoadModule('/server/backEnds.ts')) as typeof import('./server/backEnds');
    vite.middlewares.use((request, response, next) => {
      if (prefixes.some((prefix) => request.url?.startsWith(`${prefix}/`))) void listen(request, response);
      else next();
    });
  },
};

// The phones know by this that a real company stands behind the server (`src/config/AppConfig.ts`).
process.env.VITE_REAL_BACK_END = process.env.VELKOR_BASE_URL ? '1' : '';

export default defineConfig({
  plugins: [react(), tailwindcss(), antdLayer, firstFiles, builtWith, compressed, backEnds],
  resolve: { tsconfigPaths: true },
  // Several people may look at the same tree while others change it: without reloads under their hands.
  server: { hmr: !process.env.NO_HMR },
  optimizeDeps: {
    include: [
      'antd-mobile',
      'dayjs',
      'gcoord',
      'lucide-react',
      'barcode-detector/ponyfill',
      'pdfjs-dist/legacy/build/pdf.mjs',
    ],
  },
  build: {
    target: 'chrome111',
    // Styles that an iPhone knows by another name keep that name too.
    cssTarget: ['chrome111', 'safari16.4'],
    chunkSizeWarningLimit: 1500,
    modulePreload: {
      // The table of all screens names what each needs, so it leaves out what every page has fetched by then.
      resolveDependencies: (file, files, { hostType }) =>
        hostType === 'html'
          ? files
          : files.filter((each) => each !== file && !/\/(start|home|next|rolldown)-/.test(each)),
    },
    rolldownOptions: {
      // Whoever imports one thing from a feature's `public.ts` gets only that.
      treeshake: { moduleSideEffects: [{ test: /\/public\.ts$/, sideEffects: false }] },
      output: {
        codeSplitting: { groups: [...firstChunks(import.meta.dirname), iconChunks, widgetChunk] },
        chunkFileNames: ({ name }) => `assets/${name.startsWith('icons') ? 'icons' : '[name]'}-[hash].js`,
      },
    },
  },
});
