#include "common/SettleWorld.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "common/Events.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/team/TeamTools.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/core/Turns.h"
#include "framework/events/EventManager.h"
#include "startup/loading/CountDown.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static constexpr struct {
  FightType fights;
  bool (*isOn)();
  void (*end)();
} screenModes[] = {
    {FightType::WarChess, [] { return WarChess().warChessData != nullptr; }, Do<&WarChessCopyManager::Reset>},
    {FightType::AutoChess, [] { return FieldRootRenderer::Ins() != nullptr; },
     [] { AutoChessManager::Ins().ClearManager(); }},
    {FightType::UnionSeaFight, [] { return UnionFightBattleCtrl::Instance().IsEnterUnionFight; },
     Do<&UnionFightBattleCtrl::LeaveUnionFight>},
};

void TakeScreen(FightType by) {
  for (const auto& mode : screenModes) {
    if (mode.fights == by || !mode.isOn()) continue;
    TakeTurns({{"the end of a mode", mode.end}, {"its pages", &ClearScreen}});
  }
  if (by != FightType::WarChess) WarChess().Reset();  // the board may only have been asked for
  auto& battles = BattleManager::Instance();
  if (BattleViewManager::enabled() && battles.GetFightType() != by) battles.End0();
}

bool IsScreenTaken() {
  return BattleViewManager::enabled() || std::ranges::any_of(screenModes, [](const auto& mode) { return mode.isOn(); });
}

void SettleWorld(FightType by) {
  TakeScreen(by);
  TeamTools::TeamStopMatch();
  if (auto* countDown = CountDown::Instance()) countDown->BreakCountDown();
  MessageBoxManager::ClearNormal();
  EventManager::TriggerEvent(CommonEvent::ON_STOP_TASK_AUTOMATION, true, true);
}

void ClearScreen() {
  PageManager::Instance().ClearAllModules();
  PageManager::Instance().ClearCache();
  MessageBoxManager::ClearNormal();
}
