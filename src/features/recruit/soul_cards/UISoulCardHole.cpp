/*
 * Shows one hole as empty, filled or disabled, and passes its index on when pressed. SetItem sets
 * the whole state. The effect of the worn card's quality is kept in a field so that it can be
 * replaced or cleared, while bursts and inherit effects are started and not kept.
 */
#include "features/recruit/soul_cards/UISoulCardHole.h"

#include "features/recruit/soul_cards/SoulCardLook.h"
#include "protocol/hero.h"
#include "queries/TableHeroBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static const TableHeroSoulCard* RowOfHole(const UISoulCardHole::Card& card) {
  return card ? TableHeroBlo::GetSoulCard(card->soulCardId) : nullptr;
}

void UISoulCardHole::SetItem(const Card& newCard, int index, Callback<void(int)> onClick) {
  // Must come before action is set, because SetDisable clears it.
  SetDisable(false);
  card = newCard;
  posIndex = index;
  action = std::move(onClick);
  const auto* row = RowOfHole(card);
  cardType = row ? row->propType : 0;
  noCard->SetActive(!row);
  haveCard->SetActive(row);
  if (!row) {
    // Forgetting the effect as well makes the next card start a new one.
    if (effect) std::exchange(effect, nullptr)->Clear();
    return;
  }
  cardName = SoulCardLook::Name(*row);
  prop = SoulCardLook::Property(*row, card->propValue, ":<color=#ffffff>+");
  ShowPicture(*cardIcon, TextureType::ITEM, row->icon);
  SetPartical(row->quality);
}

void UISoulCardHole::SetPartical(int quality) {
  const SoulCardLook& look = SoulCardLook::Of(quality);
  ShowPicture(*cardQuality, TextureType::ITEM, look.ball);
  // Cards of the same quality share an effect, which then plays on without a restart.
  if (effect && effect->GetResId() == look.holeEffect) return;
  if (effect) effect->Clear();
  effect = UIEffectManager::PlayEffectImmediate(look.holeEffect, effectParent);
}

void UISoulCardHole::SetDisable(bool disable) {
  action = nullptr;
  stateEnable->SetActive(!disable);
  stateDisable->SetActive(disable);
}

void UISoulCardHole::ShowSelectState(int selectCardType, bool isHaveSame) {
  // If the hero already wears the chosen kind, only a hole with that kind qualifies: with 3
  // chosen, one of type 3, but not one of type 2 or an empty one, whose type is 0. Otherwise any
  // hole does.
  isCanSelect = !isHaveSame || selectCardType == cardType;
  selectFrame->SetActive(isCanSelect);
}

void UISoulCardHole::PlayParticle() {
  if (const auto* row = RowOfHole(card))
    UIEffectManager::PlayEffectImmediate(SoulCardLook::Of(row->quality).burst, effectParent);
}

void UISoulCardHole::SetInheritEffect(int resId) { UIEffectManager::PlayEffectImmediate(resId, inheritEffectRoot); }
