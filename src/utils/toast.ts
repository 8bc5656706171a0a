import { create } from 'zustand';

export type ToastKind = 'show' | 'info' | 'success' | 'fail' | 'loading' | 'snackbar';

interface Toast {
  key: number;
  kind: ToastKind;
  content: string;
  mask: boolean;
  onClose?: () => void;
}

/** The open toasts. Each lives and closes by itself, so one can't take another's text with it. */
export const useToasts = create<Toast[]>(() => []);

let lastKey = 0;
/** Those whose work is done, until something else is said. */
const passing = new Set<number>();

function remove(key: number) {
  const toast = useToasts.getState().find((open) => open.key === key);
  if (!toast) return;
  useToasts.setState((open) => open.filter((other) => other !== toast), true);
  toast.onClose?.();
}

function open(kind: ToastKind, content: string | undefined, duration: number, onClose?: () => void, mask = false) {
  const key = ++lastKey;
  if (!content) return key;
  const toast = { key, kind, content, mask, onClose };
  useToasts.setState((open) => [...open.filter((other) => !passing.has(other.key)), toast], true);
  if (duration > 0) setTimeout(remove, duration * 1000, key);
  return key;
}

type ShowToast = (content: string | undefined, duration?: number, onClose?: () => void, mask?: boolean) => number;
const toast =
  (kind: ToastKind): ShowToast =>
  (content, duration = 2, onClose, mask) =>
    open(kind, content, duration, onClose, mask);

/** Short messages over the screen. Each call returns the toast's key; a duration of 0 keeps it until `remove(key)`. */
export const ToastUtils = {
  show: (content: string | undefined, duration = 2, mask?: boolean) => open('show', content, duration, undefined, mask),
  info: toast('info'),
  success: toast('success'),
  fail: toast('fail'),
  loading: toast('loading'),
  remove,
  /** The same where more is said right after it: that takes its place, and nothing blinks. */
  pass(key: number) {
    passing.add(key);
    setTimeout(remove, 100, key);
  },
};

/** A longer note near the top of the screen, such as the reason why a permission is about to be asked. */
export const SnackbarUtils = {
  show: (text: string, duration = 4) => open('snackbar', text, duration),
};
