#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// Where the player waits for a place on a full server.
class LoginQueue : public Component {
 public:
  void Show(int pRanking, Callback<void()> pOnClickLeaveQueue);
  void Hide() { node.SetActive(false); }
  bool IsActive() const { return node.Active(); }
  void RefreshRanking(int pRanking);  // the place that is shown never grows
  void RefreshRank(int pRanking) { RefreshRanking(pRanking); }
  static std::string GetWaitTimeByRanking(int pRanking);

  void OnFrame() override;

 private:
  Ui<Text> server{this, "server"}, queueCount{this, "queueCount"}, waitTime{this, "waitTime"};
  Ui<Button> leaveQueueButton{this, "leaveQueueButton"};
  int mCurrentRanking = 0;
  std::string queueTime;  // without the dots that show that time passes
  float cacheTime = 0;
  int dotCount = 0;
};
extern template ClassInfo& ClassInfo::Of<LoginQueue>();
