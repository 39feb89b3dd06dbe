#pragma once
#include "battle/exports/FightExport.h"

// The units in the order in which they will act.
class BattleSequential {
 public:
  void UpdateSequential(const msg::Ref<msg::Sequential>& seq);  // an absent one changes nothing
  const std::vector<_SingleHero>& GetSeqList() const { return seqList; }
  const _SingleHero* GetFirst() const { return seqList.empty() ? nullptr : &seqList[0]; }
  const _SingleHero* GetSecond() const { return seqList.size() < 2 ? nullptr : &seqList[1]; }

 private:
  std::vector<_SingleHero> seqList;
};
