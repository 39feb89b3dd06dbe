#pragma once
#include "engine/lists/ScrollView.h"
#include "features/formations/soul_cards/SoulCardHero.h"
#include "features/recruit/soul_cards/SoulCardItem.h"
#include "features/recruit/soul_cards/SoulCardOverrideTips.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "ui/pages/QXPage.h"

// Soul cards are drawn onto a tray, and from there set into the holes of a hero. The tray lies at the server; what is
// not used is thrown away when it is cleared.
class UISoulCardPage : public QXPage {
 public:
  using Card = msg::Ref<msg::SoulCardInfo>;

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  // Drawing.
  void OnDrawOne() { OnDrawCard(false); }
  void OnDrawTen() { OnDrawCard(true); }
  void OnDrawCard(bool isTen);
  void SetCostInfo();
  void SCSoulCardInfo(const msg::SCSoulCardInfo& reply);
  void SCGetSoulCard(const msg::SCGetSoulCard& reply);
  Routine Deal(float delay);  // lays out what has come, card by card
  void AllowDraws(bool value);

  // The tray.
  SoulCardItem& CreateCardItem(const Card& card, bool isNew);
  void EmptyTray();
  void ShowTray(bool isShown);
  void SetTips();
  void OnValueChanged(Vec2 position);
  void ScrollTo(const SoulCardItem& card);
  Routine PlayScroll(float target);

  // Setting a card in.
  void OnCardSelect(SoulCardItem& card);
  void OnEmptyClick();  // the picked card goes back
  void OnClickHole(int posIndex);
  void InlaySoulCard(Card card, int pos);
  void SCInlaySoulCard(const msg::SCInlaySoulCard& reply);

  // The rest.
  void OnClearScreen() { Run(ClearScreen()); }
  void OnClosePage() { Run(ClosePage()); }
  Routine ClearScreen();
  Routine ClosePage();
  void SCClearSoulCard(const msg::SCClearSoulCard& reply);
  void SwitchHero();
  void OnInherit();
  void OnSoulCardMaster();
  void ClickExplain();

  std::shared_ptr<HeroData> Hero() const;

  Ui<SoulCardHero> hero{this, "hero"};
  Ui<Node> cardContent{this, "cardContent"}, leftArrow{this, "leftArrow"}, rightArrow{this, "rightArrow"};
  Ui<ScrollView> scrollRect{this, "scrollRect", &UISoulCardPage::OnValueChanged};
  Cell<SoulCardItem> soulCardPref{this, "soulCardPref"};
  Ui<SoulCardOverrideTips> overrideTips{this, "overrideTips"};
  Ui<Text> Tips{this, "Tips"}, soulCoin1{this, "soulCoin1"}, soulCoin2{this, "soulCoin2"};
  Ui<Text> costCount{this, "costCount"}, costCountTen{this, "costCountTen"};
  Ui<TextureKit> soulIcon1{this, "soulIcon1"}, soulIcon2{this, "soulIcon2"};
  Ui<TextureKit> costIcon{this, "costIcon"}, costIconTen{this, "costIconTen"};
  Ui<Button> drawBtn{this, "drawBtn", &UISoulCardPage::OnDrawOne},
      drawTenBtn{this, "drawTenBtn", &UISoulCardPage::OnDrawTen};
  Ui<Button> clearBtn{this, "clearBtn", &UISoulCardPage::OnClearScreen};
  Ui<Button> closeBtn{this, "closeBtn", &UISoulCardPage::OnClosePage};
  Ui<Button> switchBtn{this, "switchBtn", &UISoulCardPage::SwitchHero};
  Ui<Button> BtnInherit{this, "BtnInherit", &UISoulCardPage::OnInherit};
  Ui<Button> masterBtn{this, "masterBtn", &UISoulCardPage::OnSoulCardMaster};
  Ui<Button> explainBtn{this, "explainBtn", &UISoulCardPage::ClickExplain};

  int64_t currHeroGuid = 0;
  std::vector<Card> cardList;              // on the tray
  std::vector<Handle<SoulCardItem>> pool;  // those of them that have been laid out
  Handle<SoulCardItem> selectCard;
  Running dealing, scrolling;
  bool isDrawed = false;     // the first draw has an entrance
  bool isCloseCard = false;  // the tray is cleared to leave it
};
