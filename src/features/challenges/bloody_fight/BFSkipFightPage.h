#pragma once
#include "engine/widgets/Slider.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class BFSkipFightHeroItem : public Component {
 public:
  void SetData(const BFHeroData* hero);  // none: an empty place

 private:
  Ui<TextureKit> heroTex{this, "heroTex"};
  Ui<Text> lvTxt{this, "lvTxt"};
  Ui<Slider> hpBar{this, "hpBar"}, angerBar{this, "angerBar"};
  Ui<Node> stateMask{this, "stateMask"};
};
extern template ClassInfo& ClassInfo::Of<BFSkipFightHeroItem>();

// A run of sweeps: stage after stage, with a moment between them in which the player may stop it. It ends by itself
// with a defeat, when no stage is left that may be swept, and when a check before the next one fails.
class BFSkipFightPage : public QXPage {
 public:
  static constexpr auto Intended = "claims wakes";  // the fights are what was pressed for, and go on
  static void Sample();                             // with the player's own crew
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Settlement = msg::Ref<msg::SCBloodyFightBattleSettle>;

  Routine AutoProcess();
  Routine CountDown(int tollgateId);
  Routine Sweep(int tollgateId);
  int NextAfterVictory();  // -1: none
  void OnBFDataChange();
  Routine RefreshHeroInfos();
  Routine RefreshResultInfo(Settlement result);
  Routine DelayClose();
  void ShowButtons(bool canStop, bool canLeave);
  void OnStopBtn();
  void OnConfirmBtn() { Close(); }

  UiList<BFSkipFightHeroItem> heroItems{this, "heroItems", 5};
  Ui<Text> resultTitleTxt{this, "resultTitleTxt"}, resultRewardTxt{this, "resultRewardTxt"};
  Ui<Text> nextCountDownTxt{this, "nextCountDownTxt"};
  Cell<CommonIcon> rewardPrefab{this, "rewardPrefab"};
  Ui<Node> resultSuccessed{this, "resultSuccessed"}, resultFailed{this, "resultFailed"};
  Ui<Node> rewardPanel{this, "rewardPanel"}, failedPanel{this, "failedPanel"};
  Ui<Button> confirmBtn{this, "confirmBtn", &BFSkipFightPage::OnConfirmBtn};
  Ui<Button> stopBtn{this, "stopBtn", &BFSkipFightPage::OnStopBtn};

  Settlement settled;     // of the sweep in progress, once it has come
  bool owesNews = false;  // of a sweep, to the page below
  bool isStopped = false, allFinish = false;
  Running heroAnim, rewardAnim;
};
