#pragma once
#include "features/mini_games/drift_bottle/DriftBottleBasePage.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIcon.h"

// A card of the treasure box. Face down it may tell what a turn costs.
class DriftBottleResultCard : public Component {
 public:
  void ShowBack(const msg::Ref<msg::ItemBase>& price = nullptr);
  void ShowFront(const msg::DriftBottleItem& item, bool isPlayAnim);
  Routine TurnBack();
  bool IsFront() const { return isFront; }
  Callback<void()> onCardClick;

 private:
  void OnCardClick() { onCardClick(); }
  void ShowSide(bool front);
  Routine TurnTo(bool front);

  Ui<Button> card{this, "card", &DriftBottleResultCard::OnCardClick};
  Ui<Node> frontObj{this, "frontObj"}, backObj{this, "backObj"}, rareDi{this, "rareDi"};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<CoinDisplay> cost{this, "cost"};
  Ui<Text> nameLabel{this, "nameLabel"};
  bool isFront = false;
  Running turning;
};

// The treasure box. Its cards are turned one by one; what is left can be looked at, and one of it offered to others.
class DriftBottleResultPage : public DriftBottleBasePage {
 public:
  static constexpr auto Intended = "fight:previewBtn fight:shareBtn";  // it comes back to the cards
  static void Sample();
  void DoOpen0() override;
  void DoClose(bool immediately) override;

 private:
  enum Panel { Turns, Preview, Share };

  Routine ShowTreasureStand();
  Routine ShowTreasureStandEnd();
  void ShowSelectPanel();
  void ShowPreviewPanel();
  void ShowSharePanel();
  void Show(Panel panel);
  void RefreshCard(bool isPlayAnim);
  void OnCardClick(int slot);
  void Turn(int slot);
  Routine TurnAfterQuestion(int slot, int price);
  Routine Shuffle();
  void OnShareButtonClick();
  void OnPreviewButtonClick() { ShowPreviewPanel(); }
  void OnBackButtonClick();

  Ui<Node> cardPanel{this, "cardPanel"}, remainInfoObj{this, "remainInfoObj"}, buttons{this, "buttons"};
  Ui<Text> heading{this, "heading"}, selectResultTip{this, "selectResultTip"};
  Cell<DriftBottleResultCard> cards{this, "cards"};
  Ui<Button> previewBtn{this, "previewBtn", &DriftBottleResultPage::OnPreviewButtonClick};
  Ui<Button> shareBtn{this, "shareBtn", &DriftBottleResultPage::OnShareButtonClick};
  Ui<Button> backBtn{this, "backBtn", &DriftBottleResultPage::OnBackButtonClick};
  Panel panel = Turns;
  Running running;
};
