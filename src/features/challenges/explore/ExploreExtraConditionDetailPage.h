#pragma once
#include "battle/results/screens/ExploreExtraConditionDetailPageParam.h"
#include "ui/pages/QXPage.h"

class ExploreExtraConditionDetailItem : public Component {
 public:
  enum State { Unknown = -1, Missed, Met };  // Unknown: there was no fight yet
  void SetData(const std::string& score, const std::string& description, State state);

 private:
  Ui<Text> descText{this, "descText"}, scoreText{this, "scoreText"};
  Ui<Node> finished{this, "finished"}, unfinished{this, "unfinished"};
};
extern template ClassInfo& ClassInfo::Of<ExploreExtraConditionDetailItem>();

// All that brings points against an explore boss: what was met first, then what was counted, then what was missed.
class ExploreExtraConditionDetailPage : public QXPage {
 public:
  using Parameter = ExploreExtraConditionDetailPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  struct Line {
    std::string score, description;
    ExploreExtraConditionDetailItem::State state = ExploreExtraConditionDetailItem::Met;
  };
  static std::vector<Line> Conditions(const Parameter& param, bool areMissed);
  static std::vector<Line> Counted(const Parameter& param);

  Cell<ExploreExtraConditionDetailItem> item{this, "item"};
};
