/*
 * Declares the page that passes soul cards between two heroes. It holds guids rather than hero
 * pointers, and looks the heroes up again when it needs their current cards.
 */
#pragma once
#include "features/formations/soul_cards/SoulCardHero.h"
#include "protocol/hero.h"
#include "ui/effects/EffectLoader.h"
#include "ui/pages/QXPage.h"

// One hero gives all soul cards to another one, for diamonds.
class SoulCardInheritPage : public QXPage {
 public:
  using Parameter = int64_t;  // the guid of the hero who gives
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Hero = std::shared_ptr<HeroData>;
  void SetLeftHero(const Hero& hero);
  void SetRightHero(const Hero& hero);
  void SetInheritBtnState(bool isCompleted);
  void SwitchLeft() { SwitchHero(true); }
  void SwitchRight() { SwitchHero(false); }
  void SwitchHero(bool isLeft);
  void OnClickInherit();
  // A plain function for the purchase callback, which starts the coroutine that asks and sends.
  void AskForSure() { Run(AskAndSend()); }
  Routine AskAndSend();
  void SCSoulCardInherit(const msg::SCSoulCardInherit& reply);
  Routine PlayEffects();
  void ClickExplain();

  Ui<SoulCardHero> left{this, "left"}, right{this, "right"};
  Ui<Node> rightNoModel{this, "rightNoModel"}, btnComplete{this, "btnComplete"};
  Ui<Button> btnInherit{this, "btnInherit", &SoulCardInheritPage::OnClickInherit};
  Ui<Button> switchLeft{this, "switchLeft", &SoulCardInheritPage::SwitchLeft};
  Ui<Button> switchRight{this, "switchRight", &SoulCardInheritPage::SwitchRight};
  Ui<Button> explainBtn{this, "explainBtn", &SoulCardInheritPage::ClickExplain};
  Ui<Text> costDiamond{this, "costDiamond"};
  Ui<Node> effectRoot{this, "effectRoot"};

  int64_t leftHeroGuid = 0, rightHeroGuid = 0;  // 0: nobody
  // Set together with leftHeroGuid by SetLeftHero, and used both for the shown price and for the
  // purchase.
  int inheritCost = 0;
  // True from the server's reply until PlayEffects ends, not from the click.
  bool isInHeriting = false;
};
