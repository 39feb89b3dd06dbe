#pragma once
#include "protocol/activity.h"
#include "protocol/ranking.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pictures/RankMedal.h"

std::string PlaceInWords(int rank);

// What a place in a ranking earns.
class RankAwardItem : public Component {
 public:
  void InitData(const msg::ActivityAward& tier, int place);

 private:
  Ui<RankMedal> rankList{this, "rankList"};
  Ui<Text> conditionText{this, "conditionText"};
  Ui<CommonIconCreateTools> content{this, "content"};
};

class WelfareRankCell : public Component {
 public:
  void SetData(const msg::RankInfo& info);

 private:
  Ui<RankMedal> rankNum{this, "rankNum"};
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Text> playerName{this, "playerName"}, unionName{this, "unionName"}, value{this, "value"};
};
