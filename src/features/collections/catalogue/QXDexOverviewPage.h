/*
 * Declares a catalogue page that runs on button presses and on four kinds of server reply.
 * SwitchContent takes the number of a tab while Lead takes a ContentType, and the types list links
 * the two by position. The items are redrawn through RefreshItems, and the active value is shown
 * apart from them by a slider and texts. OnSliderAnim is a coroutine that gets the old and the new
 * value, and m_CurActiveValue keeps the number on display between replies.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/collections/catalogue/QXDexData.h"
#include "features/collections/catalogue/QXDexRewardPage.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// The catalogue of everything that can be collected. What has been reached is activated here, and each category climbs
// a ladder of rewards by it.
class QXDexOverviewPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void InitLeftTab();
  void SwitchContent(int tab);
  void Lead(ContentType type);

  void OnGetAllUnitAchievementInfos(const msg::SCGetAllUnitAchievementInfos& reply);
  void OnGetUnitAchievementReward(const msg::SCGetUnitAchievementReward& reply);
  void OnGetAllUnitAchievementRewards(const msg::SCGetAllUnitAchievementRewards& reply);
  void OnGetActiveValueReward(const msg::SCGetActiveValueReward& reply);

  void RefreshItems(bool keepsPlace);
  void SetActiveValueName();
  void EnableGlobalBtnEffect();
  void ShowValue(int value);
  Routine OnSliderAnim(int now, int next);
  void SetTabRedPoint();
  // Takes what QXDexRewardPage::Init expects after its title, in the same order. Names and values
  // in the lines are finished text by then.
  void ShowRewardPage(const QXDexRewardPage::Lines& lines, const ItemList& items);

  void OnClickInfo();
  void OpenEquipAlienationPage();
  void OnClickBuff();
  void ActivateAll();
  void GatherRewardsBtn();
  void ClosePage();

  Ui<UITab> tabs{this, "tabs"};
  Ui<B3LoopVerticalScrollRect> m_Items{this, "m_Items"};
  Ui<Node> nothing{this, "nothing"};
  Ui<Text> m_ActiveValueText{this, "m_ActiveValueText"};
  Ui<Text> m_CurValueText{this, "m_CurValueText"}, m_TotalValueText{this, "m_TotalValueText"};
  Ui<Slider> m_Slider{this, "m_Slider"};
  Ui<Node> globalBtnEffect{this, "globalBtnEffect"};
  // The handler is not named after the node here: a press on finishBtn goes to OnClickBuff.
  Ui<Button> finishBtn{this, "finishBtn", &QXDexOverviewPage::OnClickBuff};
  Ui<Button> gatherRewardsBtn{this, "gatherRewardsBtn", &QXDexOverviewPage::GatherRewardsBtn};
  Ui<Button> activateAll{this, "activateAll", &QXDexOverviewPage::ActivateAll};
  Ui<Button> alienationBtn{this, "alienationBtn", &QXDexOverviewPage::OpenEquipAlienationPage};
  Ui<Button> infoBtn{this, "infoBtn", &QXDexOverviewPage::OnClickInfo};
  Ui<Button> closeBtn{this, "closeBtn", &QXDexOverviewPage::ClosePage};
  Ui<QXDexRewardPage> m_RewardPage{this, "m_RewardPage"};
  Setting<float> sliderAnimDuration{this, "sliderAnimDuration", 1.f};
  Setting<float> sliderAnimInterval{this, "sliderAnimInterval", 0.05f};

  // Must stay in the order of the tabs, since a tab is known by its number alone.
  std::vector<ContentType> types;  // of the tabs
  int m_CurActiveValue = 0;        // as it is shown
  bool isOverviewOld = false;      // only the server counts what belongs there
  Running m_SliderAnim;
};
