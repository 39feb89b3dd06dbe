/*
 * Shows a mission that was taken on, with the buttons its state allows, and asks the server again
 * when its time is up. Time can be bought off with items: the panel reports how many were spent,
 * the timer runs faster for that long, and its end brings a new question. The list may change
 * while the panel is open, so the answer is matched to its mission by guid.
 */
#include "features/expeditions/lists/InExecutionCell.h"

#include "battle/results/PopIn.h"
#include "data/player/StaticData.h"
#include "features/expeditions/Events.h"
#include "features/expeditions/ExpeditionPage.h"
#include "features/expeditions/lists/InExecutionSkipPannel.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/GlobalLazyMessageManager.h"

void InExecutionCell::SetData(const Expedition::Mission& mission, bool wasJustGivenUp) {
  using enum msg::NewExpeditionState;
  ShowMission(mission);
  const int state = mission->state;
  const bool isUnderWay = state == DOING;
  timer.SetActive(isUnderWay);
  giveUpBtn.SetActive(isUnderWay);
  skipBtn.SetActive(isUnderWay);
  getRewardBtn.SetActive(state == FINISH);
  done.SetActive(state == REWERD);
  giveUpIcon.SetActive(state == DROPED);
  // Only a mission given up just now gets the stamp's entrance; one given up earlier simply shows
  // the icon.
  if (wasJustGivenUp) StampIn(*giveUpIcon);

  // The server may take a moment longer than the clock.
  constexpr int64_t patience = 1000;
  timer->Init(mission->endTime, {this, &InExecutionCell::OnPlayAnimFinish});
  askAt.reset();
  // Never sooner than a second from now: if the time is up but the server still says DOING, the
  // page asks once a second and not in every frame. With 400 milliseconds left, it asks after
  // 1000.
  if (isUnderWay) askAt = std::max(int64_t{mission->endTime}, ServerTimerTool::CurrentUTCJavaTime() + patience);
}

void InExecutionCell::OnFrame() {
  if (!askAt || ServerTimerTool::CurrentUTCJavaTime() < *askAt) return;
  // Cleared before asking, so that one SetData leads to one question.
  askAt.reset();
  ShownOn().ShowAgain();
}

void InExecutionCell::OnGetRewards() { ShownOn().AskRewards(missionInfo); }
void InExecutionCell::OnGiveUp() { ShownOn().GiveUp(missionInfo->missionGuid); }
void InExecutionCell::OnCheckDetail() { ShownOn().OpenMission(missionInfo, true); }

// Less time to wait, for items.

void InExecutionCell::OnSkip() {
  const auto item = InExecutionSkipPannel::TimeItem();
  if (Root().GetItemCountById(item.id, item.type) < 1)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("ExpeditionCostNotEnough");
  const int64_t guid = missionInfo->missionGuid;
  // Holds a handle and the guid, because the cell may be gone or show another mission by the time
  // the panel closes.
  const auto tell = [self = Handle(this), guid](int spent) {
    if (self) return self->PlayAnim(guid, spent);
    // Other pages were looked at meanwhile, and the one with the missions was made anew.
    if (auto* page = dynamic_cast<ExpeditionPage*>(PageManager::Instance().CurrentPage())) page->ShowAgain();
  };
  OpenPage<InExecutionSkipPannel>({.endTime = missionInfo->endTime, .missionId = guid, .onClose = tell});
}

// The list may have been drawn anew while the player chose.
void InExecutionCell::PlayAnim(int64_t missionGuid, int itemsSpent) {
  constexpr int64_t perItem = 600'000;
  // If the cell now shows another mission or one no longer under way, there is nothing to animate,
  // and the new state is simply asked for.
  if (missionInfo->missionGuid != missionGuid || !timer->IsActive()) return ShownOn().ShowAgain();
  // Two items take off 1,200,000 milliseconds, which is 20 minutes. This call comes before the
  // mask goes on, because it may first end an earlier run, and that switches the mask off.
  timer->PlayDescAnim(itemsSpent * perItem);
  EventManager::TriggerEvent(CommonEvent::ON_EXECUTION_MASK_ON);
}

void InExecutionCell::OnPlayAnimFinish() {
  EventManager::TriggerEvent(CommonEvent::ON_EXECUTION_MASK_OFF);
  ShownOn().ShowAgain();
}
