#pragma once
#include "battle/exports/FightExport.h"
#include "battle/panels/BattleUIBaseModule.h"
#include "battle/panels/order/SequentialItem.h"

class BattleSequential;
class BattleViewCtrl;

// The order of turns on a line of any width, on which one portrait moves up after the other.
class SequentialLine : public BattleUIBaseModule {
 public:
  static constexpr int MaxVisibleItems = 11;
  static constexpr double IndexToProgress(int index) { return 1 - static_cast<double>(index) / MaxVisibleItems; }

  void Init(const BattleViewCtrl& viewCtrl);
  void Clear();
  void DeleteSequentialItem(const BattleHero& unit);  // at the next update
  SequentialItem* GetSequentialItem(const _SingleHero& entry);

  void InitView(const BattleSequential& seq);  // at once
  void UpdateView(const BattleSequential& seq, bool isInAction);
  void UpdateViewAndDelateTime(const BattleSequential& seq);  // in the units' own order, round from the next one

 private:
  using Items = std::vector<Handle<SequentialItem>>;

  SequentialItem& Make(const Cell<SequentialItem>& prefab, BattleHero* unit) const;
  Items ItemsOf(const BattleSequential& seq);
  Routine MoveUp(Items items, bool isInAction);
  Routine MoveRound(Handle<SequentialItem> current, Handle<SequentialItem> next);
  Routine FillUp(int shown, bool hasMarker);  // with placeholders
  void DestroyDeleted();

  Cell<SequentialItem> placeholderPrefab{this, "placeholderPrefab"}, roundEndPrefab{this, "roundEndPrefab"};
  Cell<SequentialItem> leftPrefab{this, "leftPrefab"}, rightPrefab{this, "rightPrefab"};
  Items seqItems, seqItems_placeholder, needDeleteItem;
  Handle<SequentialItem> roundEndItem;
  bool _placeholderFirstEntry = true;
};
