/*
 * A small menu with two actions, check and bet. Its owner sets both callbacks and then calls
 * ShowPopMenu; a press on an action closes the menu and hands over the remembered player, while a
 * press on the background only closes it.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/pvp/ladder_war/LadderWarTreeData.h"

// What can be done about a player of the bracket; it opens over their place.
class UII_LadderWarPopMenu : public Component {
 public:
  void ShowPopMenu(const Vec3& place, const LadderWarPlayerData& chosen);
  void ClosePopMenu() { node.SetActive(false); }

  // To be set before a button can be pressed, as Choose calls them untested.
  Callback<void(const LadderWarPlayerData&)> onClickCheckBtn, onClickBetBtn;

 private:
  void Check() { Choose(onClickCheckBtn); }
  void Bet() { Choose(onClickBetBtn); }
  void Choose(const Callback<void(const LadderWarPlayerData&)>& deed);

  Ui<Button> bg{this, "bg", &UII_LadderWarPopMenu::ClosePopMenu};
  Ui<Node> menu{this, "menu"};
  Ui<Button> checkBtn{this, "checkBtn", &UII_LadderWarPopMenu::Check};
  Ui<Button> betBtn{this, "betBtn", &UII_LadderWarPopMenu::Bet};
  // A copy, so the menu doesn't depend on the bracket, which an update rebuilds.
  LadderWarPlayerData player;
};
