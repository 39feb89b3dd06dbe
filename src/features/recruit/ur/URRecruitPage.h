#pragma once
#include "common/PageScene.h"
#include "engine/widgets/Slider.h"
#include "features/recruit/ur/URRecruitData.h"
#include "features/recruit/video/RecruitCommonVideoBusiness.h"
#include "protocol/Enumerations.h"
#include "ui/pages/QXPage.h"

class SceneHeroShowKit;

// The page of the pool with a single hero. Whoever wins the hero sees them fight first, on a stage that is loaded
// beside the scene.
class URRecruitPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine AskForPool();
  void OnOpenPage();
  void OnRefreshDoTimes();
  void OnOpenRecord();
  void OnGetURShowUR();
  void SetHero2D();
  void ShowTicketCount();
  Routine PlayLoadingPanel();

  // The stage.
  void OnStageReady();
  void SetSceneGOState(bool isShown) const;
  void OnShowBegin();
  void OnWinCameraShowCompleted();
  void OnClickShowFullPageGO();

  void OnClickOnceRecruit() { URRecruitData::Instance().CSDoURRecruit(msg::URRecruitMode::UR_ONE); }
  void OnClickTenRecruit() { URRecruitData::Instance().CSDoURRecruit(msg::URRecruitMode::UR_TEN); }
  void OnClickRecordOpen() { URRecruitData::Instance().CSGetURRecruitRecord(); }
  void OnClickRewardOpen();
  void OnClickGetReward();
  void OnClickPreviewOpen();
  void OnClickHeroDetailOpen();
  void OnClickDesc();
  void OnClickBuyGift();
  void OnClickGoToShop();

  Ui<Node> URRecruitPanelGO{this, "URRecruitPanelGO"};
  Ui<Node> Bg{this, "Bg"}, CanGetEffect{this, "CanGetEffect"};
  Ui<Button> HeroShowPanelGO{this, "HeroShowPanelGO", &URRecruitPage::OnClickShowFullPageGO};
  Ui<Text> HeroShowTxt{this, "HeroShowTxt"}, DoTenTimesTxt{this, "DoTenTimesTxt"}, TotalAdvItem{this, "TotalAdvItem"},
      heroName{this, "heroName"};
  Ui<RecruitCommonVideoBusiness> RecruitCommonVideoBusiness{this, "RecruitCommonVideoBusiness"};
  Ui<TextureKit> Hero2D{this, "Hero2D"}, RewardKit{this, "RewardKit"};
  Ui<Slider> DoTenTimesSlider{this, "DoTenTimesSlider"};
  Setting<std::string> BGM{this, "BGM"};
  Ui<Button> rewardBtn{this, "rewardBtn", &URRecruitPage::OnClickGetReward};
  Ui<Button> onceBtn{this, "onceBtn", &URRecruitPage::OnClickOnceRecruit};
  Ui<Button> tenBtn{this, "tenBtn", &URRecruitPage::OnClickTenRecruit};
  Ui<Button> recordBtn{this, "recordBtn", &URRecruitPage::OnClickRecordOpen};
  Ui<Button> rewardListBtn{this, "rewardListBtn", &URRecruitPage::OnClickRewardOpen};
  Ui<Button> previewBtn{this, "previewBtn", &URRecruitPage::OnClickPreviewOpen};
  Ui<Button> detailBtn{this, "detailBtn", &URRecruitPage::OnClickHeroDetailOpen};
  Ui<Button> descBtn{this, "descBtn", &URRecruitPage::OnClickDesc};
  Ui<Button> giftBtn{this, "giftBtn", &URRecruitPage::OnClickBuyGift};
  Ui<Button> shopBtn{this, "shopBtn", &URRecruitPage::OnClickGoToShop};

  PageScene stage{""};
  Handle<SceneHeroShowKit> curHeroKit;
};
