/*
 * Builds the personal centre from sources that answer at different times: the session user, the
 * loaded profile, the device check, the printer's name and the badges. arranged() turns them into
 * groups of rows for the normal or the care mode. The header's key and the callback given to
 * arranged() start the same scan. A verified phone reloads the device check, and a new photo goes
 * back into the loaded profile through setData.
 */
import { ScanLine } from 'lucide-react';
import { useEffect, useState } from 'react';
import { BaseApiService } from '@/api/BaseApiService';
import { DispatchApi } from '@/api/DispatchApi';
import { userUtil } from '@/api/session';
import { Bones } from '@/components/EmptyView';
import { EntryList } from '@/components/EntryList';
import { IconKey } from '@/components/IconKey';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useAsk } from '@/navigation/answers';
import { useRoutes } from '@/navigation/useRoutes';
import { useOnFocus } from '@/navigation/useScreen';
import { DeviceIdService } from '@/platform/deviceId';
import { labelPrinter } from '@/platform/labelPrinter';
import { stored } from '@/platform/store';
import { openScanned } from '@/scan/openScanned';
import { useAuth } from '@/session/AuthContext';
import { translate } from '@/translations';
import { arranged } from './entries';
import { type Profile, ProfileCard } from './ProfileCard';
import { VerifyPhone } from './VerifyPhone';

/**
 * For the two loads that start with the page and not by a press, so a failure there asks for no
 * error message.
 */
const quietly = { showError: false };
const printerStore = stored<{ name: string }>('bluetoothName', 'session');

/** What the sign-in told about the person, until the profile has come. */
function knownProfile(): Profile {
  // Without a user the name is empty and the rest undefined, so the card can still be drawn.
  const user = userUtil.getUser();
  return {
    realName: user?.userName ?? '',
    departmentName: user?.departmentName,
    position: user?.position,
    image: user?.headImgUrl,
  };
}

async function loadProfile() {
  // Without a guid no request is sent, and the undefined result leaves the page on knownProfile().
  const operatorGuid = userUtil.getUser()?.userGuid;
  return operatorGuid ? (await BaseApiService.MyDe({ operatorGuid }, quietly))?.operatorModel : undefined;
}

/** Whether the server knows the person by this phone. */
async function isPhoneBound() {
  // Neither answer needs the other, so both are fetched at once; if one rejects, the whole check
  // rejects.
  const [device, known] = await Promise.all([DeviceIdService.getDeviceId(), DispatchApi.GetMac(quietly)]);
  // The first test matters when both values are missing: they could be equal and would pass for a
  // bound phone.
  return !!device && known?.mac === device;
}

/** The label printer, chosen in the native shell and remembered until the person signs out. */
function usePrinter() {
  const [name, setName] = useState('');
  // What onChosen returns becomes the effect's cleanup, so it has to be the function that ends the
  // listening.
  useEffect(() => {
    void printerStore.load().then((printer) => printer && setName(printer.name));
    return labelPrinter.onChosen((chosen) => {
      setName(chosen);
      void printerStore.save({ name: chosen });
    });
  }, []);
  return name;
}

/** The personal centre: the third tab. In care mode it is a short list of large rows. */
export default function Me() {
  const routes = useRoutes();
  const { elderMode, badgeObj, attemptRefreshBadge } = useAuth();
  useOnFocus(() => void attemptRefreshBadge());
  const profile = useLoad(loadProfile);
  const bound = useLoad(isPhoneBound);
  const printer = usePrinter();
  const scan = useAsk('BarcodeScanner', openScanned);
  const [verifies, setVerifies] = useState(false);
  // Worked out anew at each render, so a late badge, printer name or device answer gets into the
  // rows.
  const groups = arranged(elderMode ? 'care' : 'normal', {
    badges: badgeObj,
    printer,
    bound: bound.data,
    // Wrapped so that an argument from the caller, such as a press event, doesn't reach scan.
    scan: () => scan(),
    verifyPhone: () => setVerifies(true),
  });
  return (
    <Page
      top={
        <header className="flex flex-none items-center pt-[env(safe-area-inset-top)] pr-2 pl-4">
          <h1 className="type-22 flex-1 py-2 font-semibold">{translate('platform.my_velkor')}</h1>
          {!elderMode && (
            <IconKey icon={ScanLine} label={translate('platform.scan_and_scan_btn')} onPress={() => scan()} />
          )}
        </header>
      }
    >
      <ProfileCard profile={profile.data ?? knownProfile()} onChange={profile.setData} />
      <VerifyPhone visible={verifies} onClose={() => setVerifies(false)} onVerified={bound.reload} />
      {routes ? groups.map((group, index) => <EntryList key={group.title ?? index} {...group} />) : <Bones count={5} />}
    </Page>
  );
}
