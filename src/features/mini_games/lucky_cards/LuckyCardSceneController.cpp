/*
 * Runs the table with its dealer, cards and coins. The dealer loads in the background and makes
 * idle motions until cards are dealt. DealAllCards starts her gesture and the laying of the cards
 * side by side; contents are then set and cards flipped one at a time, and FinishFlippingCard
 * clears the table for the next deal. The flag hasDealedAllCards links these parts: it stops the
 * idle motions and keeps the cards from being dealt twice.
 */
#include "features/mini_games/lucky_cards/LuckyCardSceneController.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Random.h"
#include "engine/animation/Animator.h"
#include "engine/space/Cast.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/models/SailorAnimation.h"

static Class<LuckyCardSceneController> luckyCardSceneControllerEntry{"LuckyCardSceneController"};

static const std::string dealerModel = "Models/npc_dealer_woman/npc_dealer_woman_model",
                         dealerStates = "Models/npc_dealer_woman/npc_dealer_woman_anim";

void LuckyCardSceneController::OnCreate() {
  instance = this;
  ShowCards(false);
}

void LuckyCardSceneController::OnStart() {
  const float aspect = sceneCamera->Aspect();
  // A narrower screen gets a wider view: an aspect of 1.33 gives 29, 1.7 gives 25 and 2.0 gives
  // 23.
  sceneCamera->SetFov(aspect <= 1.59f ? 29 : aspect >= 1.78f ? 23 : 25);
  Run(LoadDealer());
}

Routine LuckyCardSceneController::LoadDealer() {
  // If either request fails there is no dealer, but the table still works, as CrossFade and
  // LengthOf check for her.
  if (!model.Request(dealerModel) || !controller.Request(dealerStates)) co_return;
  // Both must be there, because the controller is fetched from the asset manager right after the
  // model is spawned.
  co_await Until([this] { return model.IsLoaded() && controller.IsLoaded(); });
  Node* dealer = model.Spawn();
  if (!dealer) co_return;
  dealer->SetParent(sailorModelRoot, Keep::Local);
  dealer->SetLocalPosition({});
  dealer->SetLocalRotation({});
  dealer->SetLocalScale(Vec3::one);
  dealer->SetActive(true);
  if (auto* animator = dealer->GetBelow<Animator>(true))
    animator->SetController(AssetManager::Instance().GetAsset<Controller>(dealerStates));
  sailorAnimation = dealer->GetBelow<SailorAnimation>(true);
  CrossFade("stand04");
}

void LuckyCardSceneController::CrossFade(std::string_view animation, float seconds) const {
  if (sailorAnimation) sailorAnimation->CrossFadeInFixedTime(animation, seconds);
}

float LuckyCardSceneController::LengthOf(std::string_view animation) const {
  return sailorAnimation ? sailorAnimation->GetAniLength(animation) : 0;
}

void LuckyCardSceneController::OnFrame() {
  if (hasDealedAllCards) return;
  // The time stops growing once it is past the interval. If the dealer appears only after 8
  // seconds, with an interval of 5, her first idle motion starts at once.
  if (delta <= interval) delta += TheClock().delta;
  if (delta <= interval || !sailorAnimation) return;
  delta = 0;
  gesture.Stop();
  gesture = Run(IdleOnce());
}

Routine LuckyCardSceneController::IdleOnce() {
  const bool isFirst = Random::Float() <= 0.5f;
  CrossFade(isFirst ? "stand01" : "stand02");
  // The first motion runs twice, less the 0.15 seconds of the fade that follows: a length of 2
  // seconds gives a wait of 3.85. A length of 0 would give a negative wait, so it is held at 0.
  co_await Seconds(isFirst ? std::max(2 * LengthOf("stand01") - 0.15f, 0.f) : LengthOf("stand02"));
  CrossFade("stand04");
}

