import { AS_IT_CAME } from './normalized';

const says = (value: unknown) => value !== undefined && value !== null && value !== '';

/** What `normalized` has kept of a record: it goes back so, also from within another one. */
const asTold = (record?: { [AS_IT_CAME]?: object }) => record?.[AS_IT_CAME] ?? {};

/**
 * A record, with what its list's row said of it where the record itself says nothing: many back ends tell a state, a version
 * or an amount only in the list. Only the named fields are taken over, since any other one may have been emptied on purpose.
 *
 *     load={async () => withRow(await LeaveApi.get({ id: item.id }), item, ['status', 'version'])}
 */
export function withRow<Data extends object, Row extends object = Data>(
  data: Data,
  row: Row | undefined,
  names: (keyof Data & keyof Row)[],
): Data {
  // A record that is gone doesn't come back by what its row said.
  if (!data) return data;
  const told = names.filter((name) => !says(data[name]) && says(row?.[name]));
  const came = Object.entries(asTold(row)).filter(([name]) => told.some((each) => each === name));
  return {
    ...data,
    ...Object.fromEntries(told.map((name) => [name, row?.[name]])),
    ...(came.length && { [AS_IT_CAME]: { ...asTold(data), ...Object.fromEntries(came) } }),
  };
}
