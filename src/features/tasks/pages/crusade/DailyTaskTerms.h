#pragma once
#include "data/activities/FestivalDropData.h"
#include "engine/text/Text.h"
#include "protocol/daily.h"
#include "ui/icons/CommonIconCreateTools.h"

class Page;

// What a daily task asks of the player and gives for it, the same on each page that offers one.
class DailyTaskTerms : public Component {
 public:
  void Show(const msg::DailyActivityInfo& info, const msg::SpecialInformation& special, const ItemList& rewards);

  // False where the task is not to be had today. The page has closed then, and told the player if there is a reason.
  static bool AreOffered(Page& page, const msg::SCGetSpecialDailyActivityInfo& reply);
  static ItemList FestivalDrop(FestivalDropType type);  // what a festival adds: one item or none

 private:
  Ui<Text> levelRangeText{this, "levelRangeText"}, desc{this, "desc"};
  Ui<Node> remainingTimeDescRoot{this, "remainingTimeDescRoot"};
  Ui<Text> remainingTimeDescText{this, "remainingTimeDescText"};
  Ui<CommonIconCreateTools> rewardScrollView{this, "rewardScrollView"};
};
extern template ClassInfo& ClassInfo::Of<DailyTaskTerms>();
