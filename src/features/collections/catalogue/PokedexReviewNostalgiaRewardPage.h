/*
 * Declares a page with two sets of widgets, one for a title and one for items, of which a reply
 * shows one and hides the other. The category in dexAchiType decides which, and it is also what a
 * claim sends to the server. The countdown serves the title alone.
 */
#pragma once
#include "features/titles/TitlePropertInpsector.h"
#include "protocol/collection.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct TableTitle;

// A keepsake for a whole category of the catalogue; for the catalogue itself, a title.
class PokedexReviewNostalgiaRewardPage : public QXPage {
 public:
  using Parameter = int;  // a DexAchiType
  static Parameter Sample() { return msg::DexAchiType::DEX_All; }
  void DoOpen() override;

 private:
  void OnSCGetQxdexNostalgiaInfo(const msg::SCGetQxdexNostalgiaInfo& reply);
  void OnSCGetQxdexNostalgiaReward(const msg::SCGetQxdexNostalgiaReward& reply);
  void ShowTitle(const msg::SCGetQxdexNostalgiaInfo& info, const TableTitle* title);
  void ShowState(int rewardState);
  Routine EndTime(int64_t endTime);
  // Sends the category of the last reply that was shown, or the page's parameter if there has been
  // none.
  void OnRewardBtn() { Tell(msg::CSGetQxdexNostalgiaReward{.dexType = dexAchiType}); }
  void OnGoToBtn();

  Ui<Text> typeName{this, "typeName"}, desc{this, "desc"};
  Ui<Node> titleObj{this, "titleObj"}, titleBtnObj{this, "titleBtnObj"}, notActivateObj{this, "notActivateObj"};
  Ui<GroupSpriteKit> titleKit{this, "titleKit"};
  Ui<Node> titleDynamicParent{this, "titleDynamicParent"};  // of a title that moves
  Ui<TitlePropertInpsector> propertyInspector{this, "propertyInspector"};
  Ui<Text> titleInfo{this, "titleInfo"};
  Ui<Button> goToBtn{this, "goToBtn", &PokedexReviewNostalgiaRewardPage::OnGoToBtn};

  Ui<Node> propsObj{this, "propsObj"}, propsBtnObj{this, "propsBtnObj"};
  Ui<CommonIconCreateTools> createTools{this, "createTools"};
  Ui<Node> notGetObj{this, "notGetObj"}, alreadyGetObj{this, "alreadyGetObj"};
  Ui<Button> rewardBtn{this, "rewardBtn", &PokedexReviewNostalgiaRewardPage::OnRewardBtn};

  int dexAchiType = msg::DexAchiType::DEX_All;
  // Held here so that a new reply can stop the countdown started by an earlier one.
  Running countDown;
};
