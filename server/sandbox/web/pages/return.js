const { elements } = document.forms.return;
const today = new Date().toLocaleDateString('sv');
elements.returnWorkDate.value = today;

/** An application that is changed stands in the form first. */
addEventListener('known', async () => {
  if (!known.guid) return;
  const answer = await request(`OperatorReturn/GetOperatorReturnWorkEditDto?guid=${encodeURIComponent(known.guid)}`);
  const { dayConditionList = [], ...record } = answer?.data ?? {};
  for (const [name, value] of Object.entries({ ...record, ...dayConditionList[0] }))
    if (elements[name]) elements[name].value = typeof value === 'boolean' ? (value ? '1' : '') : value;
});

document.forms.return.addEventListener('submit', async (event) => {
  event.preventDefault();
  event.stopImmediatePropagation();
  event.submitter.disabled = true;
  const { symptom, outMemo, ...fields } = Object.fromEntries(new FormData(event.target));
  const dayConditionList = [{ conditionDate: today, isStayHome: fields.returnWorkType === '1', symptom, outMemo }];
  const sent = await request('OperatorReturn/AddOperatorReturnWork', {
    ...fields,
    dayConditionList,
    ...(known.guid && { id: known.guid }),
  });
  event.submitter.disabled = false;
  if (sent) ask(known.guid ? 'edit_ok' : 'add_ok');
});
