/*
 * Declares the row that the achievement page fills again and again while its list scrolls or
 * changes.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "protocol/achievement.h"
#include "ui/icons/CommonIconCreateTools.h"

// One achievement with its progress and its reward.
class AchievementCell : public Component {
 public:
  void RefershInfo(const msg::Ref<msg::Achievement>& data);

 private:
  // Decides between slider, button and mark.
  void RefershState(msg::AchievementState state);
  void OnClickGet();

  Ui<Text> titleText{this, "titleText"}, nameText{this, "nameText"}, descText{this, "descText"};
  Ui<Text> curProgress{this, "curProgress"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Slider> progress{this, "progress"};
  Ui<Node> done{this, "done"};
  Ui<Button> getRewardBtn{this, "getRewardBtn", &AchievementCell::OnClickGet};
  // Kept from the last RefershInfo, because a click needs its id; a click before that does
  // nothing.
  msg::Ref<msg::Achievement> achievement;
};
