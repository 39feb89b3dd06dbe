#include "scene/states/DeathState.h"

#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameObj.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxReviewWnd.h"
#include "ui/MessageBoxManager.h"

void DeathState::OnStart() {
  if (!belongObj.IsHostPlayer()) return;
  On(CommonEvent::ON_TEAM_Null, &DeathState::OnTeamLeft);
  OfferRevival();
}

void DeathState::OfferRevival() {
  MessageBoxManager::CreateRelifeMessageBox(MessageBoxManager::MessageBoxType::FieldRelifeBox, T("Revive_Fallen"),
                                            static_cast<float>(data.time), true, {this, &DeathState::Revive});
}

void DeathState::OnTeamLeft(int reason) {
  constexpr int left = 2, sentAway = 4;
  if (reason == left || reason == sentAway) OfferRevival();
}

void DeathState::Revive(const RelifeItemInfo* choice) {
  if (!choice) return void(Ask(msg::CSSceneRevive{.reviveType = msg::ReviveType::SAFE_AREA}));
  const msg::ItemBase& item = choice->itemBase;
  if (item.num < choice->needCount) return Tip(T("someNotEnought", choice->itemName));
  Ask(msg::CSSceneRevive{.reviveType = msg::ReviveType::IMMEDIATELY, .itemType = item.type, .itemId = item.id});
}

void DeathState::OnEnd() {
  if (!belongObj.IsHostPlayer()) return;
  MessageBoxManager::Clear();
  NetSceneReference::Instance().ShowFriendToEnemyConfirm();
}
