/*
 * Holds a skill's buff records as deals until a moment to show them is found. Take collects them,
 * PairUp then joins losses with matching gains, and the HandOn methods give out the open deals by
 * timing, by broken shield or by death. Handing a deal on closes it, so HandOnTheRest, which must
 * come last, returns only what is left.
 */
#include "battle/packages/BuffExportDeals.h"

#include "base/Parse.h"
#include "battle/packages/AttackReleasePackage.h"
#include "queries/TableBuffBlo.h"

bool BuffExportDeals::Deal::IsAt(Timing timing) const {
  return !isDeal && Timing{TableBuffBlo::GetBuffEffectTimer(buffId)} == timing;
}

BuffExportDeals::Deal* BuffExportDeals::FirstOpen(Deal::Kind kind, const std::function<bool(const Deal&)>& fits) {
  const auto found =
      std::ranges::find_if(deals, [&](const Deal& deal) { return deal.kind == kind && !deal.isDeal && fits(deal); });
  return found == deals.end() ? nullptr : &*found;
}

// A record caused by a buff is filed under the buff that caused it, even if it is itself a gain or
// loss of another buff. False leaves the record to the caller.
bool BuffExportDeals::Take(const std::shared_ptr<FightExport>& record) {
  const auto* buff = record->As<BuffExport>();
  if (record->sourceType == FightExport::ByBuff) {
    deals.push_back({{record->sourceId, record->sourceUid}, Deal::Effect, {record}});
  } else if (buff && record->sourceType == FightExport::BySkill) {
    deals.push_back({buff->Buff(), buff->As<OnBuffExport>() ? Deal::On : Deal::Off, {record}});
  } else {
    return false;
  }
  return true;
}

// If a unit loses a buff and gains the same one, both records become one Replace deal, with the
// loss first, and the two single deals are closed.
void BuffExportDeals::PairUp() {
  std::vector<Deal> pairs;
  std::vector<Deal*> paired;
  for (Deal& off : deals) {
    if (off.kind != Deal::Off) continue;
    Deal* on = FirstOpen(Deal::On, [&](const Deal& each) {
      return BuffIdentity(each) == BuffIdentity(off) && each.Target().uid == off.Target().uid;
    });
    if (!on) continue;
    pairs.push_back({*on, Deal::Replace, {off.exportCache.front(), on->exportCache.front()}});
    paired.insert(paired.end(), {on, &off});
  }
  for (Deal* deal : paired) deal->isDeal = true;
  for (const Deal& off : deals) {
    if (off.kind != Deal::Off || off.isDeal) continue;
    const Deal* on = FirstOpen(Deal::On, [&](const Deal& each) { return each.buffUid == off.buffUid; });
    // For a loss that found no partner, an open gain with the same buff uid is marked as
    // immediate.
    if (on) on->exportCache.front()->As<OnBuffExport>()->isBuffImmediate = true;
  }
  // The pairs are added only now, because growing the list inside the loops would invalidate their
  // iterators.
  deals.insert(deals.end(), pairs.begin(), pairs.end());
}

std::vector<DelayExport> BuffExportDeals::HandOnDelayed() {
  std::vector<DelayExport> delayed;
  for (Deal& deal : deals) {
    if (!deal.IsAt(Timing::Delayed)) continue;
    const auto* view = TableBuffBlo::GetTableBuffViewByBuffId(deal.buffId);
    // Arguments that can't be read as a number give a delay of 0.
    delayed.push_back({text::ParseOr(view->BuffEffectTimerArgs, 0.f), deal.HandOn()});
  }
  return delayed;
}

void BuffExportDeals::HandOn(Timing timing, AttackReleasePackage& package) {
  // Effects go first, then gains, then replacements, whatever order they arrived in. Single losses
  // aren't handed on here: they wait for a broken shield, a death or the end.
  for (const auto kind : {Deal::Effect, Deal::On, Deal::Replace}) {
    for (Deal& deal : deals) {
      if (deal.kind != kind || !deal.IsAt(timing)) continue;
      package.AddExport(deal.HandOn());
      if (kind == Deal::Effect) package.AddEffectBuff(deal.buffUid);
    }
  }
}

void BuffExportDeals::HandOnBrokenShield(_SingleHero bearer, AttackReleasePackage& package) {
  // Takes one shield for each call, the first still open on this bearer.
  Deal* shield = FirstOpen(Deal::Off, [&](const Deal& deal) {
    const auto* view = TableBuffBlo::GetTableBuffViewByBuffId(deal.buffId);
    return view && view->IsShield >= 1 && deal.Target() == bearer;
  });
  if (shield) package.AddExport(shield->HandOn());
}

void BuffExportDeals::HandOnLossesOf(_SingleHero killed, AttackReleasePackage& package) {
  // Ends because each deal handed on is closed and no longer found.
  while (Deal* loss = FirstOpen(Deal::Off, [&](const Deal& deal) { return deal.Target() == killed; })) {
    package.AddExport(loss->HandOn());
  }
}

FightExports BuffExportDeals::HandOnTheRest() {
  FightExports rest;
  for (Deal& deal : deals) {
    if (!deal.isDeal) std::ranges::copy(deal.HandOn(), std::back_inserter(rest));
  }
  return rest;
}
