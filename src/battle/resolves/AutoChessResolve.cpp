#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/resolves/ChessResolve.h"
#include "features/auto_chess/AutoChessManager.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "framework/time/TimerManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

namespace {
// A round is a replay within the mode: clouds cover its end, and the board comes back.
class AutoChessResolve : public ChessResolve {
 public:
  AutoChessResolve() : ChessResolve(FightType::AutoChess, "restobundle/HudBattlePanel") {}

  void Begin() override {
    ChessResolve::Begin();
    HearDuringBattle(CommonEvent::ON_AUTOCHESSS_FIGHT_TIMEOUT, &TimeOutCallBack);
    HearDuringBattle(CommonEvent::ON_ON_FIGHT_REPLAY_TIMEOUT, &TimeOutCallBack);
    AudioTool::Instance().SetAudioValue(CHANNEL_TYPE_AUDIO_EFFECT, 0.5f);
    duringBattle.Add([] { AudioTool::Instance().SetAudioValue(CHANNEL_TYPE_AUDIO_EFFECT, 1); });
  }

  void OnBattleOver(bool, const Any&) override {
    constexpr int cloudsGather = 400;
    auto& timers = TimerManager::Instance();
    if (mTimerId != -1) timers.Remove(mTimerId);
    mTimerId = timers.CreateAndStart(cloudsGather, {this, &AutoChessResolve::OnDelayTimeOver}, {.autoDestruct = true});
    if (auto* loading = LoadingPanel::Instance()) {
      loading->ShowCloudMask();
      loading->HiedCloudMask(TableConfig::uiMaskHideDelay + 1);
    }
  }

 private:
  static void TimeOutCallBack() {
    if (BattleViewCtrl* battle = CurrentBattle()) battle->Result();
  }

  void OnDelayTimeOver(const std::string&) {
    mTimerId = -1;
    AutoChessManager::Ins().OnLeaveFightToEnterField();
    BattleManager::Instance().End();
    BattleManager::Instance().UnloadBattleScene();
  }

  int mTimerId = -1;
};

const auto autoChessResolveEntry = ResolveEntry::Of<AutoChessResolve>(FightType::AutoChess);
}
