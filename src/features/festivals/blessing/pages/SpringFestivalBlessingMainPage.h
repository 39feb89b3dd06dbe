/*
 * Ties the water bar, the friend list and the buttons of one page to the messages that drive them.
 * Messages and events change what is shown, while the buttons ask the server, open something or
 * change the state. Both sides meet in waterNum, which the bar shows and by which Bless decides
 * whether to ask for confirmation.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/festivals/blessing/pages/BlessPage.h"
#include "features/festivals/blessing/pages/SpringFestivalBlessingFriendList.h"

// A declaration is enough for the shared_ptr below.
class CommonEffect;
namespace msg {
struct SCBless;
struct SCBlessInfo;
struct SCBlessInvite;
}

// The player before their blessing tree: others water it, and they bless it once it has enough.
class SpringFestivalBlessingMainPage : public BlessPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnClickCloseButton();

 private:
  void SpringBlessOpenMain(const msg::SCBlessInfo& info);
  // With needEffect the bar glows and climbs to its value, without it the bar jumps there.
  void RefreshWaterValue(int waterTimes, bool needEffect);
  Routine ShowWater(bool needEffect);
  Routine CountPlayers();
  void OnSCBless(const msg::SCBless& bless);
  Routine AfterBless();

  void OnClickBless();
  Routine Bless();
  void OnClickPriceButton();
  void OnClickQuestionButton();
  void ShowPreviewItems() { PreviewRewards(T("blessNo")); }

  Ui<SpringFestivalBlessingFriendList> friendlist{this, "friendlist"};
  Ui<Text> CurScenePlayerCountText{this, "CurScenePlayerCountText"}, CurScenePlayerCount{this, "CurScenePlayerCount"};
  Ui<Text> WillGetAwardCountText{this, "WillGetAwardCountText"}, WaterCount{this, "WaterCount"};
  Ui<Slider> waterSlider{this, "waterSlider"};
  Ui<Node> sliderEffectRoot{this, "sliderEffectRoot"};
  // Button and caption in one: SpringBlessOpenMain assigns its text.
  Ui<Button> blessButtonText{this, "blessButtonText", &SpringFestivalBlessingMainPage::OnClickBless};
  Ui<Button> prizeBtn{this, "prizeBtn", &SpringFestivalBlessingMainPage::OnClickPriceButton};
  Ui<Button> questionBtn{this, "questionBtn", &SpringFestivalBlessingMainPage::OnClickQuestionButton};
  Ui<Button> previewBtn{this, "previewBtn", &SpringFestivalBlessingMainPage::ShowPreviewItems};
  Ui<Button> closeBtn{this, "closeBtn", &SpringFestivalBlessingMainPage::OnClickCloseButton};
  Setting<float> clickRange{this, "clickRange", 30.f};  // how far from the tree one can still bless it

  // As told, not capped at the maximum.
  int waterNum = 0;
  // filling moves the bar; blessing runs from the server's answer until the success effect begins.
  Running filling, blessing;
  std::shared_ptr<CommonEffect> sliderEffect;
};
