/*
 * Keeps a portrait for each known unit, a round marker and a row of placeholders, and moves them
 * along the line by progress. Init builds them and has to come before the views, which use the
 * marker unchecked. InitView sets the places at once; the two updates stop the routine that still
 * runs and start a new one, which spreads its moves over frames and ends in FillUp. Portraits of
 * deleted units wait in their own list until the next routine begins.
 */
#include "battle/panels/order/SequentialLine.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"

static Class<SequentialLine> sequentialLineEntry{"SequentialLine"};

SequentialItem& SequentialLine::Make(const Cell<SequentialItem>& prefab, BattleHero* unit) const {
  SequentialItem& item = prefab.Copy();
  item.Init(unit);
  return item;
}

void SequentialLine::Init(const BattleViewCtrl& viewCtrl) {
  Clear();
  for (const BattleHero* hero : viewCtrl.GetAllBattleHeros()) GetSequentialItem({hero->uid, hero->camp});
  roundEndItem = Make(roundEndPrefab, nullptr);
  for (int i = 0; i < MaxVisibleItems; ++i) seqItems_placeholder.emplace_back(Make(placeholderPrefab, nullptr));
}

void SequentialLine::Clear() {
  // The routines work on these items across frames, so they are stopped before the nodes go.
  StopAll();
  for (Items* items : {&seqItems, &seqItems_placeholder, &needDeleteItem}) {
    for (SequentialItem* item : std::exchange(*items, {})) DestroyNow(&item->node);
  }
  if (roundEndItem) DestroyNow(&roundEndItem->node);
}

void SequentialLine::DeleteSequentialItem(const BattleHero& unit) {
  const auto found = std::ranges::find_if(seqItems, [&](SequentialItem* item) { return item->unit.Get() == &unit; });
  if (found == seqItems.end()) return;
  // The portrait only changes lists here: it leaves the order now, but its node lives on until
  // DestroyDeleted or Clear.
  needDeleteItem.push_back(*found);
  seqItems.erase(found);
}

SequentialItem* SequentialLine::GetSequentialItem(const _SingleHero& entry) {
  BattleHero* unit = Battlefield::Unit(entry);
  if (!unit) return nullptr;
  for (SequentialItem* item : seqItems) {
    if (item->unit.Get() == unit) return item;
  }
  // A unit that Init did not know gets its portrait when an order first names it; null comes back
  // only if the battlefield has no such unit.
  return seqItems.emplace_back(Make(unit->camp == FightCampEnum::Left ? leftPrefab : rightPrefab, unit));
}

SequentialLine::Items SequentialLine::ItemsOf(const BattleSequential& seq) {
  Items items;
  for (const _SingleHero& entry : seq.GetSeqList()) items.emplace_back(GetSequentialItem(entry));
  // Empty handles fill the list up to two, so order[0] and order[1] can be read even for an empty
  // order, and the loops skip them.
  items.resize(std::max<size_t>(items.size(), 2));  // who acts and who is next, if anybody
  return items;
}

void SequentialLine::InitView(const BattleSequential& seq) {
  const Items items = ItemsOf(seq);
  bool isBehindMarker = false;
  for (int index = 0; index < std::ssize(items); ++index) {
    SequentialItem* item = items[index];
    if (!item) continue;
    // If the first unit that has acted is at index 3, the marker takes the progress of place 3 and
    // that unit, like those after it, moves one further, to place 4.
    if (item->unit->isActioned && !std::exchange(isBehindMarker, true))
      roundEndItem->SetProgress(IndexToProgress(index));
    item->node.SetActive(!isBehindMarker || item->unit->isAlive);
    item->SetProgress(IndexToProgress(index + isBehindMarker));
  }
  if (!isBehindMarker) roundEndItem->node.SetActive(false);
}

void SequentialLine::UpdateView(const BattleSequential& seq, bool isInAction) {
  StopAll();
  Run(MoveUp(ItemsOf(seq), isInAction));
}

