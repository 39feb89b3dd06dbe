/*
 * Declares the page for one chapter, opened with a WCMissionPageParam that also decides whether
 * the fight button appears.
 */
#pragma once
#include "features/war_chess/pages/missions/WCMissionPageMiniMap.h"
#include "features/war_chess/pages/missions/WCMissionPageParam.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What a chapter asks for and gives, and its board.
class WCMissionPage : public QXPage {
 public:
  using Parameter = WCMissionPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void OnClickFightBtn();
  void ShowConditions(int chapterId);

  // The title is bound to a node called "titleText", not to one of its own name.
  Ui<Text> title{this, "titleText"}, level{this, "level"};
  UiList<Text> winTexts{this, "winTexts"}, loseTexts{this, "loseTexts"};
  // Repeated for each reward, and for each recommended hero the player has.
  Cell<CommonIcon> itemPrefab{this, "itemPrefab"}, heroPrefab{this, "heroPrefab"};
  Ui<Node> heroContent{this, "heroContent"};
  Ui<Button> fightBtn{this, "fightBtn", &WCMissionPage::OnClickFightBtn};
  Ui<WCMissionPageMiniMap> map{this, "map"};
};
