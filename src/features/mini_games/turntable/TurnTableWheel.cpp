/*
 * Lays prizes around a circle, moves a pointer to the one drawn and blinks it before reporting
 * back. RefreshUIItem has to come before Spin, which looks for its target among the positions
 * noted there. Spin sets the goal, OnFrame brings the angle up to it and lights the field below,
 * and ShowTwo ends the turn with the callback.
 */
#include "features/mini_games/turntable/TurnTableWheel.h"

#include "base/Clock.h"
#include "common/Sounds.h"

static Class<TurnTableWheel> turnTableWheelEntry{"TurnTableWheel"};

void TurnTableWheel::InitItems() {
  for (const auto& root : listIconsRoot) {
    auto& cell = itemTurnCell.Copy(root);
    cell.node.rect->SetAnchored({});
    cell.node.SetLocalScale(Vec3::one * 0.9f);
    listIcons.emplace_back(cell);
  }
  runningAgl = 0;
  SetDiretion(0);
  Light(0);
}

void TurnTableWheel::RefreshUIItem(std::vector<msg::Ref<msg::TurnTableItem>> items) {
  if (listIcons.empty()) InitItems();
  // Sorted, position p lands on icon p - 1 as long as positions run from 1 without gaps; the angle
  // in Spin counts on that.
  std::ranges::stable_sort(items, {}, [](const auto& item) { return +item->position; });
  pos_Cell.clear();
  for (size_t i = 0; i < std::min(items.size(), listIcons.size()); ++i) {
    listIcons[i]->SetData(*items[i]);
    pos_Cell[items[i]->position] = listIcons[i];
  }
}

bool TurnTableWheel::Spin(int position, Callback<void()> then) {
  constexpr float turns = 3;
  const auto found = pos_Cell.find(position);
  if (found == pos_Cell.end()) return false;
  Reset();
  whenStopped = std::move(then);
  stopCell = found->second;
  // Position 4 stops at 90 + 1080 = 1170 degrees.
  curStopTime = angleOne * static_cast<float>(position - 1) + turns * wholeTurn;
  startTween = true;
  return true;
}

void TurnTableWheel::Reset() {
  startTween = false;
  blinking.Stop();
  blinking = {};
}

void TurnTableWheel::OnFrame() {
  constexpr float leastSpeed = 0.05f;  // so that it arrives
  if (!startTween) return;
  const float speed = std::max(timeOneSpeed->At(runningAgl / curStopTime), leastSpeed);
  runningAgl = std::min(runningAgl + TheClock().delta * runSpeed1 * speed, curStopTime);
  SetViewState(runningAgl);
  if (runningAgl < curStopTime) return;
  startTween = false;
  const float rest = std::fmod(curStopTime, wholeTurn);
  // Goes below zero but keeps the direction: after 1170 it is 90 - 360 = -270.
  runningAgl = rest > 0 ? rest - wholeTurn : 0;  // the next turn begins where this one ended
  blinking = Run(ShowTwo(stopCell));
}

int TurnTableWheel::GetCurItemByOffset(float angle) const {
  const float within = std::fmod(angle <= 0 ? angle + wholeTurn : angle, wholeTurn);
  // Rounds to the nearest field: 15 degrees gives 0, 16 gives 1, and 350 gives 12, which wraps to
  // 0.
  return static_cast<int>(std::ceil(within / (angleOne / 2))) / 2 % static_cast<int>(listIcons.size());
}

void TurnTableWheel::SetDiretion(float angle) { dirObj->SetLocalEuler({0, 0, -angle}); }

void TurnTableWheel::SetViewState(float angle) {
  const auto below = static_cast<size_t>(GetCurItemByOffset(angle));
  if (!listIcons[below]->IsOn()) {
    CommonMethod::PlayUIAudio("WheelSpin");
    Light(below);
  }
  SetDiretion(angle);
}

void TurnTableWheel::Light(size_t which) {
  for (size_t i = 0; i < listIcons.size(); ++i) listIcons[i]->Toggle(i == which);
}

Routine TurnTableWheel::ShowTwo(Handle<ItemTurnCell> stopped) {
  // An even count leaves the light as it was; 4 changes, 0.2 seconds apart, take 0.8.
  for (int i = 0; i < interralCount; ++i) {
    stopped->Toggle(!stopped->IsOn());
    co_await Seconds(interralTime);
  }
  // Emptied before the call, so that the callback can start a turn with one of its own.
  const auto then = std::exchange(whenStopped, {});
  blinking = {};
  then();
}
