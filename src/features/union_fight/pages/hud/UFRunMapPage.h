#pragma once
#include "features/union_fight/pages/hud/UFChatModule.h"
#include "features/union_fight/pages/hud/UFShipState.h"
#include "features/union_fight/views/hud/UFStartVSEffect.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

class CommonEffect;
enum class CommonEffectResId;

// What lies over the sea fight, for those who fight in it, watch it or have it replayed: the clock, the score, the own
// ship, the chat and the buttons.
class UFRunMapPage : public QXPage {
 public:
  static constexpr auto Intended = "empty:LoopScroll";  // nobody has said anything yet
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string&) override {}
  void NotifyCoverPageRemove() override { SetUIVisible(); }
  void OnFrame() override;

 private:
  void Register();
  void InitInfo();
  void SetViewerInfo();
  void SetCampInfo();
  void ShowRightBtns(bool isShow);
  void SetUIVisible();
  void SetVocieIcon();

  void SetBotInfo(bool isBot);
  void SetPlayerState(UnionFightPlayer* player);
  void SetPropInfo(UnionFightPlayer* player);
  void SetHp(float progress);
  void PlayReviveAnimation();
  void LeaveReorganize();
  void OnStateChangeToBattle();
  void OnPlayerBattleEnd();

  void UpdateTime();
  void UpdateSelfDirection();

  void OnUFBattleInfo() { OpenPage("UFBattleInfoPage"); }
  void OnClickVoice();
  void OnUFRecord();
  void OnUFReplayRecord() { OpenPage("UFPlaybackResultPage"); }
  void OnAutoAI();
  void OnFindSelf();
  void OnCameraChange();
  void OnClickSetting() { OpenPage("UFSettingPage"); }
  void OnClickExplain() { OpenPage("UFHelpPage"); }
  void OnSpeedClick();
  void HurryReplay();

  using Self = UFRunMapPage;
  // Shown or not, as groups.
  Ui<Node> hideUIList{this, "hideUIList"};        // what the player may hide
  Ui<Node> viewerLimit{this, "viewerLimit"};      // nothing for who only watches
  Ui<Node> readyHideBtns{this, "readyHideBtns"};  // of use once the fight has begun
  Ui<Node> replayBtns{this, "replayBtns"};

  Ui<Node> vsImage{this, "vsImage"}, vsParent{this, "vsParent"}, preTime{this, "preTime"};
  Ui<UFStartVSEffect> vsEffect{this, "vsEffect"};
  Ui<Text> leftTimeLab{this, "leftTimeLab"}, preTimeLab{this, "preTimeLab"};

  Ui<UFFleetIcons> fleets{this, "fleets"};
  Ui<UFShipState> shipState{this, "shipState"};
  Ui<Slider> hpSlider{this, "hpSlider"};
  Ui<Node> hpLessParent{this, "hpLessParent"}, shipDirection{this, "shipDirection"}, selfShipIcon{this, "selfShipIcon"};

  Ui<UFChatModule> chatModule{this, "chatModule"};
  Ui<Button> battleInfoBtn{this, "battleInfoBtn", &Self::OnUFBattleInfo};
  Ui<Button> voiceBtn{this, "voiceBtn", &Self::OnClickVoice};
  Ui<Node> freeSpeak{this, "freeSpeak"}, speakLimit{this, "speakLimit"};
  Ui<Button> botBtn{this, "botBtn", &Self::OnAutoAI};
  Ui<Node> bot{this, "bot"}, botting{this, "botting"};
  Ui<UGUITweenRotation> autoBotTween{this, "autoBotTween"};
  Ui<Button> findSelfBtn{this, "findSelfBtn", &Self::OnFindSelf};
  Ui<Button> cameraBtn{this, "cameraBtn", &Self::OnCameraChange};  // over the map, or back to the ship
  Ui<Button> settingBtn{this, "settingBtn", &Self::OnClickSetting};
  Ui<Button> explainBtn{this, "explainBtn", &Self::OnClickExplain};
  Ui<Node> videoParent{this, "videoParent"};
  Ui<Button> videoBtn{this, "videoBtn", &Self::OnUFRecord};  // the own ship's last battle
  Ui<Button> standingsBtn{this, "standingsBtn", &Self::OnUFReplayRecord};
  Ui<Button> speedBtn{this, "speedBtn", &Self::OnSpeedClick};
  Ui<Text> replaySpeedLab{this, "replaySpeedLab"};

  std::shared_ptr<CommonEffect> hpLessEffect, viewBattleEffect;
};
