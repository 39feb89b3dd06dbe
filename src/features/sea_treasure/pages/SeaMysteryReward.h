#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIcon.h"

// One thing that may be taken along.
class SeaMysteryCandidate : public Component {
 public:
  Callback<void()> onPick;

  void SetData(const msg::ItemBase& item);
  void SetChosen(bool isChosen) { frame.SetActive(isChosen); }

 private:
  void Pick() { onPick(); }

  Ui<Button> card{this, "card", &SeaMysteryCandidate::Pick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
  Ui<Node> frame{this, "frame"};
};

// Three things of a kind, of which one comes along. The others show while the row is open.
class SeaMysteryReward : public Component {
 public:
  void SetRewardsUI(int index);
  void SetSelectReward(int index);
  void CloseSelectItems() { toggle->SetOn(false); }

 private:
  void OnCreate() override;
  void OnClickItem(bool isOn);
  void ShowChosen();

  Ui<Toggle> toggle{this, "toggle"};
  Ui<Text> kind{this, "kind"};
  Ui<SeaMysteryCandidate> chosen{this, "chosen"};
  Ui<Node> allRewards{this, "allRewards"};
  UiList<SeaMysteryCandidate> candidates{this, "candidates", 3};
  int itemIndex = -1;
};
