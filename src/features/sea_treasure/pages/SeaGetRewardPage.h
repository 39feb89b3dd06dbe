#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCGetTempReward;
}

// Up to three things side by side.
class SeaGetRewardCell : public Component {
 public:
  void SetRewardCell(std::span<const msg::Ref<msg::ItemBase>> items);

 private:
  UiList<CommonIcon> itemIcons{this, "itemIcons", 3};
  UiList<Text> itemName{this, "itemName", 3};
};

// What the hunt has brought so far. It is the player's once the ship is home.
class SeaGetRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Show(const msg::SCGetTempReward& reply);

  Cell<SeaGetRewardCell> itemCell{this, "itemCell"};
  Ui<Node> nothing{this, "nothing"};
};
