import { BaseApiService } from '@/api/BaseApiService';
import { ask } from '@/components/overlay/dialogs';
import { AppConfig } from '@/config/AppConfig';
import { calledBack, installedVersion, platform, shellModule, soon } from '@/platform/shell';
import { stored } from '@/platform/store';
import { translate } from '@/translations';
import { compareVersion } from '@/utils/ComUtils';
import { ToastUtils } from '@/utils/toast';

const FORTNIGHT = 1_209_600_000;
const updateFlag = stored<number>('updateFlag', 'device', FORTNIGHT);

const upToDate = () => translate('platform.the_latest_version');
const unknown = '没有查到版本信息，请稍后再试';
const notStarted = () => ToastUtils.fail('更新没有开始，请再试一次');

/** Offers what is newer than this version; otherwise each resolves with the words that say why it doesn't. */
const sources: Record<ReturnType<typeof platform>, () => Promise<string | undefined>> = {
  async android() {
    const { version, fileName } = (await BaseApiService.getUpdateFileInfo({ fileName: AppConfig.APK_FILE_NAME })) ?? {};
    if (!version || !fileName) return unknown;
    if (compareVersion(version, installedVersion()) !== 1) return upToDate();
    const question = `当前版本${installedVersion()}，发现有新版本${version}，是否立即更新`;
    if (await ask('有新版本可以更新', { fact: question, yes: '立即更新', no: '不更新' }))
      void shellModule<{ updateApk(url: string): Promise<void> }>('TovanCommonModule')
        ?.updateApk(AppConfig.UPDATE_URL_PRE + fileName)
        .catch(notStarted);
  },
  async ios() {
    const store = shellModule<{
      upgrade(id: string, answer: (newer: string) => void): void;
      openAPPStore(id: string): Promise<void>;
    }>('UpgradeTool');
    if (!store) return unknown;
    const asked = calledBack<string>((answer) => store.upgrade(AppConfig.APP_STORE_ID, answer));
    const newer = await soon<string | undefined>(asked, undefined, 15_000);
    if (newer === undefined) return unknown;
    if (newer !== 'YES') return upToDate();
    if (await ask(translate('platform.jump_app_store_update'), { yes: '去更新', no: '先不更新' }))
      void store.openAPPStore(AppConfig.APP_STORE_ID).catch(notStarted);
  },
  /** The page on the server names other files than this one once a new build is there. */
  async web() {
    const answer = await fetch('/', { cache: 'no-store' }).catch(() => undefined);
    if (!answer?.ok) return translate('platform.connection_fail');
    const page = await answer.text();
    const own = document.querySelector('script[type=module][src]')?.getAttribute('src');
    if (!own || page.includes(own)) return upToDate();
    if (await ask('发现新版本，是否立即更新', { yes: '立即更新', no: '不更新' })) location.reload();
  },
};

/** Offers a newer version, or says that there is none. */
export async function checkUpdate() {
  const outcome = await sources[platform()]();
  if (outcome) ToastUtils.show(outcome);
}

/** Looks for a newer Android package without being asked, once a fortnight at most. */
export async function checkUpdateQuietly() {
  if (platform() !== 'android' || (await updateFlag.load()) === 1) return;
  await updateFlag.save(1);
  await sources.android().catch(() => {});
}
