/*
 * Shows one card of the pair board and decides when it turns. SetData lays it down as the server
 * describes it, Refresh turns over what a move has revealed, and PlayBack later hides what found
 * no partner. Refresh leaves isNeedPlay behind for PlayBack, so the two belong together in this
 * order.
 */
#include "features/mini_games/lucky_cards/LuckyCardItem.h"

#include "data/items/ItemLooks.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<LuckyCardItem> luckyCardItemEntry{"LuckyCardItem"};

void LuckyCardItem::SetData(const Info& card) {
  curCardInfo = card;
  isNeedPlay = false;
  SetRewards();
  root->Show(card->cardState != msg::LuckyCardState::NORMAL);
}

void LuckyCardItem::SetRewards() {
  // A card that comes without rewards keeps its old picture.
  if (curCardInfo->rewards.empty()) return;
  const msg::ItemBase& reward = *curCardInfo->rewards[0];
  commonIcon = reward;
  commonIcon->SetItemGot(curCardInfo->cardState == msg::LuckyCardState::RECEIVED);
  itemNameText = CommonMethod::GetCommonName(reward.id, reward.type);
}

void LuckyCardItem::Refresh(const Info& card) {
  using enum msg::LuckyCardState;
  isNeedPlay = !curCardInfo || curCardInfo->cardState != card->cardState;
  curCardInfo = card;
  SetRewards();
  // A second card that fails is NORMAL before and after the move, so its state shows no change.
  // The reward sent along with it is the sign that it must be shown.
  const bool isShownOnce = card->cardState == NORMAL && !card->rewards.empty();  // and turns back
  if (!root->IsFaceUp() && (isNeedPlay || isShownOnce)) root->TurnOver();
}

void LuckyCardItem::PlayBack() {
  if (!curCardInfo) return;
  using enum msg::LuckyCardState;
  // In a failed pair the first card goes from TURNED to NORMAL: it has changed and lies face up,
  // so it turns back. The second stayed NORMAL but carries a reward, so the other case turns it
  // back. A RECEIVED card stays open.
  const bool turnsBack = isNeedPlay ? root->IsFaceUp() && curCardInfo->cardState != RECEIVED
                                    : curCardInfo->cardState == NORMAL && !curCardInfo->rewards.empty();
  if (turnsBack) root->TurnBack();
}

void LuckyCardItem::ResetCardInfo() {
  if (root->IsFaceUp()) root->TurnBack();
  // With no info the card ignores clicks until SetData deals it anew.
  curCardInfo = nullptr;
  isNeedPlay = false;
}

void LuckyCardItem::ShowEffect(bool isSuccess) {
  using namespace UIEffectResId;
  UIEffectManager::PlayEffectImmediate(isSuccess ? EffectId_LuckyCard_Turn_Success : EffectId_LuckyCard_Turn_Faield,
                                       &node);
}

void LuckyCardItem::GlideTo(const LuckyCardItem& place) {
  UGUITweenPosition::Begin(root->node, 0.4f, place.node.Position(), true);
}

void LuckyCardItem::OnTurnLuckyCard() {
  if (curCardInfo && curCardInfo->cardState == msg::LuckyCardState::NORMAL) TurnLuckyCard();
}
