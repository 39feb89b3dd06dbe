/*
 * Ties two toggles to one list of players: each toggle names an area, and ShowHeroes hands it to
 * the items that are shown. The scroll arrows are brought up to date every frame.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/auto_chess/panels/players/PlayerListItem.h"
#include "features/auto_chess/panels/SampleBoard.h"
#include "ui/pages/QXPage.h"

// All players of the match side by side, with the pieces that fight or those on the bench.
class AutoChessPlayerListPage : public QXPage {
 public:
  static void Sample() { LaySampleBoard(); }

  void DoOpen() override;

 private:
  using Self = AutoChessPlayerListPage;
  void SwitchToFightHero(bool isOn) {
    // A change from one toggle to the other can reach both handlers; only the one going on may
    // fill the lists.
    if (isOn) ShowHeroes(GridType::FightGrid);
  }
  void SwitchToChooseHero(bool isOn) {
    if (isOn) ShowHeroes(GridType::PreChooseGrid);
  }
  void ShowHeroes(GridType area);
  void OnFrame() override;

  Ui<Toggle> SelectFight{this, "SelectFight", &Self::SwitchToFightHero};
  Ui<Toggle> SelectChoose{this, "SelectChoose", &Self::SwitchToChooseHero};
  Cell<PlayerListItem> cacheItem{this, "cacheItem"};
  Ui<ScrollView> btnScrollRect{this, "btnScrollRect"};
  Ui<Node> btnLeft{this, "btnLeft"}, btnRight{this, "btnRight"};
};
