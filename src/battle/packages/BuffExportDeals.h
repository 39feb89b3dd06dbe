#pragma once
#include <functional>

#include "battle/exports/FightExport.h"

class AttackReleasePackage;

// Records to apply so many seconds into a skill.
struct DelayExport {
  float delayTime = 0;
  FightExports exports{};
};

// The buffs of one skill that come, go or take effect, until each has its moment. Every deal is handed on once.
class BuffExportDeals {
 public:
  enum class Timing { BuffEffectRelease, FirstRelease, Delayed = 3 };  // any other: at the skill's end

  bool Take(const std::shared_ptr<FightExport>& record);  // whether it is one of theirs
  void PairUp();  // once all are in: a buff that goes and comes on one unit does both in one deal

  std::vector<DelayExport> HandOnDelayed();
  void HandOn(Timing timing, AttackReleasePackage& package);
  void HandOnBrokenShield(_SingleHero bearer, AttackReleasePackage& package);
  void HandOnLossesOf(_SingleHero killed, AttackReleasePackage& package);
  FightExports HandOnTheRest();

 private:
  struct Deal : BuffIdentity {
    enum Kind { Effect, On, Replace, Off };
    Kind kind;
    FightExports exportCache;
    bool isDeal = false;

    _SingleHero Target() const { return exportCache.front()->As<FightTargetExport>()->target; }
    bool IsAt(Timing timing) const;
    const FightExports& HandOn() { return isDeal = true, exportCache; }
  };
  Deal* FirstOpen(Deal::Kind kind, const std::function<bool(const Deal&)>& fits);

  std::vector<Deal> deals;  // in the server's order, the paired ones last
};
