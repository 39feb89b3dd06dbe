#include "battle/FightType.h"
#include "common/Prompts.h"
#include "data/player/PlayerRoleData.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "protocol/boss.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/contacts.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "scene/Events.h"
#include "scene/LogicBotManager.h"
#include "scene/NetSceneReference.h"
#include "startup/GameMain.h"
#include "ui/boxes/MessageBox.h"
#include "ui/pages/PageManager.h"

static void OnSceneBattleResult(const msg::SCSceneBattleResult& result) {
  EventManager::TriggerEvent(CommonEvent::ON_BOT_NEXT);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_BattleResult, result);
  if (LogicBotManager::bottingState()) EventManager::TriggerEvent(CommonEvent::ON_BOT_AutoPath, true);
  EventManager::TriggerEvent(CommonEvent::ON_BOT_Battle, false);
}

void NetSceneReference::HearFights() {
  On([this](const msg::SCScenePreBattle& fight) {
    if (isSkipBattle) {
      Tell(msg::CSFightSkipRequest{});
    } else {
      GameMain::ToBattle(FightType(fight.fightType));
    }
  });
  On([](const msg::SCTaskEnterFight&) { GameMain::ToBattle(FightType::TaskFight); });
  On([](const msg::SCRaidEnterFight&) { GameMain::ToBattle(FightType::Copy_ReSweep); });
  On([](const msg::SCRescueEnterFight&) { GameMain::ToBattle(FightType::RescueFight); });
  On([](const msg::SCFightExtraPersonBoss&) { GameMain::ToBattle(FightType::ChallengeWorldBoss); });
  On([](const msg::SCSceneBattleResult& result) { OnSceneBattleResult(result); });
  On([](const msg::SCSweepRaidFastFight& sweep) {
    Role().SetChallangeTimes(sweep.curTimes, sweep.buyCount);
    PageManager::Instance().OpenPage("RapidBattleResultPage", sweep, PageLayer::UI_Normal);
  });
  On([](const msg::SCEnterTaskRunRaidFight&) {});  // the copy itself is announced next
  On([this](const msg::SCfriendToEnemyConfirm& asked) { enemyQuestion = {asked.msg, asked.playerIds}; });
}

void NetSceneReference::ShowFriendToEnemyConfirm() {
  const auto asked = std::exchange(enemyQuestion, {});
  if (!asked) return;
  CommonMethod::ShowNormalMessageBox(
      asked->words, IfConfirmed([ids = asked->playerIds] { Tell(msg::CSfriendToEnemyConfirm{.playerIds = ids}); }));
}

void NetSceneReference::SendCSTaskTeamHintTeleport(int taskId, int taskTargetId) {
  Tell(msg::CSTaskTeamHintTeleport{taskId, taskTargetId});
}
