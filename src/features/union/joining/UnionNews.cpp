/*
 * Handles two messages from the server that can arrive on any page: an invitation to a union and
 * the dismissal from one. UnionNews registers for both in Listen, and each message leads to a box.
 * The answer to an invitation goes back to the server, and the box about a dismissal is tied to
 * leaving the manor.
 */
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "features/union/manor/UnionManor.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

// What a union has to say to the player, wherever they are.
namespace {
void AskToJoin(const msg::SCUnionInviteToPlayer& invitation) {
  // Copies both ids, since the box is answered long after the message's handler has returned. The
  // choice is sent as it comes, so a refusal is reported too.
  const auto answer = [id = invitation.unionId, inviter = invitation.invitePlayerId](int choice) {
    Tell(msg::CSUnionInviteConfirm{.unionId = id, .confirm = choice, .invitePlayerId = inviter});
  };
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("BeInvite2Union", invitation.unionName),
                                       .callback = answer,
                                       .boxType = BoxType::TwoButtom,
                                       .isOpenClose = true});
}

void TellOfDismissal(const msg::SCKickOutUnionToPlayer& told) {
  // The message can name somebody else, or nobody; only the player's own dismissal goes further.
  if (!told.playerUnionInfo || told.playerUnionInfo->playerId != Me().playerId) return;
  const bool isInFight = UnionFightBattleCtrl::Instance().IsEnterUnionFight;  // whose result they may still see
  // A union fight keeps its pages open. Outside one, they are closed, provided the page manager
  // exists already.
  if (PageManager::Exists() && !isInFight) PageManager::Instance().CloseNormalUIs();
  for (const char* hall : {"UnionApplyListPage", "UnionInfoPage"}) ClosePage(hall);  // also while a fight has its place
  // The callback is given without IfConfirmed, unlike in the box that asks whether to leave the
  // manor: here there is nothing to decide.
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = T("BeKickOutUnionTip"), .callback = &UnionManor::OnExitUnionScene});
}

struct UnionNews : LoginData {
  void Listen() override {
    On([](const msg::SCUnionInviteToPlayer& invitation) { AskToJoin(invitation); });
    On([](const msg::SCKickOutUnionToPlayer& told) { TellOfDismissal(told); });
  }
};
constexpr int afterUnionData = 101;  // which pages that are still open ask
const LoginDataEntry<UnionNews> unionNewsEntry(afterUnionData);
}
