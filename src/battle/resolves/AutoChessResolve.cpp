#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/resolves/ChessResolve.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/states/ACShowFightState.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "framework/time/TimerManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

namespace {
using Pieces = void (PlayerEntity::*)(GridType);
void EachSide(Pieces change) {
  const auto& field = EntityManager::Ins();
  if (field.currentPlayer) (field.currentPlayer.get()->*change)(GridType::FightGrid);
  if (field.enemyPlayer) (field.enemyPlayer.get()->*change)(GridType::EnemyGrid);
}

// A round is a replay within the mode. Its units take the place of the pieces that fight, until the board comes back
// behind clouds.
class AutoChessResolve : public ChessResolve {
 public:
  AutoChessResolve() : ChessResolve(FightType::AutoChess, "restobundle/HudBattlePanel") {}

  void Begin() override {
    ChessResolve::Begin();
    HearDuringBattle(CommonEvent::ON_AUTOCHESSS_FIGHT_TIMEOUT, &TimeOutCallBack);
    HearDuringBattle(CommonEvent::ON_ON_FIGHT_REPLAY_TIMEOUT, &TimeOutCallBack);
    AudioTool::Instance().SetAudioValue(CHANNEL_TYPE_AUDIO_EFFECT, 0.5f);
    duringBattle.Add([sounds = Handle(AudioManager::Instance())] {  // they end first where the client ends in a fight
      if (sounds) AudioTool::Instance().SetAudioValue(CHANNEL_TYPE_AUDIO_EFFECT, 1);
    });
    EachSide(&PlayerEntity::GridHeroDisconnectRenderer);
    duringBattle.Add([] { EachSide(&PlayerEntity::GridHeroReconnectRenderer); });
    if (auto* field = FieldRootRenderer::Ins()) field->DestroyHeroShipHidedUnitRenderer();
    MakeRoomForPast();
  }

  // Also where the player has turned to another fight while the clouds were gathering.
  bool End() override {
    ForgetTimer();
    return ChessResolve::End();
  }

  void OnBattleOver(bool, const Any&) override {
    constexpr int cloudsGather = 400;
    ForgetTimer();
    mTimerId = TimerManager::Instance().CreateAndStart(cloudsGather, {this, &AutoChessResolve::OnDelayTimeOver},
                                                       {.autoDestruct = true});
    if (auto* loading = LoadingPanel::Instance()) {
      loading->ShowCloudMask();
      loading->HiedCloudMask(TableConfig::uiMaskHideDelay + 1);
    }
  }

 private:
  static void TimeOutCallBack() {
    if (BattleViewCtrl* battle = CurrentBattle()) battle->Result();
  }

  // An earlier fight was chosen from the list of them, and the board is not set up to be looked at.
  void MakeRoomForPast() {
    if (PageManager::Instance().IsOpen("ChessFightRecordPage")) ClosePage("ChessFightRecordPage");
    auto* camera = AutoChessCamera::Ins();
    if (!camera || AutoChessManager::Ins().GetCurrentStateType() != AutoChessModeState::GameFieldtate) return;
    camera->SwitchCamera(CameraState::LowerFightState);
    duringBattle.Add([camera = Handle(camera)] {
      if (camera) camera->ZoomOutCamera();
    });
  }

  void ForgetTimer() {
    if (mTimerId != -1) TimerManager::Instance().Remove(std::exchange(mTimerId, -1));
  }

  void OnDelayTimeOver(const std::string&) {
    mTimerId = -1;
    AutoChessManager::Ins().OnLeaveFightToEnterField();
    ACShowFightState::EndBattle();
  }

  int mTimerId = -1;
};

const auto autoChessResolveEntry = ResolveEntry::Of<AutoChessResolve>(FightType::AutoChess);
}
