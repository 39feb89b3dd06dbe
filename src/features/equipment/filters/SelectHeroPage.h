/*
 * Declares the hero picker for equipment lists together with its parameter and its rows. Rows hand
 * a hero's id back to the page through a callback, and the page passes it on.
 */
#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class HeroData;

struct SelectHeroPageParam {
  bool isShaiXuan = false;  // the list is narrowed to one hero's equipment
  // The default 0 also is what the page sends to lift the restriction.
  int heroId = 0;           // whose
};

// One row. SetData has to come before any click, as it provides both the id and the callback.
class SelectHeroItem : public Component {
 public:
  void SetData(const HeroData& hero, Callback<void(int heroId)> clicked, int chosenHeroId);

 private:
  void OnClickBtn() { onClickCell(heroId); }
  // The hero is chosen already, so the click gives a hint and leaves the page open.
  void OnClickXuanzeBtn() { Tip(T("EquipSelected")); }

  Ui<TextureKit> heroPicture{this, "heroPicture"};
  Ui<Text> nameText{this, "nameText"}, stars{this, "stars"};
  Ui<Button> xuanzeBtn{this, "xuanzeBtn", &SelectHeroItem::OnClickXuanzeBtn};
  Ui<Button> weixuanzeBtn{this, "weixuanzeBtn", &SelectHeroItem::OnClickBtn};
  int heroId = 0;
  Callback<void(int)> onClickCell;
};

// Narrows a list of equipment to what belongs to one of the player's best heroes.
class SelectHeroPage : public QXPage {
 public:
  using Parameter = SelectHeroPageParam;
  static Parameter Sample() { return {}; }

  void DoOpen() override;

 private:
  void OnSelectBtn(int heroId);
  void OnClickAllBtn();
  void OnClickAllActiveBtn();

  Ui<Button> activeObj{this, "activeObj", &SelectHeroPage::OnClickAllActiveBtn};
  Ui<Button> inactiveObj{this, "inactiveObj", &SelectHeroPage::OnClickAllBtn};
  Ui<Node> emptyObj{this, "emptyObj"};
  Cell<SelectHeroItem> hero{this, "hero"};
  // Set by DoOpen and read by both "all" buttons, which show a different tip when there are no
  // heroes.
  bool hasHeroes = false;
};
