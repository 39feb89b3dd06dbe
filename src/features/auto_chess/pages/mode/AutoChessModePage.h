#pragma once
#include "features/auto_chess/panels/AutoChessRewardsPanel.h"
#include "render/page_models/UIModelKit.h"
#include "render/tools/CommonAnimCurve.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweener.h"

// The auto-chess mode outside of a match: how the player stands this season, the search for opponents, and the ways to
// the mode's other pages. It shows what the server has told, and changes nothing itself.
class AutoChessModePage : public QXPage {
 public:
  static void Sample();

  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;
  void OnFrame() override;

 private:
  void OnMatchInfoUpdate();
  void RefreshBgTexture();
  void StartMatch();
  void CancelMatch();
  void OpenShop();
  void OpenRewards() { RewardsPanel.SetActive(true); }

  Routine PlayIntro();
  void ShowCaptainModel();
  void OnModelLoaded() { Run(WalkIn()); }
  Routine WalkIn();

  using Self = AutoChessModePage;
  Ui<Button> StartBtn{this, "StartBtn", &Self::StartMatch}, CancelBtn{this, "CancelBtn", &Self::CancelMatch};
  Ui<Button> ChessInfoBtn{this, "ChessInfoBtn"}, TaskBtn{this, "TaskBtn"}, MapBtn{this, "MapBtn"};
  Ui<Button> ShipBtn{this, "ShipBtn"}, HeroPackgeBtn{this, "HeroPackgeBtn"}, RankBtn{this, "RankBtn"};
  Ui<Button> GameTipBtn{this, "GameTipBtn"}, ShopBtn{this, "ShopBtn", &Self::OpenShop};
  Ui<Button> RewardsBtn{this, "RewardsBtn", &Self::OpenRewards};
  Ui<TextureKit> GradeSprite{this, "GradeSprite"}, backGround{this, "backGround"};
  Ui<GroupSpriteKit> GradeTextSprite{this, "GradeTextSprite"};
  Ui<Text> GradeDuanTxt{this, "GradeDuanTxt"}, RankNum{this, "RankNum"}, WeekCoinTxt{this, "WeekCoinTxt"};
  Ui<Node> MatchTimeRoot{this, "MatchTimeRoot"};
  Ui<Text> MatchTime{this, "MatchTime"};
  Ui<AutoChessRewardsPanel> RewardsPanel{this, "RewardsPanel"};
  Ui<UIModelKit> ModelKit{this, "ModelKit"};
  Ui<CommonAnimCurve> ModelMoveCurve{this, "ModelMoveCurve"};
  Ui<Node> AllTweeners{this, "AllTweeners"};                   // around all that glides in
  Setting<float> MoveLengthTime{this, "MoveLengthTime", 2.f};  // seconds of the captain's way
};
