/*
 * Asks for consent to the agreement and the privacy policy, and offers links to both texts.
 * Agreeing stores the consent, asks for the permission to notify and tells the parent, which
 * removes the dialog. Declining tries to close the application and leaves an explanation in the
 * dialog.
 */
import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { closeApp } from '@/platform/apps';
import { push as notifications } from '@/platform/push';
import { giveConsent } from '@/session/consent';
import { Modal } from './Modal';

const link = 'min-h-11 px-1 text-link active:opacity-60';

/**
 * Used by the sign-in form as well, where a button without type="button" would submit the form.
 */
export const PolicyLinks = () => (
  <span className="whitespace-nowrap">
    <button
      type="button"
      className={link}
      onClick={() => void push('GeneralWebViewBrowserForLogin', { page: 'agreement' })}
    >
      用户协议
    </button>
    和
    <button
      type="button"
      className={link}
      onClick={() => void push('GeneralWebViewBrowserForLogin', { page: 'privacy' })}
    >
      隐私政策
    </button>
  </span>
);

/** Asked before anything else on a new phone. Whoever declines leaves the application, where it can close itself. */
export function ConsentDialog({ onAgree }: { onAgree: () => void }) {
  const [declined, setDeclined] = useState(false);
  // The consent is stored first: if that fails, no permission is asked for and the dialog stays
  // open.
  const agree = async () => {
    await giveConsent();
    notifications.askPermission();
    onAgree();
  };
  // The explanation is set before closing, so that it is there where the application can't close
  // itself. The person can still agree afterwards.
  const decline = () => {
    setDeclined(true);
    closeApp();
  };
  return (
    <Modal label="用户协议和隐私政策">
      <h2 className="type-17 font-semibold">欢迎使用，请先了解</h2>
      <p className="type-15 text-soft">
        打卡时我们会用到您的位置，拍照、扫码时会用到相机。这些信息只用于您所在企业的办公。
      </p>
      <p className="type-15 text-soft">
        请阅读
        <PolicyLinks />
      </p>
      {declined && (
        <p role="status" className="type-15 text-warm">
          没有您的同意，我们无法为您提供服务。您可以关闭本页面，或在了解后同意。
        </p>
      )}
      <div className="mt-2 flex flex-wrap gap-3">
        <NorBtn look="plain" text="不同意" onPress={decline} className="flex-1 whitespace-nowrap" />
        <NorBtn text="同意并继续" onPress={agree} className="flex-2 whitespace-nowrap" />
      </div>
    </Modal>
  );
}
