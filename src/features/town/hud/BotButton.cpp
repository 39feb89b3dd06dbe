/*
 * Runs the button for automatic hunting in the field, with the hints beside it and the effects
 * that follow a hunt's battle or a convoy. Events drive it: a change of the bot's state redraws
 * the icon and the convoy hints, while path and battle hints are switched by events of their own.
 * OnEnable listens first and then draws the present state. One-time convoy effects wait as flags
 * in BountyHuntManager until RefreshPlayerConvoyTips takes them.
 */
#include "features/town/hud/BotButton.h"

#include "battle/results/screens/FieldBotResult.h"
#include "data/player/PlayerData.h"
#include "features/automatic_play/Events.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/Events.h"
#include "features/team/TeamTools.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "story/PlotManager.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/PageManager.h"

using namespace UIEffectResId;

static Class<BotButton> botButtonEntry{"BotButton"};

// Without a player object the answer is no.
static bool IsHostIn(int64_t states) {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  return host && host->InState(states);
}

void BotButton::OnEnable() {
  On(CommonEvent::ON_BOT_STATE_CHANGE, &BotButton::OnBotStateChange);
  On(CommonEvent::ON_BOT_AutoPath, &BotButton::SetAutoPathTips);
  On(CommonEvent::ON_BOT_Battle, &BotButton::SetBattleTips);
  On(CommonEvent::ON_BOT_BattleResult, &BotButton::FieldBotBattleResult);
  for (const auto event : {CommonEvent::On_PlayerConvoyStart, CommonEvent::On_PlayerConvoyEnd,
                           CommonEvent::On_PlayerBeConvoyStart, CommonEvent::On_PlayerBeConvoyEnd}) {
    On(event, &BotButton::RefreshPlayerConvoyTips);
  }
  OnBotStateChange();
}

void BotButton::OnBotStateChange() {
  SetBotIcon();
  RefreshPlayerConvoyTips();
}

void BotButton::SetBotIcon() {
  const bool isBotting = LogicBotManager::bottingState();
  botImageKit.SetActive(!isBotting);
  bottingBattle.SetActive(isBotting);
  // While the bot runs, the path and battle hints are left to their own events; once it stops they
  // are cleared here, so that none lingers.
  if (isBotting) return;
  SetAutoPathTips(false);
  SetBattleTips(false);
  botImageKit = BotKitIcon::OffBoting;
}

// The first check that fails answers with its own message and ends the call: closed feature,
// following a team, convoy, and last the wrong kind of scene. The page opens in wild scenes alone.
void BotButton::OnClickHangUp() {
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStates("Bot")) return switches.CreateMessagePropTips("Bot");
  if (TeamTools::PlayerIsFollowing()) return Tip(T("NotBottingIsFollowing"));
  if (IsHostIn(ActionState_Convoy | ActionState_BeConvoy)) return Tip(T("ConvoyCannotBotMonster"));
  const auto scene = SceneManager::CurrentSceneType();
  if (scene == msg::SceneMapTypeEnum::MAP_TYPE_WILD) return OpenPage("NewBotMonster");
  Tip(T("CanNotBotArea"));
}

void BotButton::FieldBotBattleResult(const msg::SCSceneBattleResult& result) {
  if (!result.bot) return;
  // The effects are for the town page in front; the check for a new level below runs either way.
  if (IsInFront("TownPage")) {
    UIEffectManager::PlayEffectQueue(EffectId_BotBattle_Success, nullptr, {}, UIEffectQueueId::BOT_EFFECT);
    UIEffectManager::PlayEffectQueue(
        EffectId_FieldBotBattleResult, nullptr,
        [result](Node& effect) {
          if (Rect* rect = effect.rect) {
            rect->SetAnchors({0.5f, 0}, {0.5f, 0});
            rect->SetAnchored({0, 128});
          }
          if (auto* shown = effect.GetBelow<FieldBotResult>(true)) shown->SetData(result);
        },
        UIEffectQueueId::BOT_EFFECT);
  }
  Me().CheckLevelUp();
}

// Being the convoyer wins over being convoyed, so the two hints are never lit together.
void BotButton::RefreshPlayerConvoyTips() {
  auto& hunt = BountyHuntManager::Instance();
  ConvoyTips.SetActive(hunt.IsPlayerInConvoy);
  BeConvoyTips.SetActive(!hunt.IsPlayerInConvoy && hunt.IsPlayerInBeConvoy);

  const auto play = [](int effect) { UIEffectManager::PlayEffectImmediate(effect); };
  // Each exchange reads a flag and clears it, so an effect plays once however often this method
  // runs. A flag raised while the button was disabled is picked up by the next OnEnable.
  if (std::exchange(hunt.ShouldShowConvoyBegin, false)) play(EffectId_Renwu_Kaishiyasong);
  if (std::exchange(hunt.ShouldShowConvoyEnd, false)) {
    // The closing effect waits for the plot sequence to end, or it would play over the story.
    PlotManager::Instance().PlayPlotSequences(
        {.plotSeqId = TableConfig::convoyPlotSeqId, .onEndAction = [play] { play(EffectId_Renwu_Yasongwancheng); }});
  }
  if (std::exchange(hunt.ShouldShowRescueSuccess, false)) play(EffectId_Renwu_Jiejiuchenggong);
  if (std::exchange(hunt.ShouldShowRescueFailed, false)) play(EffectId_Renwu_Jiejiushibai);
}
