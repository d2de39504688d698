import { EMERGENCY_STOP_WORD } from '#records/botControl';
import { refuse } from '#service/http';

/**
 * Pause and emergency stop for all new orders. Grid and DCA bots keep running, because they have controls of their own.
 */
export function createBotControl() {
  let isPaused = false;
  let isEmergency = false;
  let rotates = true;

  return {
    status: () => ({ auto_paused: isPaused, emergency_active: isEmergency }),
    pause: (): void => {
      isPaused = true;
    },
    resume: (): void => {
      isPaused = false;
      isEmergency = false;
    },
    /** Refuses all orders until trading is resumed. The confirmation word prevents a stop by accident. */
    emergencyStop(word: unknown): void {
      if (word !== EMERGENCY_STOP_WORD)
        throw refuse(400, 'CONFIRM_INVALID', { id: 'Kata konfirmasi salah.', en: 'The confirmation word is wrong.' });
      isPaused = true;
      isEmergency = true;
    },
    rotates: () => rotates,
    setRotation: (wanted: boolean): void => {
      rotates = wanted;
    },
    isPaused: () => isPaused,
    /** Refuses an order while trading is stopped. */
    checkAllowed(): void {
      if (isEmergency)
        throw refuse(409, 'EMERGENCY_ACTIVE', {
          id: 'Emergency stop sedang aktif.',
          en: 'The emergency stop is active.',
        });
      if (isPaused) throw refuse(409, 'BOT_PAUSED', { id: 'Trading sedang dijeda.', en: 'Trading is paused.' });
    },
  };
}
