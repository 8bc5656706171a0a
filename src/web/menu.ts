/*
 * Defines two menus, each with a single entry.
 */
import { ChartNoAxesCombined, Truck } from 'lucide-react';
import { goMobileDataAssistant } from '@/menus/launch';
import { menu } from '@/menus/model';

/** Outsourced work. */
export const wwMenu = menu('make', [{ name: 'SupplyChainManagement', text: '供应链协同', icon: Truck }]);

/**
 * This entry brings its own `onPress`: the route of that name requires a `serviceUrl`, which a
 * name alone cannot supply.
 */
export const sjzlMenu = menu('learn', [
  { name: 'DataAssistant', text: '数据助理', icon: ChartNoAxesCombined, onPress: goMobileDataAssistant },
]);
