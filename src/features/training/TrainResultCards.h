#pragma once
#include "data/heroes/HeroData.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// What a training has made of one hero.
class RoleCard : public Component {
 public:
  void SetCardData(const HeroData& hero, int oldLevel, int level);
  void SetNotInvolvedCard(const HeroData& hero, int level);

 private:
  Ui<TextureKit> roleIcon{this, "roleIcon"};
  Ui<Text> promotionAttribute{this, "promotionAttribute"};
  Ui<Node> upArrow{this, "upArrow"}, downArrow{this, "downArrow"}, complete{this, "complete"};
  UiList<Node> progress{this, "progress", 5};
};

// Deals a card for each hero of the formation, once for every training of a series.
class TrainResultCards : public Component {
 public:
  using Results = std::vector<msg::Ref<msg::HeroTrainResult>>;
  void TrainingResultEffect(Results results);

 private:
  Routine PlayCardEffect();
  static constexpr int Last = -1;  // of each hero, who may have trained less often than others
  Routine Deal(int round);
  void SkipPlayCardEfect();
  void Close() { node.SetActive(false); }
  int Rounds() const;
  void ShowButtons(bool isLast);

  Cell<RoleCard> roleCard{this, "roleCard"};
  Ui<Button> skip{this, "skip", &TrainResultCards::SkipPlayCardEfect};
  Ui<Button> closeTrainResult{this, "closeTrainResult", &TrainResultCards::Close};
  Results playCardResults;
  Running playing;
};
