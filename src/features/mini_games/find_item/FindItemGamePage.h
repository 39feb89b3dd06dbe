#pragma once
#include "engine/input/PointerEvent.h"
#include "engine/text/Text.h"
#include "features/mini_games/find_item/FindItemManager.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// Hears where in the picture the player taps: parts of its width and height, from the upper left corner.
class FindItemPicture : public Component {
 public:
  void OnClick(PointerEvent& event) override;
  Event<Vec2> tapped{this, "tapped"};
  Event<Vec2>& MainEvent() { return tapped; }
};

// A picture full of things, one of which is looked for.
class FindItemGamePage : public QXPage {
 public:
  static constexpr auto Intended = "fight";  // it counts down before the game begins
  static void Sample();
  void DoOpen() override;

 private:
  void OnGameStartReceived();
  void OnClickResultReceived();
  void OnGameEndReceived();
  Routine CountDown();
  Routine Tick();
  Routine ShowGameResult();
  void HideAllCountdownImages();
  void RefreshObjectInfo();
  void RefreshTimer();
  void CheckClickHit(Vec2 place);
  void SendGiveUp() const;
  void OnGiveUpButtonClick() { Run(GiveUp()); }
  Routine GiveUp();
  void OnHelpButtonClick() { FindItemManager::ShowRules(); }

  Ui<TextureKit> backgroundImage{this, "backgroundImage"};
  Ui<FindItemPicture> picture{this, "picture", &FindItemGamePage::CheckClickHit};
  Ui<Node> img_3{this, "img_3"}, img_2{this, "img_2"}, img_1{this, "img_1"}, img_Start{this, "img_Start"};
  Ui<Node> img_mask{this, "img_mask"};
  Ui<Text> timerText{this, "timerText"}, objectNameText{this, "objectNameText"};
  Ui<Text> remainCountText{this, "remainCountText"}, errorPenaltyText{this, "errorPenaltyText"};
  Ui<Text> currentScoreText{this, "currentScoreText"}, txtName{this, "txtName"}, txtDifficulty{this, "txtDifficulty"};
  Ui<Button> giveUpButton{this, "giveUpButton", &FindItemGamePage::OnGiveUpButtonClick};
  Ui<Button> helpButton{this, "helpButton", &FindItemGamePage::OnHelpButtonClick};

  bool isPlaying = false;  // taps count
  float remainTime = 0;    // seconds
  Running counting, timer;
};
