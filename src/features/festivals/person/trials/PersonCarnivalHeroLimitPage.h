#pragma once
#include "features/pvp/ladder/LadderBucketHeroPage.h"

struct PersonCarnivalHeroLimitParams {
  int requiredHeroId = 0;
  std::vector<int> optionalHeroIds{};
  std::string requiredHeroDesc{};
};

// Who must fight in a stage of a trial, and who may.
class PersonCarnivalHeroLimitPage : public LadderBucketHeroPage {
 public:
  using Parameter = PersonCarnivalHeroLimitParams;
  static Parameter Sample() { return {112001, {112002, 113001, 113004, 111002}, "She knows the way."}; }
  void DoOpen() override;

 private:
  Ui<Text> heroNameText{this, "heroNameText"}, heroDescText{this, "heroDescText"};
};
