/*
 * Declares the page that ties together the cards of the groups, the panel for the chosen group and
 * the panels for the player's rank. The cards report a choice through OnSelectGroup, which feeds
 * the detail panel. The bar reports the end of its run through OnBarFull. Rewards, ranking and
 * point rewards are pages of their own, opened by name.
 */
#pragma once
#include "features/challenges/secret_place/SecretDetialPanel.h"
#include "features/challenges/secret_place/SecretLevelUpItem.h"
#include "features/challenges/secret_place/SecretRankPanels.h"
#include "framework/effects/CommonEffect.h"
#include "framework/effects/EffectInPlace.h"
#include "ui/pages/QXPage.h"

// The secret place: its groups of fights, the chosen one, and the player's score of the day.
class SecretPlaceFightPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnResetSecretGroupInfo();
  // The handler uses only curPercent. The bar starts from 0 each time, so the earlier percent is
  // not needed.
  void OnSecretTodayScoreChange(int lastPercent, int curPercent);
  void OnSelectGroup(int index);
  // Returns an index into the list of groups, or -1 if that list is empty.
  int GroupToSelect() const;
  void OnBarFull();

  void OpenRewardPage() { OpenPage("SecretRewardPage"); }
  void OpenRankPage() { OpenPage("SecretRankPage"); }
  void OpenPointRewardPage() { OpenPage("SecretAchievementPage"); }
  void OpenDesPage();
  void OpenRankRewardPanel();

  Cell<SecretLevelUpItem> levelUpItem{this, "levelUpItem"};
  Ui<SecretDetialPanel> detialPanel{this, "detialPanel"};
  Ui<SecretPercentDetialPanel> percentDetialPanel{this, "percentDetialPanel"};
  Ui<SecretLockDetialPanel> rankRewardLockPanel{this, "rankRewardLockPanel"};
  Ui<Text> dailyPoints{this, "dailyPoints"};
  Ui<SecretRankBar> percentValueSlider{this, "percentValueSlider"};
  Ui<Node> boxRoot{this, "boxRoot"}, jiantouEffectRoot{this, "jiantouEffectRoot"}, cloudRoot{this, "cloudRoot"};
  Ui<Node> hailiangRoot{this, "hailiangRoot"};
  Ui<Node> scoreUnlock{this, "scoreUnlock"}, scoreOpen{this, "scoreOpen"}, jiantou{this, "jiantou"};
  Ui<Button> rankRewardBtn{this, "rankRewardBtn", &SecretPlaceFightPage::OpenRankRewardPanel};
  Ui<Button> rewardBtn{this, "rewardBtn", &SecretPlaceFightPage::OpenRewardPage};
  Ui<Button> rankBtn{this, "rankBtn", &SecretPlaceFightPage::OpenRankPage};
  Ui<Button> pointRewardBtn{this, "pointRewardBtn", &SecretPlaceFightPage::OpenPointRewardPage};
  Ui<Button> helpBtn{this, "helpBtn", &SecretPlaceFightPage::OpenDesPage};
  EffectInPlace<CommonEffect> clouds, water, box, arrow;
};
