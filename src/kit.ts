import { unstableSetRender } from 'antd-mobile';
import { createRoot, type Root } from 'react-dom/client';

/** The control kit draws its dialogs and pickers into roots of their own; this tells it how, before the first one. */
const roots = new WeakMap<Element | DocumentFragment, Root>();

unstableSetRender((node, box) => {
  const root = roots.get(box) ?? createRoot(box);
  roots.set(box, root);
  root.render(node);
  return async () => {
    await Promise.resolve();
    root.unmount();
    roots.delete(box);
  };
});
