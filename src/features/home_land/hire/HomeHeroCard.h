/*
 * Declares a card that leaves both its actions to its owner.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/assignment/HomeHeroFace.h"
#include "protocol/home_land.h"

// A place in the lobby, where friends find a hero to rent.
class HomeHeroCard : public Component {
 public:
  // The owner must set both callbacks before the buttons can be used, since the clicks call them
  // without a check.
  Callback<void()> onAdd;
  Callback<void(int heroId)> onRemove;

  void SetItem(const msg::HomeLandHeroInfo& hero);
  void SetEmpty();

 private:
  void OnClickAdd() { onAdd(); }
  void OnClickRemove() { onRemove(heroId); }

  Ui<Node> emptyContent{this, "emptyContent"}, normalContent{this, "normalContent"};
  Ui<HomeHeroFace> face{this, "face"};
  Cell<TextureKit> skillPref{this, "skillPref"};
  Ui<Button> addBtn{this, "addBtn", &HomeHeroCard::OnClickAdd};
  Ui<Button> removeBtn{this, "removeBtn", &HomeHeroCard::OnClickRemove};
  // 0 while the place is empty.
  int heroId = 0;
};
