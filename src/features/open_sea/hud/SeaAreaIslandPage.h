/*
 * Declares the island page as both a page with an open, reopen and close cycle and a scene page
 * whose sides can slide away. The widgets are bound by name, and the buttons are tied to private
 * handlers here, so a press needs no further wiring in OnCreate.
 */
#pragma once
#include "features/open_sea/bar/KraLeftBar.h"
#include "features/town/hud/FightModePanel.h"
#include "features/town/hud/TownValues.h"
#include "features/town/TownWidget.h"
#include "scene/IScenePage.h"
#include "ui/pages/QXPage.h"

// What lies over the islands of the open sea, where the player walks.
class SeaAreaIslandPage : public QXPage, public IScenePage {
 public:
  static constexpr auto Intended = "fight:up fight:down";  // the strip of chat is low again
  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override;
  // Coming back from another page does the same work as reopening, Come included.
  void DoReturn() override { DoReopen(); }
  void DoClose(bool immediately) override;
  void PlayHideTween(bool isHide, bool immediately) override;

  void OnButtonClick(std::string name);  // one that the town has too

 private:
  void Come();
  void OpenLog();
  void OpenChat();
  void OpenBag();
  void Leave();
  void RaiseChat() { MoveChat(true); }
  void LowerChat() { MoveChat(false); }
  void MoveChat(bool isUp);

  // PlayHideTween plays these three together.
  Ui<UGUITweenPosition> topSide{this, "topSide"}, leftSide{this, "leftSide"}, bottomSide{this, "bottomSide"};
  Ui<KraLeftBar> leftBar{this, "leftBar"};
  // Its pickFightMode callback is set in OnCreate and opens fightModelPanel.
  Ui<TownValues> values{this, "values"};
  Ui<TownExperience> experience{this, "experience"};
  Ui<FightModePanel> fightModelPanel{this, "fightModelPanel"};
  Ui<Rect> scroll{this, "scroll"};
  Ui<TownSlot> channelChat{this, "channelChat"};
  // MoveChat shows one of the two at a time.
  Ui<Button> up{this, "up", &SeaAreaIslandPage::RaiseChat}, down{this, "down", &SeaAreaIslandPage::LowerChat};
  Ui<Button> logBtn{this, "logBtn", &SeaAreaIslandPage::OpenLog};
  Ui<Button> chatBtn{this, "chatBtn", &SeaAreaIslandPage::OpenChat};
  Ui<Button> bagBtn{this, "bagBtn", &SeaAreaIslandPage::OpenBag};
  Ui<Button> leaveBtn{this, "leaveBtn", &SeaAreaIslandPage::Leave};
};
