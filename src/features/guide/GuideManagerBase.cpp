#include "features/guide/GuideManagerBase.h"

#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "engine/templates/Class.h"
#include "features/guide/Events.h"
#include "features/guide/GuideMaskQx.h"
#include "features/guide/GuideSteps.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/guide/TableGuideBlo.h"
#include "features/tasks/Events.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "protocol/common.h"
#include "protocol/guide.h"
#include "render/cameras/CameraGuster.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "story/Events.h"
#include "tables/TableConfig.h"

static Class<GuideManagerBase> guideManagerEntry{"GuideManager"};

GuideManagerBase::GuideManagerBase() : mask(this, "GuildMask") {}

GuideMaskQx* GuideManagerBase::GuideMask() { return instance ? instance->mask.Get() : nullptr; }
// From its first sign on.
static bool IsFighting() {
  const auto& scene = SceneManager::Instance().currentScene;
  return BattleViewManager::enabled() || (scene && scene->IsBehindBattle());
}
bool GuideManagerBase::WaitsForFight() { return Running() && !instance->isOfFight && IsFighting(); }
bool GuideManagerBase::IsGuideComplete(int guideId) {
  return !instance || std::ranges::count(instance->uncompleteGuideIds, guideId) == 0;
}
void GuideManagerBase::SetGuideComplete(int guideId) {
  if (instance) std::erase(instance->uncompleteGuideIds, guideId);
}
int GuideManagerBase::UnfinishedGuideCount() {
  return instance ? static_cast<int>(instance->uncompleteGuideIds.size()) : 0;
}

// --- from login to login

void GuideManagerBase::Initialize(Callback<void()> initEndCallback) {
  if (!instance || instance->inited) return initEndCallback();
  instance->loading = CoroutineManager::Instance().Run(instance->Load(std::move(initEndCallback)));
}

// Without an answer the game goes on without guides.
Routine GuideManagerBase::Load(Callback<void()> initEndCallback) {
  mask->BlockPlayerControl();
  const auto completed = co_await Ask(msg::CSGetCompletedGuides{});
  mask->ReleasePlayerControl();
  if (!completed) co_return initEndCallback();

  auto& flags = QxGuideFlagManager::Instance();
  flags.ResetAllkeys();
  for (const auto& mark : completed->guideMarks) {
    if (const auto value = text::Parse<bool>(mark->value)) flags.SetFlagValue(mark->key, *value, false);
  }
  Listen();
  EventManager::TriggerEvent(CommonEvent::ON_GUIDE_INIT);
  PlayerSDKNeedData::Instance().guideAllCount = static_cast<int>(TableGuideBlo::GetAll().size());
  TakeUp(completed->guideIDs);
  initEndCallback();
  triggers.InitTrigger(uncompleteGuideIds);
  triggers.StartTriggers();
  inited = true;
}

void GuideManagerBase::Listen() {
  using namespace CommonEvent;
  session.End();
  On(&GuideManagerBase::RecvSkipGuide);
  On(&GuideManagerBase::RecvSyncGuideId);
  On(On_SceneEntered, &GuideManagerBase::RestartGuide);
  On(On_BeginBattle, &GuideManagerBase::MakeWayForFight);
  On(ON_TASK_TASKLIST_UPDATE_DONE, [this] { MakeSureTriggerFinish(); });
  On(ON_PLOT_PRE_BEGIN, [this](int /*plotSeqId*/) { HideBehindPlot(true); });
  On(ON_PLOT_CANCELLED, [this](int /*plotSeqId*/) { HideBehindPlot(false); });
  On(ON_PLOT_END, [this](int plotSeqId) {
    HideBehindPlot(false);
    if (plotSeqId == TableConfig::recruitGuidePlotSeqId)
      QxGuideFlagManager::Instance().SetFlagValue("RecruitGuidePlotEnd", true, false);
  });
}

void GuideManagerBase::TakeUp(const std::vector<int>& completedIds) {
  uncompleteGuideIds.clear();
  for (const TableGuide* guide : TableGuideBlo::GetAll()) {
    if (std::ranges::count(completedIds, guide->guideId) == 0) uncompleteGuideIds.push_back(guide->guideId);
  }
}

void GuideManagerBase::Uninitialize() {
  if (!instance) return;
  instance->loading.Stop();
  instance->AbortGuide();
  instance->triggers.RemoveAllTriggers();
  instance->uncompleteGuideIds.clear();
  instance->session.End();
  instance->node.SetActive(true);
  if (std::exchange(instance->inited, false)) EventManager::TriggerEvent(CommonEvent::ON_GUIDE_UNINIT);
}

