/*
 * Shows what a hero would add as an assistant and waits for an answer. Show stores the hero and a
 * callback, confirming passes the one to the other, and cancelling hides the page and drops the
 * callback.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/info/SubMemberTab.h"
#include "ui/pictures/GroupSpriteKit.h"

// What a hero would add as an assistant, before the player decides.
class SubHeroDetailPage : public Component {
 public:
  using Hero = std::shared_ptr<HeroData>;
  void Show(Hero hero, Callback<void(Hero)> confirmed);
  void Hide();

 private:
  // Relies on the callback from Show, so it belongs between Show and Hide. It does not hide the
  // page itself.
  void OnConfirmBtn() { callback(tarHero); }

  Ui<GroupSpriteKit> starCtr{this, "starCtr"};
  Ui<Text> qualityCtr{this, "qualityCtr"};
  Ui<Text> nameLabel{this, "nameLabel"};
  Cell<SubMemberAttribute> attrCell{this, "attrCell"};
  Ui<Node> emptyObj{this, "emptyObj"};
  Ui<Button> confirmBtn{this, "confirmBtn", &SubHeroDetailPage::OnConfirmBtn};
  Ui<Button> cancelBtn{this, "cancelBtn", &SubHeroDetailPage::Hide};
  Hero tarHero;
  Callback<void(Hero)> callback;
};
