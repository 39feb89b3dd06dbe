#include "features/union_fight/replays/CDNUSFNetTrigger.h"

#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

template <class M>
static bool ApplyIfIs(const Message& message) {
  const M* told = message.As<M>();
  if (told) UnionFightBattleCtrl::Instance().Apply(*told);
  return told;
}

template <class... M>
static void ApplyOneOf(const Message& message) {
  (ApplyIfIs<M>(message) || ...);
}

// What the server told only the player who recorded it is left out. Nothing comes before the fight is entered, and that
// happens once: a damaged file that asks for more would keep the client busy for ever.
void CDNUSFNetTrigger::ReceiveMsg(const CDNPacket& packet) {
  auto& fight = UnionFightBattleCtrl::Instance();
  const bool isBeginning = packet.body.As<msg::SCUSFPlayerEnter>(),
             isPlaying = fight.IsEnterUnionFight && fight.isReplay;
  if (isBeginning == isPlaying) return;
  if (isBeginning && (fight.IsEnterUnionFight || !fight.EnterUFReplay())) {
    return ReadZipFileToReplayManager::Instance().StopRead();
  }
  ApplyOneOf<msg::SCUSFPlayerEnter, msg::SCUSFUnitStateChange, msg::SCUSFightStateChange, msg::SCUSFightSettlement,
             msg::SCUSFUnitProChange, msg::SCUSFCampInfoChange, msg::SCUSFUnitBuffChange, msg::SCUSFPlayerBattleResult,
             msg::SCUSFPlayerSwitchFormation, msg::SCUFFortressPromotionBegin, msg::SCUFFortressPromotionComplete,
             msg::SCUFFortressAttack, msg::SCUSFCampPromotionInfoChange>(packet.body);
}

void CDNUSFNetTrigger::OnComplete(bool success) {
  if (!success) Tip(T("Replay_Unreadable"));
}
