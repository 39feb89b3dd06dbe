/*
 * Shows the defeat panel of a run map and passes on what the player picks. ShowBattleResultFial
 * keeps the callback, changes the music volume and starts the timed entrance. FailedNext,
 * registered by name in the class entry, records the choice, sets the volume to 1 and runs the
 * callback.
 */
#include "features/copies/run_map/SceneLoseBattleResult.h"

#include "battle/results/BattleResultBase.h"
#include "battle/results/PopIn.h"
#include "framework/switches/SwitchManager.h"
#include "scene/NetSceneReference.h"

static Class<SceneLoseBattleResult> sceneLoseBattleResultEntry{"SceneLoseBattleResult",
                                                               {{"FailedNext", &SceneLoseBattleResult::FailedNext}}};

void SceneLoseBattleResult::ShowBattleResultFial(Callback<void()> callback) {
  // A second call while the panel is up is dropped, and the first callback stays.
  if (node.Active()) return;
  resultCallback = std::move(callback);
  BattleResultBase::SetMusicVolume(0.7f);
  node.SetActive(true);
  Run(Appear());
}

Routine SceneLoseBattleResult::Appear() {
  const bool mayRecruit = SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Recruit);
  btn3.SetActive(!mayRecruit);
  btn4.SetActive(mayRecruit);
  faildGameObjSecond.SetActive(false);
  StampIn(*faidGameObjFirst);
  co_await Seconds(1.2f);
  PopIn(*faildGameObjSecond);
  co_await Seconds(0.5f);
  // The stamp leaves 1.7 seconds after the start, half a second after the second part came in.
  faidGameObjFirst.SetActive(false);
}

void SceneLoseBattleResult::FailedNext(int failedFly) {
  // Stored before the callback, which leaves the scene.
  NetSceneReference::Instance().lastFightType = BattleSkipType{failedFly};
  BattleResultBase::SetMusicVolume(1);
  // The member is already empty when the callback runs.
  std::exchange(resultCallback, {})();
}

template ClassInfo& ClassInfo::Of<SceneLoseBattleResult>();
