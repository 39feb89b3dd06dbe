/*
 * Plays out a death. A KraPlayer is told through NoteDeath at start and end; for the host player
 * otherwise, a box asks where to revive, Revive sends the answer, and Update waits for the reply.
 * Characters fade out meanwhile. The state never finishes itself: even after a granted revival,
 * the end has to come from outside.
 */
#include "scene/states/DeathState.h"

#include "battle/presentation/FightConfigValue.h"
#include "features/team/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/KraShip.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxReviewWnd.h"
#include "ui/MessageBoxManager.h"

void DeathState::OnStart() {
  if (auto* ship = dynamic_cast<KraPlayer*>(&belongObj)) return ship->NoteDeath();
  if (!belongObj.IsHostPlayer()) return;
  On(CommonEvent::ON_TEAM_Null, &DeathState::OnTeamLeft);
  OfferRevival();
}

void DeathState::Update(float) {
  Fade();
  if (!reviving || !reviving->Done()) return;
  // The reply is moved out before it is read, so it is handled once and a new request can take its
  // place. A refusal brings the box back.
  const bool isRefused = !std::exchange(reviving, {})->Take();
  if (isRefused) OfferRevival();
}

// Also a model that comes into sight later.
void DeathState::Fade() {
  constexpr float fadeSeconds = 5;
  const auto* character = dynamic_cast<const CharacterObj*>(&belongObj);
  ModelRenderKit* model = character ? character->GetModelRenderKit() : nullptr;
  // Remembering the model in `fading` lets each fade start once, though this runs every frame. A
  // replaced model differs from it and fades anew.
  if (!model || model == fading || model->GetModelInVisibleKit()->IsWudiShaderEffecting()) return;
  fading = model;
  model->GetModelInVisibleKit()->TransparentValue(1, 0, fadeSeconds, FightConfigValue::Instance().FadeCurve());
}

void DeathState::Clear() {
  // Only a fade begun here is undone; other models are left alone.
  if (!fading) return;
  fading->GetModelInVisibleKit()->TransparentValue(1, 0);
  fading->GetModelInVisibleKit()->ResetTransparentValue();
}

void DeathState::OfferRevival() {
  MessageBoxManager::CreateRelifeMessageBox(MessageBoxManager::MessageBoxType::FieldRelifeBox, T("Revive_Fallen"),
                                            static_cast<float>(data.time), true, {this, &DeathState::Revive});
}

void DeathState::OnTeamLeft(int reason) {
  constexpr int left = 2, sentAway = 4;
  // Other reasons bring up no box.
  if (reason == left || reason == sentAway) OfferRevival();
}

void DeathState::Revive(const RelifeItemInfo* choice) {
  // No choice stands for the safe area. An item that cannot be afforded gives a tip and sends
  // nothing.
  if (!choice) {
    reviving = Ask(msg::CSSceneRevive{.reviveType = msg::ReviveType::SAFE_AREA});
  } else if (!choice->IsAffordable()) {
    Tip(T("someNotEnought", choice->itemName));
  } else {
    const msg::ItemBase& item = choice->itemBase;
    reviving =
        Ask(msg::CSSceneRevive{.reviveType = msg::ReviveType::IMMEDIATELY, .itemType = item.type, .itemId = item.id});
  }
}

void DeathState::OnEnd() {
  if (auto* ship = dynamic_cast<KraPlayer*>(&belongObj)) return ship->NoteDeath();
  if (!belongObj.IsHostPlayer()) return;
  // The box may still be open when the state ends, and its question no longer applies.
  MessageBoxManager::ClearNormal();
  NetSceneReference::Instance().ShowFriendToEnemyConfirm();
}
