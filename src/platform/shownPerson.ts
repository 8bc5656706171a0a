/** Whom this page shows. Every request says so, since another page may have signed in somebody else meanwhile. */
export let shownPerson = '';
/** The sign-ins so far: an answer may come so late that it belongs to an older one. */
export let signIns = 0;
export const speakFor = (person?: { tenantID: number | string; userGuid: string }) => {
  signIns++;
  shownPerson = person ? `${person.tenantID}/${person.userGuid}` : '';
};

/** Whether somebody else has signed in on this page since then: what was begun by the earlier person ends. */
export const isOthers = (then: string) => !!then && !!shownPerson && then !== shownPerson;
