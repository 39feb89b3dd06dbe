#include "ui/effects/FightPowerEffectManager.h"

#include "base/BackgroundJobs.h"
#include "base/CallStack.h"
#include "battle/BattleViewManager.h"
#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "ui/effects/FightPowerEffectController.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/PageManager.h"

namespace {
constexpr int64_t leastShown = 9, mostIgnoredInTown = 3000;

}

void FightPowerEffectManager::InitializeFightPowerListener() {
  session.End();
  On(CommonEvent::ON_FightPowerChanged, &FightPowerEffectManager::OnRecevieFightPowerChanged);
}

void FightPowerEffectManager::DoReset() {
  isDelaying = isMerging = false;
  m_curPlayState = FightPowerPlayState::Always;
  pending.reset();
}

void FightPowerEffectManager::OnRecevieFightPowerChanged(int64_t delta) {
  The<BackgroundJobs>().Add(
      [delta, stack = CallStack()] { Log::Info("触发战斗力变化 :{} \nStk:{}", delta, stack.Text()); });
  pending = {.DeltaValue = delta, .isHiding = isDelaying || isMerging};
}

void FightPowerEffectManager::BeginDelayPlayingGroup() {
  if (std::exchange(isDelaying, true)) {
    Log::Warning("再次调用BeginDelayPlayingGroup前，建议先结束上次的延迟组，尽管这不会发生异常");
  }
}

void FightPowerEffectManager::EndDelayPlayingGroup() {
  if (!std::exchange(isDelaying, false))
    return Log::Warning("必须先调用BeginDelayPlayingGroup开始延迟组，才可以结束。");
  if (pending) pending->isHiding = false;
}

void FightPowerEffectManager::BeginMergeGroup() {
  if (std::exchange(isMerging, true))
    Log::Info("再次调用BeginMergeGroup前，建议先结束上次的延迟组，尽管这不会发生异常");
}

void FightPowerEffectManager::EndMergeGroup() {
  if (!std::exchange(isMerging, false)) return Log::Info(" 必须先调用BeginMergeGroup开始延迟组，才可以结束");
  if (pending) pending->isHiding = false;
}

void FightPowerEffectManager::OnFrame() {
  if (pending && !pending->isHiding) Play(std::exchange(pending, {})->DeltaValue);
}

void FightPowerEffectManager::Play(int64_t delta) {
  if (!PageManager::Exists() || !PageManager::Instance().CurrentPage()) return;
  if (curPlay) curPlay->Clear();
  if (BattleViewManager::enabled() || !CheckEnv(delta)) return;
  const int banner = delta > 0 ? FightPowerIncreaseEffectId : FightPowerDecreaseEffectId;
  curPlay = UIEffectManager::PlayEffectImmediate(banner, &node, [delta](Node& effect) {
    if (auto* counter = effect.GetBelow<FightPowerEffectController>(true)) counter->SetTargetValue(delta);
  });
}

bool FightPowerEffectManager::CheckEnv(int64_t delta) const {
  if (IsInFront("TownPage") && delta > 0 && delta <= mostIgnoredInTown) {
    Log::Info("当前页面为TownPage且差异值在0和3000之间，不播放战斗力特效");
    return false;
  }
  if (std::abs(delta) < leastShown) {
    Log::Info(" 差异值小于9 不播放战斗力特效");
    return false;
  }
  using enum FightPowerPlayState;
  return m_curPlayState == Always || m_curPlayState == (delta > 0 ? OnlyIncrease : OnlyDecrease);
}
