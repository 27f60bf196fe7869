import type { UITextField } from '#engine/ui/UITextField';

/**
 * The model of a feature whose fights have maps of their own. The overlay, the result and the revival panel show what is
 * going on, and ask the controller to do what the player wants. Whatever it lacks is not offered.
 */
export interface InstanceController {
  /** The picture with the words for an end that is no victory over anybody. */
  readonly verdict?: string;
  /** Told below the countdown, where the player would not know what to do. */
  readonly aim?: string;
  /** Leads the hero back. The player has tapped the leave button of the overlay when the flag is 1. */
  exit(byButton?: 1): void;
  /** The overlay's time is up. */
  timeOut?(): void;
  /** Goes on to the next floor without leaving. */
  next?(): void;
  /** Puts the hero on its feet: at once for diamonds, or for nothing when its time has come. */
  revive?(isPaid: boolean): void;
  /** Writes the time left into the damage panel, once a second, and tells whether there is any. */
  fubenTick?(label: UITextField, panel: object): boolean;
}
