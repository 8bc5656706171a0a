import type { Plugin } from 'vite';

/** The layouts of the home, by home mode (1 to 3), with what each shows first. Mode 2 is the one for everybody. */
const layouts = [
  ['home/Home2.tsx'],
  ['home/Home3.tsx', 'home/widgets/ClockBlock.tsx'],
  ['home/HomeWorkbench.tsx', 'home/widgets/HomeAttendanceWidget.tsx'],
];
const door = ['login/AuthScreen.tsx', 'login/Login.tsx'];
const signedIn = 'app/AppScreen.tsx';

/**
 * The chunks of the first frame: what everybody needs, what the home adds, the sign-in, the other homes; and what
 * the home asks for next, the menus of all features and its lower cards.
 */
const entries = {
  start: ['app/index.tsx', 'app/App.tsx', 'app/AppContainer.tsx', 'session/AuthContext.ts'],
  home: [signedIn, ...layouts[1]!],
  door,
  homes: [...layouts[0]!, ...layouts[2]!],
  next: [
    'workspace/tables.ts',
    ...['MonthBlock', 'UnreadMessages', 'DispatchedTasks', 'HomeFoodWidget'].map((name) => `home/widgets/${name}.tsx`),
  ],
};

interface ModuleGraph {
  getModuleInfo(id: string): { code: string | null; importedIds: readonly string[] } | null;
}

/** Files that only hand on what others export: a feature's `public.ts`, the index of the icons. */
const handsOn = /\/(public\.ts|lucide-react\.mjs)$/;

/** The names in the braces of an import or export, also those that they are renamed from and to. */
const namesIn = (list = '') => list.match(/\w+/g)?.filter((word) => word !== 'as' && word !== 'default') ?? [];

/** What a module needs. Of a file that hands on, only what lies behind the names that the module imports. */
function needs(id: string, graph: ModuleGraph): string[] {
  const { code, importedIds = [] } = graph.getModuleInfo(id) ?? {};
  if (handsOn.test(id)) return [];
  const names = new Set([...(code ?? '').matchAll(/import \{([^}]+)\}/g)].flatMap(([, list]) => namesIn(list)));
  return importedIds.flatMap((next) => {
    if (!handsOn.test(next)) return next;
    const { code, importedIds = [] } = graph.getModuleInfo(next) ?? {};
    const files = [...(code ?? '').matchAll(/export \{([^}]+)\} from ["']\.(\/[^"']+)/g)]
      .filter(([, list]) => namesIn(list).some((name) => names.has(name)))
      .map(([, , file]) => next.replace(handsOn, file!));
    return [next, ...importedIds.filter((each) => files.some((file) => each === file || each.startsWith(`${file}.`)))];
  });
}

/**
 * The code until the first frame in a few files in place of sixty small ones, each of which costs a slow phone some
 * milliseconds.
 */
export function firstChunks(root: string) {
  let chunkOf: Map<string, string> | undefined;
  const read = (graph: ModuleGraph) => {
    const found = new Map<string, string>();
    for (const [chunk, files] of Object.entries(entries)) {
      const seen = new Set<string>();
      const add = (id: string) => {
        if (seen.has(id)) return;
        seen.add(id);
        // What the home and the sign-in share belongs to everybody.
        found.set(id, found.has(id) && chunk === 'door' ? 'start' : (found.get(id) ?? chunk));
        for (const next of needs(id, graph)) add(next);
      };
      for (const file of files) add(`${root}/src/${file}`);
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
}

/** Has the page fetch at once what its first frame needs, in place of file after file; the styles follow its shape. */
export const firstFiles: Plugin = {
  name: 'first-files',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      // The browser then compiles all of it beside the page's own work, not function after function as each is called:
      // a fifth sooner where another core is free for it, and no later where all are slow.
      for (const file of Object.values(bundle))
        if (file.type === 'chunk' && ['start', 'home', 'door'].includes(file.name))
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
    },
  },
  transformIndexHtml: {
    order: 'post',
    handler(html, { bundle }) {
      if (!bundle) return;
      const filesOf = (modules: string[]) => {
        const files = new Set<string>();
        const add = (name: string) => {
          const chunk = bundle[name];
          if (chunk?.type !== 'chunk' || files.has(name) || html.includes(name)) return;
          files.add(name);
          for (const next of chunk.imports) add(next);
        };
        for (const chunk of Object.values(bundle))
          if (
            chunk.type === 'chunk' &&
            modules.some((file) => chunk.moduleIds.some((id) => id.endsWith(`/src/${file}`)))
          )
            add(chunk.fileName);
        return JSON.stringify([...files]).replaceAll('assets/', '');
      };
      const homes = layouts.map((layout) => filesOf([signedIn, ...layout]));
      const script = `for(const f of[...(localStorage.signedIn?[${homes}][(localStorage.homeMode||2)-1]:${filesOf(door)}),.../^zh/.test(navigator.language)?${filesOf(['translations/zh.ts'])}:[]])document.head.append(Object.assign(document.createElement('link'),{rel:'modulepreload',crossOrigin:'',href:'/assets/'+f}))`;
      const styles = /\s*<link rel="stylesheet"[^>]*>/;
      return html
        .replace('<!-- first files -->', `<script>${script}</script>`)
        .replace(styles, '')
        .replace('</body>', `${styles.exec(html)?.[0].trim()}\n  </body>`);
    },
  },
};
