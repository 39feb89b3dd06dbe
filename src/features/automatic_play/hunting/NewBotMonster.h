/*
 * Declares the main page of automatic play, which owns its three parts and forwards opening,
 * closing and clicks to them.
 */
#pragma once
#include "features/automatic_play/gathering/AutoPickPart.h"
#include "features/automatic_play/healing/NewAutoHp.h"
#include "features/automatic_play/hunting/NewSelectTarget.h"
#include "ui/pages/QXPage.h"

// The player's character fights or gathers by itself in the field. Here is chosen what, and when it drinks.
class NewBotMonster : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  // 0 is the monster tab, and any other index the gathering tab.
  void OnClickTab(int index);
  void OnClickWildOverview() { OpenPage("FieldPreviewPage"); }
  void OnClickStartBot();

 private:
  // The tab buttons call handlers without arguments, so these two supply the index.
  void ShowMonsters() { OnClickTab(0); }
  void ShowPicks() { OnClickTab(1); }

  Ui<NewSelectTarget> selectMonster{this, "selectMonster"};
  // Has to be closed with the page, since its DoClose is what saves and sends the healing
  // settings.
  Ui<NewAutoHp> autoHp{this, "autoHp"};
  Ui<AutoPickPart> pickPart{this, "pickPart"};
  Ui<Node> monsterPart{this, "monsterPart"}, monsterTab{this, "monsterTab"}, pickTab{this, "pickTab"};
  Ui<Button> monsterTabBtn{this, "monsterTabBtn", &NewBotMonster::ShowMonsters};
  Ui<Button> pickTabBtn{this, "pickTabBtn", &NewBotMonster::ShowPicks};
  Ui<Button> overviewBtn{this, "overviewBtn", &NewBotMonster::OnClickWildOverview};
};
