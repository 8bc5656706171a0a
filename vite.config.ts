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
          if (chunk.type === 'chunk' && entries.some((entry) => chunk.facadeModuleId?.endsWith(entry)))
            add(chunk.fileName);
        return [...files].filter((file) => !html.includes(file) && !loaded.includes(file));
      };
      const shell = filesOf([signedIn]);
      const layouts = homes.map((entries) => filesOf(entries, shell));
      const lists = [shell, layouts, filesOf([signedOut])].map((list) => JSON.stringify(list));
      return [
        {
          tag: 'script',
          injectTo: 'head-prepend',
          children: `const s=localStorage;for(const f of s.signedIn?[...${lists[0]},...${lists[1]}[(s.homeMode||1)-1]??[]]:${lists[2]})document.head.append(Object.assign(document.createElement('link'),{rel:f.endsWith('css')?'stylesheet':'modulepreload',crossOrigin:'',href:'/'+f}))`,
        },
      ];
    },
  },
});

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
      'src/navigation/AppScreen.tsx',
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
    include: ['antd-mobile', 'dayjs', 'gcoord', 'lucide-react', 'barcode-detector/ponyfill', 'pdfjs-dist'],
  },
  build: { target: 'chrome111', chunkSizeWarningLimit: 1500 },
});
