/*
 * Holds what works on the player for a time: the buffs from food and drink, and one luck factor
 * with its end. Take sorts an item into one of the two. Tell drops what has ended, sends the
 * client the rest and sets a timer for the earliest end, which leads back into TellChange, so an
 * effect ends even if the player does nothing.
 */
#include "local_servers/state/Spells.h"

#include "base/Cells.h"
#include "base/Numbers.h"
#include "base/Parse.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/World.h"
#include "protocol/bag.h"
#include "protocol/system.h"
#include "tables/TableItem.h"
#include "tables/TableSceneBuff.h"

namespace sample {
static const TableSceneBuff* SpellOf(const TableItem& item) {
  const bool isSpell = item.function == msg::ItemFunction::FUNC_ADD_BUFF;
  return isSpell ? tableSceneBuffDao.GetById(text::ParseOr(item.extendParams, 0)) : nullptr;
}

bool Spells::Take(const TableItem& item, const std::vector<std::string>& params) {
  constexpr int luckyHour = 12;
  if (item.useShowType == luckyHour) {
    TryLuck(item);
  } else if (SpellOf(item)) {
    Eat(item, params.empty() ? 0 : text::ParseOr(params.front(), int64_t{0}));
  } else {
    return false;
  }
  TellChange();
  return true;
}

// Soup is for the whole crew. Who drinks the same again begins anew.
void Spells::Eat(const TableItem& item, int64_t heroGuid) {
  enum { ForOne, ForAll };
  constexpr int fights = 10;
  // A drink for one hero lasts ten fights. With heroGuid 0 both counts stay 0, which NoteFight and
  // Tell take as no limit on fights.
  const int uses = heroGuid != 0 ? fights : 0;
  std::erase_if(buffs, [&](const auto& old) { return old->itemId == item.itemId && old->heroGuid == heroGuid; });
  buffs.push_back(msg::SceneBuffInfo{.sceneBuffGuid = nextGuid++,
                                     .sceneBuffId = SpellOf(item)->sceneBuffId,
                                     .endTime = Now() + SpellOf(item)->duration,
                                     .itemId = item.itemId,
                                     .heroGuid = heroGuid,
                                     .leftTimes = uses,
                                     .maxUseTimes = uses,
                                     .showType = heroGuid != 0 ? ForOne : ForAll});
}

// "2,3600": twice the experience, for an hour.
void Spells::TryLuck(const TableItem& item) {
  for (const auto& [factor, seconds] : Cells<double, int>(item.extendParams)) {
    const bool isLucky = Now() < luckEnds;
    if (isLucky && factor < luck) throw Refusal{"You are luckier than that."};
    // An equal factor prolongs the luck, a higher one starts from now: with 600 seconds left at 2,
    // "2,3600" makes 4200 seconds, but "3,3600" makes 3600.
    luckEnds = (isLucky && factor == luck ? luckEnds : Now()) + seconds * int64_t{1000};
    luck = factor;
  }
}

int Spells::WithLuck(int experience) const { return Now() < luckEnds ? ToInt<int>(experience * luck) : experience; }

void Spells::NoteFight() {
  bool isUsed = false;
  for (const auto& buff : buffs) {
    if (buff->maxUseTimes > 0) isUsed = true, --buff->leftTimes;
  }
  if (isUsed) TellChange();
}

void Spells::Strengthen(const msg::Hero& hero, Gains& gains) const {
  for (const auto& buff : buffs) {
    // The fights left are not looked at here, since NoteFight has Tell remove a used-up drink at
    // once.
    if (buff->endTime > Now() && (buff->heroGuid == 0 || buff->heroGuid == hero.guid))
      gains.Add(FieldOr(tableSceneBuffDao.GetById(buff->sceneBuffId), &TableSceneBuff::basePercentEffect, ""));
  }
}

void Spells::Tell() {
  std::erase_if(buffs, [](const auto& buff) {
    return buff->endTime <= Now() || (buff->maxUseTimes > 0 && buff->leftTimes <= 0);
  });
  server->Push(msg::SCGetAllExistSceneBuff{buffs});
  const bool isLucky = Now() < luckEnds;
  server->Push(msg::SCKVInfo{
      {msg::KeyValueEntry{msg::KeyValueEnum::ExpMag, isLucky ? fmt::format("{},{}", luck, luckEnds) : ""}}});

  int64_t soonest = isLucky ? luckEnds : 0;
  for (const auto& buff : buffs) soonest = soonest == 0 ? +buff->endTime : std::min(soonest, +buff->endTime);
  // The same end as last time has its timer already. nextEnd is not in Saved, so a loaded object
  // starts at 0 and sets a timer with its first Tell.
  if (soonest == 0 || std::exchange(nextEnd, soonest) == soonest) return;
  WorldOf(*server).LaterAnywhere(static_cast<double>(soonest - Now()) / 1000, [this] { TellChange(); });
}

void Spells::TellChange() {
  // Tell comes first, so that SyncStrength runs when the ended buffs are gone from the list.
  Tell();
  PlayerOf(*server).SyncStrength();
}
}
