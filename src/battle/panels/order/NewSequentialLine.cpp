/*
 * Lays the order of turns out as a strip: the first entry gets slot -1, those after it 0 to
 * maxCount - 1, and the rest are hidden. Place does this for the instant and the animated call
 * alike, which differ only in the item method they pass. Items are made on first need, one for a
 * unit's uid and one for the round's end, and are kept until Reset.
 */
#include "battle/panels/order/NewSequentialLine.h"

#include "battle/flow/BattleSequential.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"

NewSequentialLineItem& NewSequentialLine::CreateSequentialLineItem(const Cell<Item>& prefab) const {
  Item& item = prefab.Copy();
  item.Join(internalSize, animationDuration);
  item.SetIndexForce(Item::Hidden);
  return item;
}

NewSequentialLineItem& NewSequentialLine::GetSequentialLineItem(const _SingleHero& hero) {
  Handle<Item>& item = heroItems[hero.uid];
  if (item) return *item;
  item = CreateSequentialLineItem(hero.camp == FightCampEnum::Left ? leftSeqItemPrefab : rightSeqItemPrefab);
  if (const BattleHero* unit = Battlefield::Unit(hero)) item->SetData(unit->hero2dImage);
  return *item;
}

NewSequentialLineItem& NewSequentialLine::GetRoundEndSequentialLineItem() {
  if (!roundEndItem) roundEndItem = CreateSequentialLineItem(roundEndSeqItemPrefab);
  return *roundEndItem;
}

void NewSequentialLine::Place(const BattleSequential& seq, void (Item::*move)(int)) {
  std::vector<Item*> placed;
  int slot = Item::Acting;
  // With maxCount at 12, the first item gets -1, the second 0, the thirteenth 11, and the
  // fourteenth is hidden.
  const auto giveSlot = [&](Item& item) {
    (item.*move)(slot < maxCount ? slot : Item::Hidden);  // the strip is no longer than that
    ++slot;
    placed.push_back(&item);
  };
  Item& marker = GetRoundEndSequentialLineItem();
  bool hasMarker = false;
  for (const _SingleHero& entry : seq.GetSeqList()) {
    const BattleHero* unit = Battlefield::Unit(entry);
    // The marker takes its slot just before the first unit that has acted, even a fallen one, and
    // the exchange lets that happen once.
    if (unit && unit->isActioned && !std::exchange(hasMarker, true)) giveSlot(marker);
    Item& item = GetSequentialLineItem(entry);
    if (unit && unit->isAlive) {
      giveSlot(item);
    } else {
      (item.*move)(Item::Hidden);
    }
  }
  // Whatever had a slot last time and got none now, such as the marker in a new round, is hidden
  // here.
  for (Item* item : std::exchange(curLineItems, placed)) {
    if (item->Index() != Item::Hidden && std::ranges::count(placed, item) == 0) item->SetIndexForce(Item::Hidden);
  }
  FillWithPlaceholders(std::max(slot, 0));
}

void NewSequentialLine::FillWithPlaceholders(int firstFree) {
  // The slot count can run past maxCount, and the min then makes the range empty instead of
  // letting it run backwards.
  placeholderSeqItemPrefab.Show(std::views::iota(std::min(firstFree, *maxCount), *maxCount), [&](Item& item, int slot) {
    item.Join(internalSize, animationDuration);
    if (item.Index() != slot) item.SetIndexForce(slot);
  });
}

void NewSequentialLine::Reset() {
  BattleUIBaseModule::Reset();
  for (const auto& [uid, item] : std::exchange(heroItems, {})) DestroyNow(&item->node);
  if (roundEndItem) DestroyNow(&roundEndItem->node);
  curLineItems.clear();
  FillWithPlaceholders(maxCount);
}
