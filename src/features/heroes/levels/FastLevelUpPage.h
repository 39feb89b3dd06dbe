#pragma once
#include "engine/widgets/Slider.h"
#include "features/heroes/levels/FastLevelUpExpItemCell.h"

class LevelUpPageTab;

// Books of experience by the hundred: those in the bag below, what is chosen of them above. A press moves one, a long
// one more and more.
class FastLevelUpPage : public Component {
 public:
  void InitData(LevelUpPageTab& levelUpPage);

 private:
  struct Book {
    int itemId = 0;
    double points = 0;  // of one, when the page opened
    int left = 0, chosen = 0;
    bool canUse = false;
  };
  void Refresh();
  void BagToConsume(int itemId, int number);
  void ConsumeToBag(int itemId, int number);
  int64_t ChosenPoints() const;
  bool IsFullLevel(int level) const;
  void ConfirmLevelUp();
  void ClosePage() { node.SetActive(false); }

  Ui<Text> levelNowText{this, "levelNowText"}, levelTargetText{this, "levelTargetText"};
  Ui<Text> expText{this, "expText"}, coinCostText{this, "coinCostText"};
  Ui<Slider> expSlider{this, "expSlider"};
  Ui<Node> emptyText{this, "emptyText"};
  Cell<FastLevelUpExpItemCell> consumeCell{this, "consumeCell"}, bagCell{this, "bagCell"};
  Ui<Button> ConfirmBtn{this, "ConfirmBtn", &FastLevelUpPage::ConfirmLevelUp};
  Ui<Button> closeBtn{this, "closeBtn", &FastLevelUpPage::ClosePage};
  Handle<LevelUpPageTab> tab;
  std::vector<Book> books;  // those that give most come first
  int cacheNextLevel = 0;   // that the choice reaches
};
