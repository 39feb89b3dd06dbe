#pragma once
#include "features/player/UIPlayerInfo.h"
#include "features/town/ActionSelectPannel.h"
#include "features/town/hud/AutoHpButton.h"
#include "features/town/hud/BotButton.h"
#include "features/town/hud/BountyHuntButtons.h"
#include "features/town/hud/FightModePanel.h"
#include "features/town/hud/MountButton.h"
#include "features/town/hud/TownPageDeviceInfo.h"
#include "features/town/hud/TownValues.h"
#include "features/town/hud/TownZoom.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "features/town/menu/TopPanel.h"
#include "features/town/TownWidget.h"
#include "features/town/widgets/BuyGift.h"
#include "features/town/widgets/OnlineReward.h"
#include "features/town/widgets/SceneHeroClickPage.h"
#include "features/town/widgets/TriggerGiftEffect.h"
#include "features/town/YYBSDKButton.h"
#include "scene/IScenePage.h"
#include "ui/pages/QXPage.h"

class TownLeftBar;
namespace msg {
struct SCPrisonInfo;
}

// What lies over towns, the field, the prison and the union's manor. Its parts keep themselves up to date while the
// page is open; features enter their own buttons (TownButton) and widgets (TownWidget).
class TownPage : public QXPage, public IScenePage {
 public:
  static constexpr auto Intended =
      "talk:showHide fight:topBtnsExtractBtn fight:m_up fight:m_down";  // folded and unfolded anew
  void OnCreate() override;
  void OnFrame() override;
  void DoOpen() override;
  void DoReopen() override;
  void DoReturn() override { DoReopen(); }
  void DoRefresh() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

  void PlayHideTween(bool hide, bool immediately) override;
  void SetLadderPropWin(bool show) override { ladderMatch.SetActive(show); }
  bool GetLadderPropWinVisible() const { return ladderMatch->node.Active(); }
  void Press(std::string name);  // a button that the template names
  void PausePlayerAutoPath();
  void ResumePlayerAutoPath();

  // The story waits while another page lies above. The page of the sea's islands keeps to that too.
  static void PausePlotQueue(const Page& hidden);
  static void ResumePlotQueue();
  static void ShowAllTaskUIEffect();

 private:
  void Come();
  void RefreshStates();
  void Register();
  void OnClickPlayerLink2TownPage(Player* player);
  void ShowLadderProp();
  void RefreshSpecialRedPoint();
  void ShowGlow(bool lasting, float seconds);

  void SetBuyGiftEffect(bool isFirst);

  // TownPageLeftBar.cpp
  void SetLeftBar(const msg::SCPrisonInfo& info);
  void InPrison(const msg::SCPrisonInfo& info);
  void OutPrison();
  void TriggerOutPrison();
  void ShowLeftBar();
  void OnJoinTeam();
  void SetUnionBtnsVisible();

  // The four sides slide out to hide the page.
  Ui<UGUITweenPosition> topSide{this, "topSide"}, leftSide{this, "leftSide"};
  Ui<UGUITweenPosition> rightSide{this, "rightSide"}, bottomSide{this, "bottomSide"};

  Ui<UIPlayerInfo> playerInfo{this, "playerInfo"};
  Ui<Node> hpEffect2{this, "hpEffect2"}, hpEffect3{this, "hpEffect3"};  // a moment's healing, and one that goes on
  double healingEnd = 0, lastingHealingEnd = 0;
  Ui<AutoHpButton> autoHpBtn{this, "autoHpBtn"};
  Ui<FightModePanel> fightModelPanel{this, "fightModelPanel"};
  Ui<TownSlot> ladderMatch{this, "ladderMatch"};
  Ui<SceneHeroClickPage> sceneHeroClick{this, "sceneHeroClick"};
  Ui<Button> drugsBtn{this, "drugsBtn"};
  Ui<OnlineReward> onlineReward{this, "onlineReward"};
  Ui<BuyGift> giftIcon{this, "giftIcon"};
  Cell<TriggerGiftEffect> triggerGift{this, "triggerGift"};
  Ui<YYBSDKButton> yybsdkBtn{this, "yybsdkBtn"};
  Ui<TownValues> values{this, "values"};
  Ui<Node> unionBtns{this, "unionBtns"}, SpringBtns{this, "SpringBtns"};

  // These need nothing of the page.
  Ui<TownZoom> zoom{this, "zoom"};
  Ui<TownExperience> experience{this, "experience"};
  Ui<TownPageDeviceInfo> deviceInfo{this, "deviceInfo"};
  Ui<TopPanel> topPanel{this, "topPanel"};
  Ui<TopBtnsExtract> topBtns{this, "topBtns"};
  Ui<RightGroup> rightGroup{this, "rightGroup"};
  Ui<TownButtons> eventButtons{this, "eventButtons"}, sideButtons{this, "sideButtons"},
      manorButtons{this, "manorButtons"};
  Ui<ExtractButtonGroup> mainMenu{this, "mainMenu"};
  Ui<BotButton> bot{this, "bot"};
  Ui<MountButton> mount{this, "mount"};
  Ui<ActionSelectPannel> emotes{this, "emotes"};
  Ui<BountyHuntButtons> bountyHunt{this, "bountyHunt"};
  Ui<TownSlot> worldBoss{this, "worldBoss"}, channelChat{this, "channelChat"}, adverts{this, "adverts"};

  Ui<Node> leftBarRoot{this, "leftBarRoot"};
  Handle<TownLeftBar> leftBar;
  Handle<Node> prisonLeftBar;
  Handle<Node> triggerGiftEffet;  // on its way
  bool _pausedPlayerAutoPath = false;
};
