/*
 * Pairs a cell for one star level with the page that sets such cells along a slider. The page
 * holds no list of tasks: it reads ids and states back from the cells. A press travels from the
 * marks to the cell and on to the server, and the answer comes back through the page.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "protocol/carnival.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardMarks.h"

struct TableCelebrationPersonOpen;

// A star level of the season's hero, and what reaching it pays.
class PersoncarnivalHeroUpItem : public Component {
 public:
  void RefreshItem(const msg::Ref<msg::CelebrationHeroTask>& task);
  // State 0 is not reached, 1 is ready to be claimed and 2 is taken. A task must have been set by
  // RefreshItem before this or Info is called.
  bool CanReceive() const { return info->state == 1; }
  const msg::CelebrationHeroTask& Info() const { return *info; }

 private:
  void OnClickReveive();

  Ui<CommonIcon> rewardObj{this, "rewardObj"};
  Ui<Text> processTxt{this, "processTxt"};
  Ui<RewardMarks> marks{this, "marks", &PersoncarnivalHeroUpItem::OnClickReveive};
  // RefreshItem may raise its state from 0 to 1, so it can be ahead of what the server sent.
  msg::Ref<msg::CelebrationHeroTask> info;
};

// Rewards for raising the season's hero from star to star.
class PersonCarnivalHeroUpPage : public QXPage {
 public:
  using Parameter = const TableCelebrationPersonOpen*;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ReceiveServerInfo(const msg::SCEnterCelebrationPersonHeroTask& reply);
  void ReceiveGetRewardServerInfo(const msg::SCGetCelebrationPersonHeroTask& reply);
  void SetSliderValue();
  void CheckRedPoint() const;
  void OnClickJump();

  Ui<TextureKit> bg{this, "bg"};
  Ui<GroupSpriteKit> txtBg{this, "txtBg"}, titleImage{this, "titleImage"};
  Ui<Text> tipText{this, "tipText"};
  Ui<Slider> rewardSlider{this, "rewardSlider"};
  Cell<PersoncarnivalHeroUpItem> objStart{this, "objStart"};
  Ui<Button> jump{this, "jump", &PersonCarnivalHeroUpPage::OnClickJump};
};
