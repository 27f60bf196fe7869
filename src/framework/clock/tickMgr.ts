import { FrameList } from '#engine/time/FrameList';

/** Callbacks that run every frame, the newest first. The frame clock runs before all of them. */
export const tickMgr = new FrameList(true);
