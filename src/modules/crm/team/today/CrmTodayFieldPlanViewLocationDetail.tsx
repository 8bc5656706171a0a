import { useMemo, useState } from 'react';
import { doCallMe } from '@/components/doCallMe';
import { choose } from '@/components/overlay/dialogs';
import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { useOwnPosition } from '@/location/useOwnPosition';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { openWorkPlanNavigation } from '../../plans/maps';
import { companyPlace, placesTitle, planMarkers } from '../places';

/** Offers to call a customer's contact, or to drive there. */
async function openMenu({ source: plan, latitude, longitude }: ReturnType<typeof planMarkers>[number]) {
  const { customerName, name, operName, userName } = plan;
  const phone = plan.phoneNumber ?? plan.mobile ?? plan.phone;
  const customer = customerName ?? name;
  const call = () =>
    phone && doCallMe({ name: [operName ?? userName, customer ?? '客户'].filter(Boolean).join(' '), phone });
  const actions = [
    ...(phone ? [{ text: '联系客户', value: call }] : []),
    { text: '导航到客户', value: () => openWorkPlanNavigation({ name: customer ?? '客户', latitude, longitude }) },
  ];
  await (await choose<() => unknown>(actions, customer ?? '客户位置'))?.();
}

/** Where the visits of a day lead. */
export default function CrmTodayFieldPlanViewLocationDetail() {
  const { preData } = useScreen<'CrmTodayFieldPlanViewLocationDetail'>().params;
  const [generation, setGeneration] = useState(0);
  /** Several at one address share a marker, which then offers the next one. */
  const [opened, setOpened] = useState<string>();
  const markers = useMemo(() => planMarkers(preData?.visitList), [preData]);
  const company = useMemo(() => companyPlace(preData), [preData]);
  const here = useOwnPosition(!company);
  useHeader({
    title: placesTitle(preData?.date),
    right: { label: '刷新', onPress: () => setGeneration(generation + 1) },
  });
  return (
    <HuaweiMapWebView
      key={generation}
      mode="cluster"
      radius={1}
      markers={markers}
      companyLocation={company}
      currentLocation={here}
      selectedMarkerId={opened}
      onMarkerPress={(id) => {
        const marker = markers.find((each) => String(each.id) === String(id));
        setOpened(String(id));
        if (marker) void openMenu(marker);
      }}
      className="w-full flex-1"
    />
  );
}
