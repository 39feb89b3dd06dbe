#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// The town's button for the next reward for staying in the game. It counts down, and shows meanwhile what will come.
class OnlineReward : public Component {
 public:
  void Refresh();  // hidden once the day's last one is taken

  void OnFrame() override;

 private:
  void Press() {
    if (canGetReward) return OnClickOnlineReward();
    LookOnlineRewards();
  }
  void OnClickOnlineReward();
  void LookOnlineRewards();
  void ShowReady();

  Ui<Text> timeText{this, "timeText"};
  Ui<Button> receiveBtn{this, "receiveBtn", &OnlineReward::Press};
  bool canGetReward = false;
  int64_t cacheTime = -1;  // the seconds that are written
};
