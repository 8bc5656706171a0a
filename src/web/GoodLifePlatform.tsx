/*
 * Shows the page at `LIFE_URL` without head buttons; it can't ask for the record, so
 * `WebContainer` offers it after loading.
 */
import { AppConfig } from '@/config/AppConfig';
import { aboutApp } from './bridge';
import { WebContainer } from './WebContainer';

/** The life-services platform. */
export default function GoodLifePlatform() {
  return (
    <WebContainer
      address={AppConfig.LIFE_URL}
      buttons={[]}
      commands={['go_home', 'goto', 'back']}
      record={aboutApp()}
    />
  );
}
