import type { EventName } from '@/events/bus';
import type { Check } from './faults';
import type { Patch } from './turns';

/** One way to end a form. */
export interface Way<Draft> {
  /** What its key says; the main way has none. */
  text?: string;
  /** This way's own rules. */
  check?: Check<Draft>;
  /** A question of this way's own: without a yes nothing happens. */
  asks?: (draft: Draft) => Promise<unknown>;
  /**
   * Sends the record. When it fails, the page says why, and what was typed stays. Answering `GAVE_UP` means that the
   * person has thought better of it; whatever else comes back, it is done.
   */
  send?: (draft: Draft) => Promise<unknown>;
  /**
   * In place of `send` where something has to be known first, such as where a picture was stored: it answers what then sends
   * the record, or nothing where the person thinks better of it. Whoever has left by then has sent nothing, and hears it.
   */
  prepare?: (draft: Draft) => Promise<(() => unknown) | undefined>;
  /** In place of `send` where it takes several requests: `patch` removes from the form what was taken. */
  sendParts?: (draft: Draft, patch: Patch<Draft>) => Promise<unknown>;
  /** What follows. Another way names only in what it differs from the main one. */
  done?: Partial<Done<Draft>>;
}

/** Another way than the main one. */
export type OtherWay<Draft> = Way<Draft> & { look?: 'plain' | 'danger' };

/** The main way out of a form. Whatever sends says where the record then stands; what is only shown has no way. */
export type MainWay<Draft> =
  (Omit<Way<Draft>, 'text' | 'done'> & { done: Done<Draft> }) | { [Key in keyof Way<Draft>]?: undefined };

/** What follows when the record was taken. */
export interface Done<Draft> {
  /** A short word on what happened, and to whom. */
  toast?: string | ((draft: Draft) => string);
  emit?: EventName | EventName[];
  /** How many screens close; this one by default. */
  close?: number;
  /**
   * Opens the screen on which the record then stands, with its tab, day and filter: one looks there when the answer to a
   * sending was lost. Nowhere stands what only answers another screen, or may be sent again without harm.
   */
  list: ((draft: Draft) => void) | 'nowhere';
}
