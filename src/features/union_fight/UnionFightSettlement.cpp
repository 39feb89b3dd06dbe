// The end of the fight, and the turns of the camera to a base.
#include "base/Clock.h"
#include "features/chat/ChatMsgData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/UFResultParam.h"
#include "features/union_fight/UFEffects.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraController.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using enum CommonEffectResId;
using enum msg::USFCampType;
using enum msg::USFResultType;
using Fight = UnionFightBattleCtrl;

// Another turn that begins meanwhile takes the camera over without a word, so this does not wait for ever.
static Routine TurnCameraTo(Vec3 place) {
  constexpr float longest = 2;
  auto* camera = CameraController::Instance();
  if (!camera) co_return;
  // The flag is shared because the camera's callback may come after the wait has timed out and
  // this routine is gone. It starts as false. A turn begun at time 10 is waited for until 12 at
  // the latest.
  const auto hasArrived = std::make_shared<bool>();
  camera->RotateCameraTween(place, [hasArrived] { *hasArrived = true; }, EaseMethod::EaseOut);
  co_await Until([hasArrived, end = TheClock().time + longest] { return *hasArrived || TheClock().time >= end; });
}

static Routine TurnToOwnBase(Handle<UnionFightFortressBehaviour> base, bool isRevive) {
  co_await TurnCameraTo(base->GetPosition());
  // The turn takes time, and the base's view may have gone meanwhile, so the handle is asked again
  // before it is used.
  if (!base) co_return;
  auto& effects = CommonEffectManager::Instance();
  const auto& ship = Fight::Instance().SelfPlayer;
  // With exactly two formations and no revival, the second fleet is announced first. The effect at
  // the base follows in both cases.
  const bool hasSecondFleet = ship && ship->formations.size() == 2;
  if (!isRevive && hasSecondFleet) {
    EventManager::TriggerEvent(CommonEvent::UF_Ship_Revive);
    effects.PlayEffectImmediate(UnionSeaFight_Formation_Second, nullptr);
  }
  effects.PlayEffectImmediate(UnionSeaFight_Player_ReviveOnBaseFortress, base->_actorRoot);
}

void Fight::AdjustCameraToFortress(bool isRevive) {
  const auto* base = OwnBase();
  // Nothing turns if the base or its view is missing, which also lets the routine use the base
  // without a test at its start. Run ends the turn together with the visit.
  if (base && base->fortressBhr) Run(TurnToOwnBase(base->fortressBhr, isRevive));
}

static bool IsWon(int result) { return result == USF_RESULT_WIN || result == USF_RESULT_BIG_WIN; }

static CommonEffectResId EffectOf(int result) {
  switch (result) {
    case USF_RESULT_WIN: return UnionSeaFight_BattleWin;
    case USF_RESULT_BIG_WIN: return UnionSeaFight_BattleBigWin;
    case USF_RESULT_FAILED: return UnionSeaFight_BattleLose;
    // Whatever is neither a win nor a defeat is shown as a draw.
    default: return UnionSeaFight_BattleDraw;
  }
}

// The arguments are held by value because the routine goes on long after Apply has returned. The
// result page opens only once the effect is over.
static Routine ShowSettlement(UFResultParam result, Handle<UnionFightFortress> fallen) {
  if (fallen) {
    if (fallen->fortressBhr) co_await TurnCameraTo(fallen->fortressBhr->GetPosition());
    // Tested again, as the fortress may have vanished during the turn of up to two seconds.
    if (fallen) fallen->PlayBoomEffect();
    co_await Seconds(2);
  }
  co_await ShowEffect(EffectOf(result.msg->resultType));
  OpenPage("UFResultPageNew", result);
}

static std::string WordsOfResult(const msg::SCUSFightSettlement& result, msg::USFCampType winner) {
  using enum msg::USFWinReason;
  const std::string name = T(winner == USF_CAMP_RED ? "ufChat_Player_Red" : "ufChat_Player_Blue");
  // The reason is asked before the result. Only where it is neither of these two can a draw lead
  // to the sentence that names no side.
  switch (result.winReason) {
    case WIN_REASON_ALL_PLAYER_DIE: return T("uf_result_3", name);
    case WIN_REASON_BORN_FORTRESS_LOSE: return T("uf_result_2", name);
    default: return result.resultType == USF_RESULT_DOGFALL ? T("uf_result_1") : T("uf_result_0", name);
  }
}

void Fight::Apply(const msg::SCUSFightSettlement& result) {
  if (!IsEnterUnionFight) return;
  SceneUIManager::Instance().ClearAllUI();
  MessageBoxManager::ClearNormal();
  PageManager::Instance().CloseNormalUIs();
  // A replay goes straight to its own page, without the turn to a base and without a line in the
  // chat.
  if (isReplay) return OpenPage("UFPlaybackResultPage", UFResultParam{result});

  const auto rival = SelfCamp == USF_CAMP_BLUE ? USF_CAMP_RED : USF_CAMP_BLUE;
  // A SelfCamp that is not blue counts as red, so there are always two sides to name.
  const auto own = SelfCamp == USF_CAMP_BLUE ? USF_CAMP_BLUE : USF_CAMP_RED;
  const bool isDecided = IsWon(result.resultType) || result.resultType == USF_RESULT_FAILED;
  // If the own camp is blue and the result is a defeat, the loser is blue and the winner red, and
  // the camera turns to the blue base. In a draw these values come out the same, so isDecided
  // keeps any base from blowing up.
  const auto loser = IsWon(result.resultType) ? rival : own, winner = IsWon(result.resultType) ? own : rival;
  Run(ShowSettlement({result}, isDecided ? unitManager->GetBase(loser) : nullptr));
  // The chat line is added at once and does not wait for the routine started above.
  ChatMsgData::AddLocalUFSystemMsg(WordsOfResult(result, winner));
}
