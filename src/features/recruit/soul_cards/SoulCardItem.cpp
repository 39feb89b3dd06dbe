/*
 * Shows a soul card as a list entry and animates it as it arrives, is picked and is used up.
 * SetItem looks the card up in the table and takes its pictures and texts from SoulCardLook. The
 * other methods start tweens, effects and delayed calls on the same node.
 */
#include "features/recruit/soul_cards/SoulCardItem.h"

#include "features/recruit/soul_cards/SoulCardLook.h"
#include "protocol/hero.h"
#include "queries/TableHeroBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

void SoulCardItem::SetItem(const Card& newCard, bool single) {
  card = newCard;
  const auto* row = card ? TableHeroBlo::GetSoulCard(card->soulCardId) : nullptr;
  // A missing card or row ends here with the widgets as they were, though card is already
  // replaced.
  if (!row) return;
  const SoulCardLook& look = SoulCardLook::Of(row->quality);
  ShowPicture(*icon, TextureType::ITEM, row->icon);
  ShowPicture(*cardQuality, TextureType::ITEM, look.ball);
  frame = look.frame;
  cardName = SoulCardLook::Name(*row);
  propType = SoulCardLook::Property(*row, card->propValue, "<color=#BA5714>+");
  if (single && look.rareFrame != UIEffectResId::None) SetRareEffect(look.rareFrame);
}

void SoulCardItem::SetRareEffect(int resId) {
  CallLater(0.1f, [this, resId] { UIEffectManager::PlayEffectImmediate(resId, frameEffectRoot); });
}

void SoulCardItem::PlayPosTween() {
  UGUITweenAlpha::Begin(node, 0.4f, 1).from = 0;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SoulCard_Base, frameEffectRoot);
}

void SoulCardItem::DestroyCard() {
  if (frameEffect) std::exchange(frameEffect, nullptr)->Clear();
  // The fade waits 0.8 s and lasts 0.4 s, so it ends at 1.2 s, just when the node is destroyed.
  UGUITweenAlpha::Begin(node, 0.4f, 0).delay = 0.8f;
  CallLater(1.2f, [this] { Destroy(&node); });
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SoulCard_Destroy, destroyEffectRoot);
}

void SoulCardItem::SetSelectState(bool isSelect) {
  if (isSelect && !frameEffect)
    frameEffect = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SoulCard_Frame, frameEffectRoot);
  // Drops a pending switch-on, so that a quick deselect isn't followed by the frame lighting up.
  CancelCalls();
  frameEffectRoot->SetActive(false);
  if (isSelect) CallLater(0.25f, [this] { frameEffectRoot->SetActive(true); });
  UGUITweenScale::Begin(node, 0.2f, Vec3::one * (isSelect ? 1.1f : 1));
}