void LuckyCardSceneController::DealAllCards() {
  // Both routines are stopped first, so a second call starts over and does not run beside the
  // first.
  gesture.Stop();
  laying.Stop();
  gesture = Run(GestureOfDealing());
  laying = Run(LayCards());
}

Routine LuckyCardSceneController::GestureOfDealing() {
  CrossFade("stand03");
  co_await Seconds(LengthOf("stand03"));
  CrossFade("stand04", 0.3f);
}

Routine LuckyCardSceneController::LayCards() {
  co_await Seconds(0.47f);
  // If the cards are already dealt, nothing is laid again until FinishFlippingCard lowers the
  // flag.
  if (!std::exchange(hasDealedAllCards, true)) {
    ShowCards(true);
    float delay = 0;
    // The delay grows with each card, 0.02 for the first, 0.04 for the second and 0.2 for the
    // tenth, so they arrive one after another.
    for (const auto& card : allCardsEntities) card->Deal(delay += 0.02f);
  }
}

void LuckyCardSceneController::ShowCards(bool isShown) {
  // Cards and coins are never shown together: the coins are hidden exactly while the cards are
  // out.
  allCardsParent.SetActive(isShown);
  flipCardBackgroundMask.SetActive(isShown);
  flipTimes.SetActive(!isShown);
}

std::vector<Node*> LuckyCardSceneController::Hits(Vec2 point) const {
  std::vector<Node*> nodes;
  for (const auto& hit : CastAll(sceneCamera->ScreenToRay(point), 100))
    if (hit.node) nodes.push_back(hit.node);
  return nodes;
}

int LuckyCardSceneController::GetFlipTimesByScreenPos(Vec2 point) const {
  // The number is the part of the name after the last underscore, so a name with '@' that ends in
  // "_3" gives 3. An ending that is no number gives -1, the same as a miss.
  for (const Node* node : Hits(point))
    if (node->Name().contains('@')) return text::ParseOr(text::Split(node->Name(), "_").back(), -1);
  return -1;
}

int LuckyCardSceneController::GetFlipCardIndexByScreenPos(Vec2 point) const {
  // A miss gives -1, which SetOneCardContent and FlipOneCard ignore through their range checks.
  for (const Node* node : Hits(point))
    if (const auto* card = node->Get<LuckyCardEntity>()) return card->index;
  return -1;
}

void LuckyCardSceneController::ChangeFlipTimesParticlePosition(int flipTimes) {
  // The number counts from 1 and the list from 0, so 3 picks the coin at position 2. Numbers
  // without a coin leave the current effect where it is.
  if (flipTimes < 1 || flipTimes > flipTimesSelectParticleRoot.Count()) return;
  Node& anchor = flipTimesSelectParticleRoot[static_cast<size_t>(flipTimes - 1)];
  if (flipTimesParticle) flipTimesParticle->Clear();
  flipTimesParticle = CommonEffectManager::Instance().PlayEffectImmediate(
      CommonEffectResId::UI_100xingyunfanpai_Pukepai_Shuzi, &anchor);
}

void LuckyCardSceneController::SetOneCardContent(int index, const msg::ItemBase& reward, bool isDouble) {
  if (index >= 0 && index < CardCount()) allCardsEntities[static_cast<size_t>(index)].SetCardContent(reward, isDouble);
}

void LuckyCardSceneController::FlipOneCard(int index) {
  if (index >= 0 && index < CardCount()) allCardsEntities[static_cast<size_t>(index)].Flip();
}

void LuckyCardSceneController::FinishFlippingCard() {
  // A deal still in its first 0.47 seconds would otherwise bring the cards back after they were
  // hidden.
  laying.Stop();
  hasDealedAllCards = false;
  ShowCards(false);
  for (const auto& card : allCardsEntities) card->Unload();
}

void LuckyCardSceneController::OnDestroy() {
  if (flipTimesParticle) flipTimesParticle->Clear();
  model.Release();
  controller.Release();
}
