import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

/** The control kit's styles go into a layer of their own, so that utilities win without "!important". */
const antdLayer: Plugin = {
  name: 'antd-layer',
  enforce: 'pre',
  transform: (code, id) => (/antd-mobile.*\.css$/.test(id) ? `@layer antd{${code}}` : undefined),
};

/**
 * Preloads what the first screen needs: the home for a signed-in user, with the layout of their home mode (1 to 3); the
 * sign-in for everybody else.
 */
const firstScreen = (signedIn: string, homes: string[][], signedOut: string): Plugin => ({
  name: 'first-screen',
  transformIndexHtml: {
    order: 'post',
    handler(html, { bundle }) {
      if (!bundle) return;
      const filesOf = (entries: string[], loaded: string[] = []) => {
        const files = new Set<string>();
        const add = (name: string) => {
          const chunk = bundle[name];
          if (chunk?.type !== 'chunk' || files.has(name)) return;
          files.add(name);
          for (const css of chunk.viteMetadata?.importedCss ?? []) files.add(css);
          for (const next of chunk.imports) add(next);
        };
        for (const chunk of Object.values(bundle))
          if (chunk.type === 'chunk' && entries.some((entry) => chunk.moduleIds.some((id) => id.endsWith(entry))))
            add(chunk.fileName);
        return [...files].filter((file) => !html.includes(file) && !loaded.includes(file));
      };
      const shell = filesOf([signedIn]);
      const layouts = homes.map((entries) => filesOf(entries, shell));
      const lists = [shell, layouts, filesOf([signedOut]), filesOf(['src/translations/zh.ts'])];
      const [home, layout, door, chinese] = lists.map((list) => JSON.stringify(list).replaceAll('assets/', ''));
      const script = `const s=localStorage;for(const f of[...(s.signedIn?[...${home},...${layout}[(s.homeMode||1)-1]??[]]:${door}),.../^zh/.test(navigator.language)?${chinese}:[]])document.head.append(Object.assign(document.createElement('link'),{rel:/css$/.test(f)?'stylesheet':'modulepreload',crossOrigin:'',href:'/assets/'+f}))`;
      return html.replace('<!-- first screen -->', `<script>${script}</script>`);
    },
  },
});

interface ModuleGraph {
  getModuleInfo(id: string): { importedIds: readonly string[] } | null;
}

/**
 * The code until the first frame in a few files in place of sixty small ones, each of which costs a slow phone some
 * milliseconds: what everybody needs, what the home adds, what the sign-in adds, what the other homes add.
 */
const firstChunks = () => {
  const entries = {
    start: ['app/index.tsx', 'app/App.tsx', 'app/AppContainer.tsx', 'session/AuthContext.ts'],
    home: ['app/AppScreen.tsx', 'home/Home2.tsx'],
    door: ['login/AuthScreen.tsx', 'login/Login.tsx'],
    homes: [
      'home/Home3.tsx',
      'home/HomeWorkbench.tsx',
      'home/widgets/ClockBlock.tsx',
      'home/widgets/HomeAttendanceWidget.tsx',
    ],
  };
  let chunkOf: Map<string, string> | undefined;
  const read = (graph: ModuleGraph) => {
    const found = new Map<string, string>();
    for (const [chunk, files] of Object.entries(entries)) {
      const seen = new Set<string>();
      const add = (id: string) => {
        if (seen.has(id) || isIcon.test(id)) return;
        seen.add(id);
        // What the home and the sign-in share belongs to everybody.
        found.set(id, found.has(id) && chunk !== 'homes' ? 'start' : (found.get(id) ?? chunk));
        for (const next of graph.getModuleInfo(id)?.importedIds ?? []) add(next);
      };
      for (const file of files) add(`${import.meta.dirname}/src/${file}`);
    }
    return found;
  };
  return Object.keys(entries).map((chunk, index) => ({
    debugName: chunk,
    priority: 9 - index,
    name: (id: string, graph: ModuleGraph) => {
      chunkOf ??= read(graph);
      return chunkOf.get(id) === chunk ? chunk : null;
    },
  }));
};
const isIcon = /lucide-react\/dist\/esm\/icons\//;
/** Icons are shared by screens in every combination: those of the same screens come together. */
const iconChunks = { name: 'icons', test: isIcon, entriesAware: true, entriesAwareMergeThreshold: 6000 };

/** In development the page server also plays the back ends. */
const backEnds: Plugin = {
  name: 'back-ends',
  async configureServer(vite) {
    const { getRequestListener } = await import('@hono/node-server');
    const listen = getRequestListener(async (request) => {
      const { app } = (await vite.ssrLoadModule('/server/app.ts')) as typeof import('./server/app');
      return app.fetch(request);
    });
    const { prefixes } = (await vite.ssrLoadModule('/server/backEnds.ts')) as typeof import('./server/backEnds');
    vite.middlewares.use((request, response, next) => {
      if (prefixes.some((prefix) => request.url?.startsWith(`${prefix}/`))) void listen(request, response);
      else next();
    });
  },
};

export default defineConfig({
  plugins: [
    react(),
    tailwindcss(),
    antdLayer,
    firstScreen(
      'src/app/AppScreen.tsx',
      [
        ['src/home/Home2.tsx'],
        ['src/home/Home3.tsx', 'src/home/widgets/ClockBlock.tsx'],
        ['src/home/HomeWorkbench.tsx', 'src/home/widgets/HomeAttendanceWidget.tsx'],
      ],
      'src/login/AuthScreen.tsx',
    ),
    backEnds,
  ],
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
    chunkSizeWarningLimit: 1500,
    rolldownOptions: {
      output: {
        codeSplitting: { groups: [...firstChunks(), iconChunks] },
        chunkFileNames: ({ name }) => `assets/${name.startsWith('icons') ? 'icons' : '[name]'}-[hash].js`,
      },
    },
  },
});
