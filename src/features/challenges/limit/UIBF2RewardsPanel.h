/*
 * Declares the list of score rewards and its rows. Neither keeps a copy of the rewards: the panel
 * reads them from LimitChallengeData at each refresh, and a row holds on to its id alone.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/challenges/limit/LimitChallengeData.h"
#include "ui/icons/CommonIconCreateTools.h"

class UIBF2RewardsItem : public Component {
 public:
  void SetData(const BF2Reward& reward);

 private:
  void OnClickGet();

  Ui<Text> scoreTxt{this, "scoreTxt"}, progressTxt{this, "progressTxt"};
  Ui<Slider> progressSlider{this, "progressSlider"};
  Ui<CommonIconCreateTools> icons{this, "icons"};
  Ui<Button> getBtn{this, "getBtn", &UIBF2RewardsItem::OnClickGet};
  Ui<Node> getImg{this, "getImg"};
  // A click brings no reward with it, so OnClickGet sends the id that the last SetData left here.
  int id = 0;
};
extern template ClassInfo& ClassInfo::Of<UIBF2RewardsItem>();

// What the points of the limit challenge are good for.
class UIBF2RewardsPanel : public Component {
 public:
  void OnEnable() override;

 private:
  // Serves both the opening and the change event, so it may run many times while the panel is
  // visible.
  void Refersh();
  void OnClickClose() { node.SetActive(false); }

  Ui<Button> closeBtn{this, "closeBtn", &UIBF2RewardsPanel::OnClickClose};
  Ui<ScrollView> content{this, "content"};
  Cell<UIBF2RewardsItem> itemPrefab{this, "itemPrefab"};
};
extern template ClassInfo& ClassInfo::Of<UIBF2RewardsPanel>();
