#pragma once
#include "features/welfare/ActivityAwardCell.h"
#include "features/welfare/ActivitySubContent.h"

class StrengthProofItem : public ActivityAwardCell {
 public:
  void InitData(const msg::ActivityAward& stage, int activityType) override;

 private:
  Ui<Text> title{this, "title"}, descript{this, "descript"};
};

// Chains of goals that prove how strong the player has become. Of most chains only the next goal is listed.
class StrengthProof : public ActivitySubContent {
 public:
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  Cell<StrengthProofItem> demoItem{this, "demoItem"};
};
