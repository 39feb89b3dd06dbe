#pragma once
#include "framework/time/ServerTimerTool.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct MatchSuccessPageParam {
  int areaType = 0;
  int64_t milliseconds = 0;  // to accept
  int64_t foundAt = ServerTimerTool::CurrentUTCJavaTime();
};

// An opponent was found: both players have a moment to say that they are ready.
class MatchSuccessPage : public QXPage {
 public:
  using Parameter = MatchSuccessPageParam;
  static Parameter Sample();
  static constexpr auto Intended = "close fight";  // it asks for an answer, and waits only a moment

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void StopPlayer();
  void ShowPlayers();
  void OnClickReadyBtn();
  void ReadyCallBack();
  void CountDown();
  void GoOnWithoutOpponent();

  Ui<TextureKit> myIcon{this, "myIcon"}, challengerIcon{this, "challengerIcon"};
  Ui<Text> playerInfo{this, "playerInfo"}, challengerInfo{this, "challengerInfo"}, time{this, "time"};
  Ui<Node> readyTips{this, "readyTips"}, challengeState{this, "challengeState"};
  Ui<Button> readyBtn{this, "readyBtn", &MatchSuccessPage::OnClickReadyBtn};
  MatchSuccessPageParam match;
};
