import { beforeEach, expect, test } from 'vitest';
import { replayStore } from './replayStore';

const replay = () => replayStore.getState();

beforeEach(() => {
  replayStore.setState(replayStore.getInitialState(), true);
  replay().enter(10, 'kedua');
});

test('a replay begins paused on its last bar, and leaves only the speed behind', () => {
  expect(replay()).toMatchObject({ active: true, playing: false, cursor: 9, total: 10, pemilik: 'kedua' });
  replay().setSpeed(4);
  replayStore.setState({ simbol: 'BTCUSDT', waktuCursor: 600, mintaHandoff: 'utama', serahTerima: true });
  replay().exit();
  expect(replay()).toEqual({ ...replayStore.getInitialState(), speed: 4 });
});

test('playing starts over from the end and stops there', () => {
  replay().togglePlay();
  expect(replay()).toMatchObject({ playing: true, cursor: 0 });
  replay().step(8);
  expect(replay()).toMatchObject({ playing: true, cursor: 8 });
  replay().step(1);
  expect(replay()).toMatchObject({ playing: false, cursor: 9 });
});

test('the cursor stays within the bars', () => {
  replay().setCursor(-3);
  expect(replay().cursor).toBe(0);
  replay().setCursor(30);
  expect(replay().cursor).toBe(9);
  replay().setTotal(4);
  expect(replay().cursor).toBe(3);
  replay().setTotal(0);
  replay().setCursor(2);
  replay().step(2);
  expect(replay()).toMatchObject({ cursor: 0, total: 0 });
});
