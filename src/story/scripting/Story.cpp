/*
 * Takes a story from waiting, through running, to its end, and back to waiting if it repeats.
 * Conditions report to OnConditionReached, which strikes them off and announces the beginning;
 * cells advance only in Update, which ends the story once the last is gone. The templates keep the
 * full sets while the working lists shrink, so a repeat can fill them again. Release breaks a
 * story off at any stage and leaves it without cells, which counts as over.
 */
#include "story/scripting/Story.h"

#include "common/Controls.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "scene/SceneManager.h"
#include "story/Events.h"
#include "story/StoryManager.h"

namespace {
bool IsInRunMap() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene && scene->SceneType == msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID;
}

void LeaveFixedCamera() {
  if (!CameraTools::Exists()) return;
  auto& cameras = CameraTools::Instance();
  const bool isFixed = cameras.CurrentCameraType() == CameraTools::CameraType::MainRaidCamera;
  if (isFixed) cameras.SwitchSceneCamera(true, false);
}
}

Story::Story(StorySettings given, Cells givenCells, Conditions givenConditions)
    : settings(std::move(given)),
      cellTemplate(std::move(givenCells)),
      conditionTemplate(std::move(givenConditions)),
      cells(cellTemplate) {
  Await();
}

void Story::Await() {
  // The working list is filled before any condition listens, since a report strikes its sender off
  // that list. The loop walks the template, which a report does not change.
  conditions = conditionTemplate;
  for (const auto& condition : conditionTemplate) {
    condition->SetConditionReachedCallback({this, &Story::OnConditionReached});
  }
}

void Story::RegisterStoryConfigId(int id) {
  for (const auto& cell : cellTemplate) cell->storyConfigId = id;
}

void Story::Prepare() {
  for (const auto& cell : cellTemplate) cell->Prepare();
}

bool Story::IsConditionReached() const {
  // With three conditions, one report leaves two: 2 < 3 is enough for "or", while "and" waits
  // until none is left. With no conditions at all, "and" holds at once and "or" never does.
  return settings.condition_and ? conditions.empty() : conditions.size() < conditionTemplate.size();
}

void Story::TakeControl() {
  CommonMethod::SetJoystickEnable(false);
  player = CommonMethod::HoldPlayer();
  if (IsInRunMap()) CommonMethod::HideJoystick();
}

void Story::GiveControlBack() {
  player = {};
  CommonMethod::SetJoystickEnable(true);
  CommonMethod::ShowJoystick();
}

void Story::Tell(StoryMsgId what) const {
  EventManager::TriggerEvent(CommonEvent::On_StoryMsg, StoryMessage{this, what});
}

void Story::OnConditionReached(StoryCondition& reached) {
  std::erase_if(conditions, [&](const auto& condition) { return condition.get() == &reached; });
  if (!IsConditionReached()) return;
  if (settings.disableMainRole) {
    TakeControl();
  } else {
    GiveControlBack();
  }
  Tell(StoryMsgId::StoryBegin);
}

void Story::Update(float seconds) {
  if (!IsConditionReached() || cells.empty()) return;
  isRunning = StoryManager::Instance().isInStory = true;
  // Walks a copy, because a cell's work may release this story and clear the list; the copy also
  // keeps the cells alive until the loop is left.
  for (const auto& cell : Cells(cells)) {
    const bool works = Guarded("a story's command", [&] { cell->Update(seconds); });
    // A command that fails is dropped like a finished one, so it cannot hold up the end of the
    // story.
    if (!works || cell->IsFinished()) std::erase(cells, cell);
    if (!isRunning) return;  // it was released by what it did
  }
  if (cells.empty()) End();
}

void Story::End() {
  isRunning = StoryManager::Instance().isInStory = false;
  GiveControlBack();
  if (settings.forceShowUI && IsInRunMap()) EventManager::TriggerEvent(CommonEvent::On_ShowTownPage, true);
  if (settings.resetCamTrigger) EventManager::TriggerEvent(CommonEvent::On_ResetSceneCameraTriggerState);
  Tell(StoryMsgId::StoryEnd);
  // Without a repeat the list stays empty, which tells the collection to release the story. A
  // repeat restores and resets the cells before the conditions listen again.
  if (!settings.isAwaysExist) return;
  cells = cellTemplate;
  for (const auto& cell : cells) cell->Reset();
  Await();
}

// One that is broken off gives back the player and the camera, too.
void Story::Release() {
  Tell(StoryMsgId::StoryBeforeRelease);
  // The hold on the player counts as well: it is taken when the conditions are met, before the
  // first Update sets isRunning.
  if (std::exchange(isRunning, false) || player) {
    StoryManager::Instance().isInStory = false;
    GiveControlBack();
    LeaveFixedCamera();
  }
  // The templates are walked here, because finished cells have left the working list but may still
  // have something lasting to end.
  for (const auto& cell : cellTemplate) cell->Release();
  for (const auto& condition : conditionTemplate) condition->Release();
  cells.clear();
  conditions.clear();
}

void StoryCollection::Prepare() {
  for (const auto& story : storyList) story->Prepare();
}

void StoryCollection::Update(float seconds) {
  for (const auto& story : std::vector(storyList)) {
    story->Update(seconds);
    // Erasing also tells whether the story was still listed. A count of 0 means that the list was
    // cleared during its update, and Clear has released it already.
    if (!story->IsStoryOver() || std::erase(storyList, story) == 0) continue;
    story->Release();
    if (storyList.empty()) EventManager::TriggerEvent(CommonEvent::On_StoryMsg, StoryMessage());
  }
}

void StoryCollection::Clear() {
  // The list is emptied first, so whoever hears of a release finds no stories left in it.
  for (const auto& story : std::exchange(storyList, {})) story->Release();
}
