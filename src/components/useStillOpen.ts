import { NavigationContext, NavigationRouteContext } from '@react-navigation/core';
import { use, useEffect, useRef } from 'react';

/** Tells whether the screen is still there when a late answer comes. One that slides away has been left already. */
export function useStillOpen() {
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
    };
  }, []);
  return () => open.current && (!route || !!navigation?.getState().routes.some(({ key }) => key === route.key));
}
