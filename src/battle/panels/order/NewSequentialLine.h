#pragma once
#include <map>

#include "battle/exports/FightExport.h"
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/order/NewSequentialLineItem.h"

class BattleSequential;

// The strip of portraits that shows who acts next. Behind a marker wait those who have had their turn.
class NewSequentialLine : public BattleUIBaseModule {
 public:
  using Item = NewSequentialLineItem;

  void InitSequetialLine(const BattleSequential& seq) { Place(seq, &Item::SetIndexForce); }
  void UpdateSequentialLine(const BattleSequential& seq) { Place(seq, &Item::SetIndex); }
  Item& GetSequentialLineItem(const _SingleHero& hero);
  Item& GetRoundEndSequentialLineItem();
  void Reset() override;

 private:
  void Place(const BattleSequential& seq, void (Item::*move)(int));
  void FillWithPlaceholders(int firstFree);
  Item& CreateSequentialLineItem(const Cell<Item>& prefab) const;

  Cell<Item> placeholderSeqItemPrefab{this, "placeholderSeqItemPrefab"};
  Cell<Item> roundEndSeqItemPrefab{this, "roundEndSeqItemPrefab"};
  Cell<Item> leftSeqItemPrefab{this, "leftSeqItemPrefab"}, rightSeqItemPrefab{this, "rightSeqItemPrefab"};
  Setting<float> internalSize{this, "internalSize", 44.f}, animationDuration{this, "animationDuration", 0.3f};
  Setting<int> maxCount{this, "maxCount", 12};

  std::map<int64_t, Handle<Item>> heroItems;
  Handle<Item> roundEndItem;
  std::vector<Item*> curLineItems;  // those of the two above that have a slot
};
