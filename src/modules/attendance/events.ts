import { AppEventNames } from '@/events/app';
import { KQEvents } from '@/events/kq';

