import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { type EventName, emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { useOnePress } from '../useOnePress';
import { useSureSend } from '../useSureSend';
import { type Check, type Fault, firstFault, shownFields } from './faults';
import type { FieldGroup } from './fields';
import { uploaded } from './files';
import type { Patch } from './useDraft';

/** One way to end a form. */
export interface Way<Draft> {
  /** This way's own rules. */
  check?: Check<Draft>;
  /**
   * Sends the record. When it fails, the page says why, and what was typed stays. Answering `false` means that the
   * person has thought better of it.
   */
  send?: (draft: Draft) => Promise<unknown>;
  /** In place of `send` where it takes several requests: `patch` removes from the form what was taken. */
  sendParts?: (draft: Draft, patch: Patch<Draft>) => Promise<unknown>;
  /** What follows. Another way names only in what it differs from the main one. */
  done?: Done<Draft>;
}

/** What follows when the record was taken. */
export interface Done<Draft> {
  /** A short word on what happened, and to whom. */
  toast?: string | ((draft: Draft) => string);
  emit?: EventName | EventName[];
  /** How many screens close; this one by default. */
  close?: number;
  /** Anything else, such as answering the screen that asked. */
  then?: (draft: Draft) => void;
  /** Opens the list in which the record then stands: one looks there when the answer to a sending was lost. */
  list?: () => void;
}

/** The record with the server's answers in the place of the files that were uploaded at once. */
async function withUploads<Draft extends object>(groups: FieldGroup<Draft>[], draft: Draft): Promise<Draft> {
  const changes: Record<string, unknown> = {};
  for (const field of shownFields(groups, draft)) {
    const value = (draft as Record<string, unknown>)[field.name];
    if (!Array.isArray(value)) continue;
    if (field.kind === 'rows' && field.fields) {
      const inner = [{ fields: field.fields }];
      changes[field.name] = await Promise.all(value.map((row: object) => withUploads(inner, row)));
    }
    const upload = (field.kind === 'photos' || field.kind === 'files') && field.upload;
    if (upload)
      changes[field.name] = await Promise.all(
        value.map((file) => (file instanceof File ? uploaded(file, upload) : file)),
      );
  }
  return { ...draft, ...changes };
}

interface SendingOptions<Draft> {
  groups: FieldGroup<Draft>[];
  /** The record once nothing is under way for it any more. */
  settled: () => Promise<Draft | undefined>;
  patch: Patch<Draft>;
  /** The main way: what is required has to be there. */
  main: Way<Draft>;
}

interface Refused<Draft> {
  fault: Fault;
  draft: Draft;
  way: Way<Draft>;
}

/** Sends a form: one press, one request, and only what passes its checks. */
export function useSending<Draft extends object>({ groups, settled, patch, main }: SendingOptions<Draft>) {
  const { close } = useScreen();
  const [refused, setRefused] = useState<Refused<Draft>>();
  const { unsure, send } = useSureSend();
  const faultIn = (draft: Draft, way: Way<Draft>) => firstFault(groups, draft, way.check, way === main);

  const { busy, press } = useOnePress(async (way: Way<Draft> = main) => {
    setRefused(undefined);
    const draft = await settled();
    if (!draft) return;
    // What was taken of several requests has left the form meanwhile.
    const refuse = async (fault: Fault) => setRefused({ fault, draft: (await settled()) ?? draft, way });
    const fault = faultIn(draft, way);
    if (fault) return refuse(fault);

    const done = { ...main.done, ...way.done };
    const tell = () => {
      for (const name of [done.emit ?? []].flat()) emit(name);
    };
    try {
      const record = await withUploads(groups, draft);
      let gaveUp = false;
      let words = '';
      const fate = await send(async () => {
        try {
          gaveUp = (await (way.sendParts ? way.sendParts(record, patch) : way.send?.(record))) === false;
        } catch (error) {
          words = sayOnPage(error);
          throw error;
        }
      });
      if (gaveUp) return;
      if (fate === 'lost') return refuse({ text: '没有网络，还没有提交。联网后请再试一次' });
      // The record may be there: the lists look.
      tell();
      // Of several requests some may surely have arrived: that stands in the failure's own words.
      if (fate === 'unsure') return way.sendParts && refuse({ text: words });
      const { toast } = done;
      if (toast) ToastUtils.success(translate(typeof toast === 'function' ? toast(record) : toast));
      done.then?.(record);
      close(done.close ?? 1);
    } catch (error) {
      if (!(error instanceof ApiException)) console.error(error);
      refuse({ text: sayOnPage(error) });
    }
  });

  return {
    busy,
    /** No answer came to the last sending: another one is the person's own decision. */
    unsure,
    press,
    /** What kept the form from being sent, until that is mended. */
    faultOf: (draft: Draft) => {
      if (!refused) return;
      const stands = refused.draft === draft || faultIn(draft, refused.way)?.text === refused.fault.text;
      return stands ? refused.fault : undefined;
    },
  };
}
