/*
 * Declares the page of the timed equipment draw and the small widget that shows one piece with a
 * raised chance. Button presses lead through OnClickRecruit to the BuyEquips routine, while the SC
 * handlers take the server's replies and pass them to the Refresh methods and ShowReward. ShowEnd
 * closes the circle after a draw, either when the reward page closes or when the request fails.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/equipment/limited_draw/LimitBuySelectEquip.h"
#include "protocol/shop.h"
#include "render/page_models/UIModelKit.h"
#include "ui/icons/UIImageMaskCD.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"
#include "ui/widgets/CoinAddComponent.h"

class UpRateEquip : public Component {
 public:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> equipName{this, "equipName"};
};

// Draws equipment for as long as the event lasts. Who has drawn often enough may take one of the rewards along the bar.
class LimitBuyEquipPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void SCLimitBuyEquipGetInfo(const msg::SCLimitBuyEquipInfo& info);
  void SCLimitBuyEquip(const msg::SCLimitBuyEquip& drawn);
  void SCLimitBuyEquipReward(const msg::SCLimitBuyEquipReward& taken);
  using Boxes = std::vector<msg::Ref<msg::LimitBuyEquipInfo>>;
  void RefreshSelectEquips(const Boxes& boxes);
  void RefreshProgress(int progress);
  void OnSelectEquip(int equipBoxId);

  void StartBubble();
  void StopBubble();
  void PlayButbble();

  void DrawOnce() { OnClickRecruit(1); }
  void DrawTen() { OnClickRecruit(10); }
  void OnClickRecruit(int times);
  Routine BuyEquips(int times);
  void ShowReward(std::vector<msg::Ref<msg::Item>> rewards, bool isNeedAni);
  // Wraps the routine in a plain method, so that it can serve as the close event of the reward
  // page.
  void ShowEnd() { Run(PlayEnd()); }
  Routine PlayEnd();
  float Perform(std::string_view animation);

  void OnClickPreview();
  void OnClickExplain();
  void OpenShop();
  void OpenDecomposePage() { OpenPage("ResolvePage", true); }

  Ui<UIModelKit> modelKit{this, "modelKit"};
  // May be absent from the layout, so Perform tests it before use.
  Maybe<UIImageMaskCD> uiMask{this, "uiMask"};
  Ui<TimeLeftLabel> leftTimeLab{this, "leftTimeLab"};
  Ui<Slider> slider{this, "slider"};
  UiList<Text> progressTxt{this, "progressTxt", 4};
  UiList<LimitBuySelectEquip> selectEquips{this, "selectEquips", 4};
  UiList<UpRateEquip> upRateEquips{this, "upRateEquips", 3};
  Ui<CoinAddComponent> volumeComonent{this, "volumeComonent"};
  Ui<Button> drawOne{this, "drawOne", &LimitBuyEquipPage::DrawOnce};
  Ui<Button> drawTen{this, "drawTen", &LimitBuyEquipPage::DrawTen};
  Ui<Button> preview{this, "preview", &LimitBuyEquipPage::OnClickPreview};
  Ui<Button> explain{this, "explain", &LimitBuyEquipPage::OnClickExplain};
  Ui<Button> shop{this, "shop", &LimitBuyEquipPage::OpenShop};
  Ui<Button> decompose{this, "decompose", &LimitBuyEquipPage::OpenDecomposePage};

  // Order matters: the index of a box is also that of its widget in selectEquips and of its step
  // in limitBuyEquipProgress.
  Boxes rewardItems;
  std::vector<int> highRateIds;
  // Set by RefreshProgress only, together with the slider, so the two agree.
  int currProgress = 0;
};
