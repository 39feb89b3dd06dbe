/*
 * Declares the hero choice page, the parameter that opens it and the cell for one offered hero.
 * The page hands its own callback to the cells, so a cell knows nothing of the page or of its
 * neighbours.
 */
#pragma once
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct SSRHeroBoxPageParam {
  ItemList ssrHeros{};
  int recruitCount = 0;
};

class SSRHeroCell : public Component {
 public:
  void SetHero(const msg::Ref<msg::ItemBase>& offered, Callback<void(msg::Ref<msg::ItemBase>)> action);

 private:
  void OnToggle(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &SSRHeroCell::OnToggle};
  Ui<Node> chooseIcon{this, "chooseIcon"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"};
  // Null when the offer has no row in the hero table; OnToggle tests it before calling mAction.
  msg::Ref<msg::ItemBase> hero;
  Callback<void(msg::Ref<msg::ItemBase>)> mAction;
};

// The heroes of whom the player may take one.
class SSRHeroBoxPage : public QXPage {
 public:
  using Parameter = SSRHeroBoxPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void GetHero(const msg::Ref<msg::ItemBase>& chosen) { hero = chosen; }
  void OnClickBtn();

  Cell<SSRHeroCell> heroItem{this, "heroItem"};
  Ui<Button> confirm{this, "confirm", &SSRHeroBoxPage::OnClickBtn};
  msg::Ref<msg::ItemBase> hero;
};
