/*
 * Loads one auto-chess round from a recording. The room arrives first and is taken into the view,
 * then the finish callback starts the Load routine, which sets the camera, loads panel and units,
 * shows the opening and makes the entrance. A finish without a room goes to the result instead.
 */
#include "battle/states/ResLoadStateAutoChess.h"

#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/cameras/rigs/FixedBattleCamera.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/replays/FightReplayManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "framework/effects/CommonEffectResId.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/Positions.h"
#include "tables/TableSceneFight.h"

namespace {
constexpr float PlayBeginEffectDelay = 0.8f, PlayBeginEffectAfterDelay = 0.8f;

void PartClouds() {
  if (LoadingPanel* panel = LoadingPanel::Instance()) panel->HiedCloudMask(0.5f);
}
}

void ResLoadStateAutoChess::OnRepalyDataCallback(const msg::Ref<msg::FightRoom>& fightData) {
  hasRoom = true;
  TakeRoom(fightData);
}

void ResLoadStateAutoChess::OnReplayDataFinishCallback() {
  // The flag is used up here, so every finish needs a room of its own and an old one is not loaded
  // again.
  if (std::exchange(hasRoom, false)) {
    // Kept in loading so that Leave can stop it halfway.
    loading = viewCtrl.manager.Run(Load());
  } else {
    viewCtrl.Result();
    PartClouds();
  }
}

Routine ResLoadStateAutoChess::Load() {
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle::Fixed);
  auto* rig = dynamic_cast<FixedBattleCamera*>(BattleViewManager::battleCamera());
  // Both the board's camera and the fixed rig are needed; if either is missing, the cameras stay
  // as they are.
  if (auto* board = AutoChessCamera::Ins(); board && rig) {
    rig->ChangeOutCamera(board->acCamera);
    SceneUIManager::Instance().SetCamera(SceneUICameraType::ThreeD, board->acCamera);
  }
  co_await LoadPanel();

  const TableSceneFight* dictScene = tableSceneFightDao.GetById(viewCtrl.GetFightMapId());
  // Without a scene row the units stand around a default position.
  co_await LoadUnits(dictScene ? CommonMethod::GetPosition(dictScene->SceneFightCenter) : Vec3());
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_BEGIN_FIGHT_COUNT_DOWN);

  // A round that is catching up keeps its clouds and skips the opening. Otherwise the entrance
  // comes 0.8 + 0.8 = 1.6 seconds after the clouds part, with the effect in the middle.
  if (!FightReplayManager::Instance().IsNeedAcceleratePlay()) {
    PartClouds();
    co_await Seconds(PlayBeginEffectDelay);
    EventManager::TriggerEvent(CommonEvent::ON_PLAY_UI_EFFECT, CommonEffectResId::AC_Rund_Begin);
    co_await Seconds(PlayBeginEffectAfterDelay);
  }
  viewCtrl.Entrance();
}
