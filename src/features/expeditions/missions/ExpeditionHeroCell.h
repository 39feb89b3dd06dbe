/*
 * Holds the card of one hero and the row that groups such cards for a scrolling list. A press
 * hands back the entry last given to SetHero, so whoever fills a card must also set onClick.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "protocol/expedition.h"
#include "ui/icons/CommonIcon.h"

// A hero who may go on a mission.
class ExpeditionHeroCell : public Component {
 public:
  using Hero = msg::Ref<msg::NewExpeditionHero>;
  Callback<void(const Hero&)> onClick;
  void SetHero(const Hero& hero, bool isChosen);

 private:
  void OnClickHero() { onClick(data); }

  Ui<Button> card{this, "card", &ExpeditionHeroCell::OnClickHero};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, stars{this, "stars"}, power{this, "power"};
  Ui<Node> toggle{this, "toggle"};
  Hero data;
};

// A row of the list.
class ExpeditionSelectHeroCellCombine : public Component {
 public:
  static constexpr int ColCount = 2;
  UiList<ExpeditionHeroCell> items{this, "items", ColCount};
};
