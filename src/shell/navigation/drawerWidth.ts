/*
 * Sizes the drawer once, when the module loads.
 */
import { device } from '@/platform/device';

/**
 * 400 gives 250; NaN gives 300.
 */
export const DRAWER_WIDTH = device.windowSize().width / 2 + 50 || 300;
