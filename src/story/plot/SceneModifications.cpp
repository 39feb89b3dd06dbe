/*
 * Hides units, interface and music as a plot step asks, and brings them back. Units stay hidden as
 * long as their holds lie in unseen; the music is paused and resumed through a flag. The track is
 * separate: TakeSnapshot must come before RestoreTrack, which does nothing without a snapshot.
 */
#include "story/plot/SceneModifications.h"

#include "framework/events/EventManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameTpManager.h"
#include "story/Events.h"
#include "tables/TablePlot.h"

void SceneModifications::TakeSnapshot() { bgmStateSnapshot = CommonAudioManager::Instance().SnapshotBgm(); }

void SceneModifications::Apply(const TablePlot& step) {
  std::vector<Hold> wanted;
  if (step.hideNpc == 1) {
    wanted = {GameNpcManager::Instance().Hide(), GameTpManager::Instance().Hide(), GamePickManager::Instance().Hide(),
              GameMonsterManager::Instance().Hide()};
  }
  if (step.hidePlayer == 1) wanted.push_back(GamePlayerManager::Instance().HidePlayer());
  if (step.hideOtherPlayers == 1) wanted.push_back(GamePlayerManager::Instance().Hide());
  // The new holds are taken before the old ones are let go, so what two steps in a row both hide
  // stays hidden in between.
  unseen = std::move(wanted);
  SetUiVisibility(step.hideUI != 1);
  SetBgmActive(step.disableBgm != 1);
}

void SceneModifications::SetUiVisibility(bool visible) {
  EventManager::TriggerEvent(visible ? CommonEvent::On_PlotShowTownPage : CommonEvent::On_PlotHideTownPage);
}

void SceneModifications::SetBgmActive(bool active) {
  // Acts only on a change, so two steps that both silence the music pause it once, and it is
  // resumed only if it was paused here.
  if (std::exchange(hasPausedBgm, !active) == !active) return;
  auto& audio = CommonAudioManager::Instance();
  if (active) {
    audio.ResumeBgm();
  } else {
    audio.PauseBgm();
  }
}

void SceneModifications::RestoreTrack() const {
  if (bgmStateSnapshot) CommonAudioManager::Instance().RestoreBgm(*bgmStateSnapshot);
}

void SceneModifications::RestoreModifications() {
  unseen.clear();
  SetUiVisibility(true);
  SetBgmActive(true);
}