void GuideManagerBase::OnDestroy() {
  loading.Stop();
  playing.Stop();
  session.End();
}

// A cutscene, or a mode's own lesson, may have ended with the scene.
void GuideManagerBase::RestartGuide() {
  node.SetActive(true);
  isOfFight = false;
  if (!inited || curTableGuide) return;
  mask->ReleasePlayerControl();
  triggers.StartTriggers();
}

void GuideManagerBase::HideBehindPlot(bool isPlaying) { node.SetActive(!isPlaying); }

// One that belongs to a fight goes on there, also after a lost line.
void GuideManagerBase::MakeWayForFight() {
  if (curTableGuide && !isOfFight) mask->ReleasePlayerControl();
}

void GuideManagerBase::RecvSyncGuideId(const msg::SCSyncGuideIds& push) {
  if (!curTableGuide) TakeUp(push.guideIDs);
}

// Goals may have come after their guides were done.
void GuideManagerBase::MakeSureTriggerFinish() const {
  std::vector<int> completed;
  for (const TableGuide* guide : TableGuideBlo::GetAll()) {
    if (IsGuideComplete(guide->guideId)) completed.push_back(guide->guideId);
  }
  GuideTriggerManger::EnSureTriggerFinish(completed);
}

// --- a guide

void GuideManagerBase::StartGuide(int guideId, int stepId, bool stopAllTrigger) {
  if (!instance || !instance->inited) return;
  if (stopAllTrigger) instance->triggers.StopTriggers();
  if (instance->curTableGuide) instance->AbortGuide();
  instance->isOfFight = BattleViewManager::enabled();  // one that begins behind its first sign waits
  instance->playing = CoroutineManager::Instance().Run(instance->Play(guideId, stepId));
}

Routine GuideManagerBase::Play(int guideId, int stepId) {
  while ((curTableGuide = TableGuideBlo::GetById(guideId))) {
    if (CameraGuster* gestures = CameraGuster::Instacne()) gestures->ResetGuster(true);
    while ((curStep = TableGuideStepBlo::GetByIndexAndId(guideId, stepId))) {
      co_await PlayGuideStep(*curStep);
      co_await NextFrame();  // it may have begun another guide, which ends this one here
      mask->ReleasePlayerControl();
      if (stepId == curTableGuide->keyStep) co_await PassKeyStep(guideId, curTableGuide->trustClient == 1);
      ++stepId;
    }
    SetGuideComplete(guideId);
    if (curTableGuide->hasNextGuide != 1) break;
    triggers.StopTriggers();  // no other guide may come between
    guideId = curTableGuide->nextGuideId;
    stepId = curTableGuide->nextGuideStepId;
    co_await NextFrame();
  }
  curTableGuide = nullptr;
  curStep = nullptr;
  triggers.StartTriggers();
}

// A guide that the server has not heard of comes back with the next login.
Routine GuideManagerBase::PassKeyStep(int guideId, bool trustClient) {
  if (trustClient) {
    Log::Info("发送引导完成:{}", guideId);
    const auto reply = co_await Ask(msg::CSCompleteGuide{.guideID = guideId});
    if (!reply) co_return;
  }
  Log::Info("客户端标记引导结束 ID{}", guideId);
  triggers.MarkTriggerFinish(guideId);
}

void GuideManagerBase::AbortGuide() {
  playing.Stop();
  triggers.StopTriggers();
  curTableGuide = nullptr;
  curStep = nullptr;
  mask->ReleasePlayerControl();
}

void GuideManagerBase::MarkGuideCompleteAndSync(int guideId) {
  SetGuideComplete(guideId);
  Ask(msg::CSCompleteGuide{.guideID = guideId});
}

void GuideManagerBase::SkipGuide() {
  if (!curTableGuide || !curStep) return;
  if (curStep->stepId > curTableGuide->keyStep) {
    Tell(msg::CSSkipGuide{.guideID = curTableGuide->guideId});
  } else {
    EndSkipped();
  }
}

void GuideManagerBase::SkipAllGuides() {
  if (!curTableGuide) return;
  uncompleteGuideIds.clear();
  AbortGuide();
}

void GuideManagerBase::RecvSkipGuide(const msg::SCSkipGuide& /*reply*/) {
  if (curTableGuide) EndSkipped();
}

void GuideManagerBase::EndSkipped() {
  SetGuideComplete(curTableGuide->guideId);
  AbortGuide();
  triggers.StartTriggers();
}
