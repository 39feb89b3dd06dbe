#pragma once
#include "protocol/carnival.h"
#include "ui/rewards/TrackLevelCell.h"

// What the server has told of the season's pass, as its page shows it.
class PersonCarnivalPass {
 public:
  enum Lane { Ordinary, High };

  void Enter(const msg::SCEnterCelebrationPersonPass& reply) { info = reply; }
  void SetProgress(int level, int exp);
  void SetHighPass(bool isBought) { info.isHighPass = isBought; }
  ItemList Claimed(const msg::SCGetCelebrationPersonPassReward& reply);  // what is new in it

  int Level() const { return info.curLev; }
  bool HasHighPass() const { return info.isHighPass == 1; }
  bool IsMaxLevel() const;
  int ShownExp() const;   // never more than the bar holds
  int TargetExp() const;  // of the next level
  std::vector<TrackLevel> Track() const;
  std::vector<int> Offers() const;  // of the pass itself that are still for sale

  static int TopLevel();

 private:
  RewardState StateOf(int level, Lane lane) const;

  msg::SCEnterCelebrationPersonPass info;
};
