#include "ui/icons/CommonIconCD.h"

#include "base/Clock.h"
#include "data/items/BagCell.h"
#include "engine/templates/Class.h"
#include "framework/time/ServerTimerTool.h"

static Class<CommonIconCD> commonIconCDEntry{"CommonIconCD"};

constexpr float flashSeconds = 0.5f;

float CommonIconCD::TimeLeft() const {
  return static_cast<float>(readyAt - ServerTimerTool::CurrentUTCJavaTime()) / 1000;
}

void CommonIconCD::ResetData() {
  allTime = waitTime = 0;
  phase = Phase::Idle;
}

void CommonIconCD::SetMaskStyle(bool mask) {
  ResetData();  // the icon may have shown another item, which still cools down
  effect->SetActive(false);
  image->node.SetActive(mask);
  image->SetFill(1);
  image->SetType(Image::Type::Sliced);
}

void CommonIconCD::SetCDEffectStyle(const BagCell& cell, Callback<void()> onReady) {
  SetMaskStyle(false);
  callback = std::move(onReady);
  if (!cell.isFill) return;
  readyAt = cell.item->cdTime;
  const float time = TimeLeft();
  if (time <= 0) return;
  allTime = std::max(cell.cellInfo->itemUseCDTime, time);
  phase = Phase::Sweeping;
  image->node.SetActive(true);
  image->SetType(Image::Type::Filled);
  image->SetFill(time / allTime);
}

void CommonIconCD::OnFrame() {
  if (phase == Phase::Sweeping) return Sweep();
  if (phase != Phase::Flashing) return;
  waitTime += TheClock().delta;
  if (waitTime > flashSeconds) SetMaskStyle(false);
}

void CommonIconCD::Sweep() {
  if (const float time = TimeLeft(); time > 0) return image->SetFill(time / allTime);
  phase = Phase::Flashing;
  effect->SetActive(true);
  std::exchange(callback, {})();
}

template ClassInfo& ClassInfo::Of<CommonIconCD>();
