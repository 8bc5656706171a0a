/*
 * Shows the page at `TUTORIAL_URL`, which may only go home or back and gets its record unasked.
 */
import { AppConfig } from '@/config/AppConfig';
import { aboutApp } from './bridge';
import { WebContainer } from './WebContainer';

/** The online help. */
export default function VelkorTutorial() {
  return <WebContainer address={AppConfig.TUTORIAL_URL} commands={['go_home', 'back']} record={aboutApp()} />;
}
