#pragma once
#include "features/equipment/refine/refining/EquipRefineCard.h"
#include "protocol/equipment.h"
#include "ui/pages/QXPage.h"

struct RefineDrawPageParam {
  int64_t equipGuid = 0;
  int type = 0;  // 0: the cards that the piece has; 1: new ones are drawn
};

// Cards that help a piece after failures: the player turns one and keeps it, and sees what the others were.
class RefineDrawPage : public QXPage {
 public:
  using Parameter = RefineDrawPageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Cards = std::vector<msg::Ref<msg::RefineCard>>;
  Routine Draw();
  void SetCards(const Cards& list, bool isNeedTurn);
  Routine Deal();
  void TurnCard(EquipRefineCard& card);
  void ShowCard();  // all that are left
  void ClosePage();

  Ui<Text> countDown{this, "countDown"};
  Ui<Node> titleHave{this, "titleHave"}, titleCountDown{this, "titleCountDown"};
  Cell<EquipRefineCard> card{this, "card"};
  Ui<Button> closeBtn{this, "closeBtn", &RefineDrawPage::ClosePage};
  Parameter param;
  Cards selectCards;  // as drawn; the first one turned is the first of them
  size_t cardIndex = 0;
  bool isTurnEnd = false;
};
