/*
 * Sorts the settings into four groups of rows. Most rows name a route to open, while the sign-out
 * row carries a function that asks and then ends the session. The platform is read at each render
 * and decides about two of the rows.
 */
import { Bell, House, KeyRound, LocateFixed, LogOut, Palette, ShieldAlert, ShieldCheck, Type } from 'lucide-react';
import { EntryList } from '@/components/EntryList';
import { lostByLeaving } from '@/components/form/keptForm';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { platform } from '@/platform/shell';
import { signOut } from '@/session/signOut';
import { translate } from '@/translations';

/**
 * Needs nothing from a render, so it stands outside the component. lostByLeaving() is called at
 * each press, not once at load, and its keys win over those above it.
 */
const askSignOut = async () => {
  const agreed = await ask(translate('platform.login_out_message'), {
    yes: translate('platform.logout'),
    ...lostByLeaving(),
  });
  // A falsy answer ends here, with the session untouched.
  if (agreed) await signOut({ report: true });
};

/** The personal centre's settings; the last row signs out. */
export default function AccountSettings() {
  // Goes into `when` of the notification and location rows. The privacy row in the same group has
  // no `when`, so it doesn't depend on the platform.
  const isAndroid = platform() === 'android';
  return (
    <Page>
      <EntryList
        entries={[
          { title: '账号与安全', route: 'AccountAndSecurity', icon: ShieldCheck, hue: 'flow' },
          { title: 'platform.change_password', route: 'ChangePwd', icon: KeyRound, hue: 'flow' },
        ]}
      />
      <EntryList
        entries={[
          { title: '切换主页', route: 'HomeModeSwitch', icon: House, hue: 'make' },
          { title: '切换图标', route: 'SwitchIconforShowy', icon: Palette, hue: 'make' },
          { title: '字体大小', route: 'FontSizeSliderAdjust', icon: Type, hue: 'make' },
        ]}
      />
      <EntryList
        entries={[
          {
            title: '消息通知设置',
            route: 'MessageNotificationSetting',
            icon: Bell,
            hue: 'site',
            when: isAndroid,
          },
          { title: '定位设置', route: 'LocationSetting', icon: LocateFixed, hue: 'site', when: isAndroid },
          { title: 'platform.privacy_about', route: 'AboutPrivacySetting', icon: ShieldAlert, hue: 'site' },
        ]}
      />
      <EntryList
        entries={[{ title: 'platform.logout', icon: LogOut, hue: 'food', danger: true, onPress: askSignOut }]}
      />
    </Page>
  );
}