void SequentialLine::UpdateViewAndDelateTime(const BattleSequential& seq) {
  const Items order = ItemsOf(seq);
  // This check comes before StopAll, so an order without a current unit leaves the running routine
  // alone.
  if (!order[0]) return Log::Error("Could not find CurrActionUnit");
  StopAll();
  Run(MoveRound(order[0], order[1]));
}

void SequentialLine::DestroyDeleted() {
  for (SequentialItem* gone : std::exchange(needDeleteItem, {})) DestroyNow(&gone->node);
}

// Who has fallen leaves a gap until the order is sent anew.
Routine SequentialLine::MoveUp(Items items, bool isInAction) {
  DestroyDeleted();
  // Places are counted from this index. If entry 0 fades out or is acting, entry 1 becomes the
  // head at progress 1, and entry 3 goes to place 2, or to place 3 behind the marker.
  std::optional<int> head;  // whose place is the first
  int shown = 0;
  bool hasMarker = false;
  for (int index = 0; index < std::ssize(items); ++index) {
    const Handle<SequentialItem>& item = items[index];
    if (!item || !item->unit) continue;
    if (item->unit->isActioned && !std::exchange(hasMarker, true)) {
      if (!head) head = index;
      roundEndItem->Reach(IndexToProgress(index - *head));
      ++shown;
      co_await NextFrame();
      // A frame has passed since the last check, and the portrait or its unit may be gone by now.
      if (!item || !item->unit) continue;
    }
    if (index == 0 && !hasMarker) {
      // The portrait of the unit in action is left as it stands, and takes up neither a place nor
      // a frame.
      if (isInAction) continue;
      item->FadeOut();
    } else if (item->unit->isAlive) {
      if (!head) head = index;
      item->Reach(IndexToProgress(index - *head + hasMarker));
      if (index == 1 && !hasMarker && !isInAction) item->Pop();
      ++shown;
    } else {
      item->node.SetActive(false);
    }
    co_await NextFrame();
  }
  co_await FillUp(shown, hasMarker);
}

Routine SequentialLine::MoveRound(Handle<SequentialItem> current, Handle<SequentialItem> next) {
  DestroyDeleted();
  // A copy, because seqItems can change between frames while this routine waits. Rotated to the
  // next unit, A B C D with C next becomes C D A B.
  Items round = seqItems;  // without a next one it begins with the first
  const auto first = std::ranges::find_if(round, [&](SequentialItem* item) { return item == next.Get(); });
  std::ranges::rotate(round, first == round.end() ? round.begin() : first);
  int shown = 0;
  bool hasMarker = false;
  for (const Handle<SequentialItem>& item : round) {
    if (!item || !item->unit) continue;
    if (item.Get() == current.Get()) {
      item->FadeOut();
    } else if (!item->unit->isAlive || shown >= MaxVisibleItems) {
      item->node.SetActive(false);
    } else {
      // The marker uses up a place of its own: if it comes when four are shown, it takes place 4
      // and the portrait place 5.
      if (item->unit->isActioned && !std::exchange(hasMarker, true)) roundEndItem->Reach(IndexToProgress(shown++));
      item->Reach(IndexToProgress(shown++));
      if (item.Get() == next.Get()) item->Pop();
    }
    co_await NextFrame();
  }
  co_await FillUp(shown, hasMarker);
}

Routine SequentialLine::FillUp(int shown, bool hasMarker) {
  if (!hasMarker) roundEndItem->node.SetActive(false);
  for (SequentialItem* placeholder : seqItems_placeholder) {
    // With 8 places taken, the first three placeholders go to 8, 9 and 10, and the others are
    // switched off.
    placeholder->node.SetActive(shown < MaxVisibleItems);
    placeholder->MoveTo(IndexToProgress(shown++));
    // Only the first fill is spread over frames. The flag falls when a fill reaches its end, so
    // one that is stopped halfway is spread out again next time.
    if (_placeholderFirstEntry) co_await NextFrame();
  }
  _placeholderFirstEntry = false;
}
