/*
 * Animates a gain of experience across levels. Play stores the gain and resets the counters, then
 * OnFrame calls Fill until all has arrived, and Linger for one more second before the callback is
 * told. A new Play replaces whatever was running.
 */
#include "features/war_chess/pages/level_up/WCExpBar.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableConfig.h"

static Class<WCExpBar> wcExpBarEntry{"WCExpBar"};

int WCExpBar::GetMaxExp(int level) { return std::max(TableWarChessBlo::GetHeroExpByLevel(level), 0); }
bool WCExpBar::IsBeyondMaxLv(int level) { return level >= 1 && !TableWarChessBlo::GetHeroLv(level); }

// A level that takes nothing shows a full bar, which also avoids dividing by zero.
void WCExpBar::SetExpBar(float cur, float max) { expBar = max > 0 ? cur / max : 1; }
void WCExpBar::SetExpText(int value) { expText = fmt::format("+{}", value); }

void WCExpBar::Play(const Gain& gain, Callback<void()> onEnd) {
  const float slowest = TableConfig::warChessExpBarMinSpeed, longest = TableConfig::warChessExpBarMaxTime;
  const auto all = static_cast<float>(gain.gain);
  played = gain;
  _onEnd = std::move(onEnd);
  _nowLv = gain.level;
  _nowExp = static_cast<float>(gain.exp);
  _nowAddExp = 0;
  // A gain of 260 with a longest time of 2 seconds runs at 130 a second, or faster if the slowest
  // speed is higher.
  _expAddPerSecond = longest > 0 ? std::max(slowest, all / longest) : all;
  _playing = true;
  _endLastTime = 1;
  SetExpText(gain.isFixedExpNum ? gain.gain : 0);
  SetExpBar(_nowExp, static_cast<float>(GetMaxExp(_nowLv)));
  node.SetActive(true);
}

void WCExpBar::OnFrame() {
  const float seconds = TheClock().delta;
  if (_playing) {
    _playing = !Fill(_expAddPerSecond * seconds);
  } else if (_endLastTime > 0) {
    Linger(seconds);
  }
}

bool WCExpBar::Fill(float step) {
  const auto all = static_cast<float>(played.gain);
  // The last step is cut, so the sum never passes the gain.
  step = std::min(step, all - _nowAddExp);
  _nowAddExp += step;
  _nowExp += step;
  bool isFull = false;
  auto needed = static_cast<float>(GetMaxExp(_nowLv));
  // One step may cross several levels: 300 at a level that takes 100 leaves 200 for the next; if
  // that takes 150, 50 remain. An exactly full bar doesn't roll over yet.
  while (!isFull && _nowExp > needed) {
    // Without a next level the bar stays full and the rest of the gain is dropped.
    isFull = IsBeyondMaxLv(_nowLv + 1);
    _nowExp = isFull ? needed : _nowExp - needed;
    if (!isFull) needed = static_cast<float>(GetMaxExp(++_nowLv));
  }
  SetExpBar(_nowExp, needed);
  if (!played.isFixedExpNum) SetExpText(ToInt(_nowAddExp));
  return isFull || _nowAddExp >= all;
}

void WCExpBar::Linger(float seconds) {
  if ((_endLastTime -= seconds) > 0) return;
  if (played.needAutoHide) node.SetActive(false);
  // Emptied before the call, so that a callback which calls Play again keeps its new _onEnd.
  const auto told = std::exchange(_onEnd, {});
  if (told) told();
}
