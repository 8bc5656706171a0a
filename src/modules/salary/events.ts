import { event } from '@/events/bus';

