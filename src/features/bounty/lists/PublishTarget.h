#pragma once
#include "engine/widgets/Toggle.h"
#include "features/bounty/lists/PublishTargetItem.h"
#include "features/bounty/lists/TargetListBase.h"

// One of the prices that the player can set.
class ToggleTextValue : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> text{this, "text"};
};

// Where the player puts a price on somebody.
class PublishTarget : public TargetListBase {
 public:
  void OnCreate() override;
  void OnEnable() override;
  void CheckHatePersonAndOpen();

 private:
  struct Price {
    int worth = 0, hours = 0;
  };
  static std::vector<Price> Prices();
  Price ChosenPrice() const;
  void SetData();
  void SetBountyHuntTime();
  void SetReleaseABountyHunt() { wasPublished = true; }
  void On_ItemClick(PublishTargetItem& item);
  void OnClickPublishATarget();

  Cell<PublishTargetItem> hateItem{this, "hateItem"};
  Ui<Text> releseCount{this, "releseCount"}, expirationDate{this, "expirationDate"};
  UiList<ToggleTextValue> targetPrice{this, "targetPrice", 3};
  Ui<Button> releaseBtn{this, "releaseBtn", &PublishTarget::OnClickPublishATarget};
  Ui<Node> releasedLabel{this, "releasedLabel"};
  Ui<Button> closePublish{this, "closePublish", &PublishTarget::Hide};
  int64_t selectedPlayerId = 0;
  bool wasPublished = false;  // until the new list shows it
};
