#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// What a place or a score brings.
class SecretRewardItem : public Component {
 public:
  void Show(const std::string& text, std::string_view rewards);

 private:
  Ui<Text> contentTxt{this, "contentTxt"};
  Ui<CommonIconCreateTools> iconContent{this, "iconContent"};
};
extern template ClassInfo& ClassInfo::Of<SecretRewardItem>();

// All that the secret place pays when it is settled, and where the player stands.
class SecretRewardPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  Routine InitRank();
  void InitPoint();
  void SwitchRewardType();

  UiList<Toggle> tabs{this, "tabs", 2};  // by place, by score
  Ui<Node> pointPanel{this, "pointPanel"}, rankPanel{this, "rankPanel"}, noReward{this, "noReward"};
  Cell<SecretRewardItem> pointPrefab{this, "pointPrefab"}, rankPrefab{this, "rankPrefab"};
  Ui<SecretRewardItem> ownPoint{this, "ownPoint"}, ownRank{this, "ownRank"};
  Ui<Text> settlementTime{this, "settlementTime"};
};
