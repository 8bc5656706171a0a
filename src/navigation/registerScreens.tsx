import type { RouteDef } from './route';
import type { createStack } from './Stack';

/** The lines of a route table as the children of a stack. */
export const registerScreens = (
  { Screen }: ReturnType<typeof createStack>,
  // biome-ignore lint/suspicious/noExplicitAny: the parameters are the screens' own business here
  routes: Record<string, RouteDef<any>>,
) =>
  Object.entries(routes).map(([name, { screen, title, header }]) => (
    <Screen key={name} name={name} component={screen} options={{ title, header }} />
  ));
