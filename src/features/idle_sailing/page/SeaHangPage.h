/*
 * Ties the page's widgets to a sea scene that comes and goes by its own steps. EnterSea loads the
 * scene, OnSeaReady opens the sea on its root and calls Show a moment later, and LeaveSea puts
 * camera, effects and music back. Explore then asks the server for one tollgate after the other,
 * sweeps the sea while no fight is needed, and otherwise leads to a battle. Those routines wait
 * between their steps, so the sea can be gone when they go on.
 */
#pragma once
#include "common/PageScene.h"
#include "features/idle_sailing/page/KRAPKContent.h"
#include "features/idle_sailing/page/SeaHangExplainPage.h"
#include "features/idle_sailing/ships/SeaHangSea.h"
#include "framework/time/TimerUtils.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

namespace msg {
struct KraPlaceQuickBotInfo;
}

// Idle sailing: the fleets fight their way through a chapter's tollgates, and earn rewards there while the player is
// away. Behind the page lies their sea.
class SeaHangPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;
  void OnFrame() override;

 private:
  // The sea.
  void EnterSea();
  void OnSeaReady();
  void LeaveSea();
  void Show();
  // Only the content node is switched off. The page stays open and the sea stays in view, which is
  // what a sweep needs.
  void Hide() { content.SetActive(false); }

  // Rewards over time.
  void UpdatePage();
  void CountBotTime(float passed);
  void RestartClocker();
  void SetFullCoinReward(bool full);
  void PlayPrizeEffect(bool play);
  Routine BlinkPrizeEffect();
  void ShowQuickBotInfo(const msg::Ref<msg::KraPlaceQuickBotInfo>& info);
  void ShowBotReward(const ItemList& awards, int botTime);

  // What must be so before a button does its work. The player is told what is not.
  bool CheckHasFormation();
  static bool IsInBotChapter();
  static bool CheckInBotChapter();
  static bool CheckChapterOpen();

  void StartExplore();
  void StartHangUp();
  void GetHangUpReward();
  void GetHangUpQuickReward();
  void OpenShopPage();
  void OpenHelpBox();
  void OpenFormationManagementPage();
  void OpenExplainPage();
  void PlayCenterTipAnim();

  // Through the tollgates.
  Routine Explore();
  Routine BeginSweep();
  void EndSweep();
  int ShowTitleArea(int passedTollgate);  // and answers the one behind it
  Routine PlayEffect();
  void StartBattle();

  Ui<Node> content{this, "content"};
  Ui<Text> chapterTollgateNameTxt{this, "chapterTollgateNameTxt"}, numTxt{this, "numTxt"}, timeTxt{this, "timeTxt"};
  Ui<TextureKit> textureKit{this, "textureKit"};
  Ui<Node> timeHeadObj{this, "timeHeadObj"}, fullObj{this, "fullObj"}, prizeEffect{this, "prizeEffect"};
  Ui<UGUITweenRotation> rotationTweener{this, "rotationTweener"};
  Ui<Button> exploreBtn{this, "exploreBtn", &SeaHangPage::StartExplore};
  Ui<Button> hangUpBtnObj{this, "hangUpBtnObj", &SeaHangPage::StartHangUp};
  Ui<Button> rewardBtn{this, "rewardBtn", &SeaHangPage::GetHangUpReward};
  Ui<Button> quickBtn{this, "quickBtn", &SeaHangPage::GetHangUpQuickReward};
  Ui<Button> fleetsBtn{this, "fleetsBtn", &SeaHangPage::OpenFormationManagementPage};
  Ui<Button> shopBtn{this, "shopBtn", &SeaHangPage::OpenShopPage};
  Ui<Button> awardBtn{this, "awardBtn", &SeaHangPage::PlayCenterTipAnim};
  Ui<Node> centerTip{this, "centerTip"};
  Ui<UGUITweenPosition> tweenPosition{this, "tweenPosition"};
  Ui<UGUITweenAlpha> tweenAlpha{this, "tweenAlpha"};
  Ui<Button> helpBtn{this, "helpBtn", &SeaHangPage::OpenHelpBox};
  Ui<Node> explainPageParent{this, "explainPageParent"}, numTipParent{this, "numTipParent"};
  Ui<Node> screenEffect{this, "screenEffect"};
  Ui<UGUITweenAlpha> screenEffectAlpha{this, "screenEffectAlpha"};
  Ui<KRAPKContent> kraPKContent{this, "kraPKContent"};
  // Spawned when the first passed tollgate is announced, then used again for the next ones.
  Handle<NumTip> numTip;

  PageScene scene{"maps/03shinei/700_gonghuizhan/401_yuanhang_003"};  // where a chapter names none
  // Set by OnSeaReady and emptied by LeaveSea, so test it after each wait.
  Handle<SeaHangSea> sea;
  // Stays true after the sea has come, until LeaveSea clears it. Until then another EnterSea does
  // nothing.
  bool isEntering = false;
  // The chapter's own music, empty if it has none, and what was playing before, which LeaveSea
  // starts again.
  std::string music, musicBefore;

  double clockerSeconds = 0;
  TimerUtils::ClockerController clockerController;
  Running blinking, exploring;
};
