#pragma once
#include "protocol/hero.h"
#include "ui/pages/QXPage.h"

struct RoleTrainingResultPageParam {
  int pageType = 0;
  std::vector<msg::Ref<msg::NewHeroTrainOneKeyResult>> results{};  // attack, health, defence
  int maxProgress = 0;
};

// What became of one kind of exercise: the level before and after, or why there was no training.
class TrainResultRow : public Component {
 public:
  void Show(int kind, const std::string& track, const msg::NewHeroTrainOneKeyResult& result, int maxProgress);

 private:
  void ShowLevels(const msg::NewHeroTrainOneKeyResult& result, int maxProgress);

  Ui<Text> title{this, "title"}, reason{this, "reason"};
  Ui<Node> trained{this, "trained"};
  Ui<Text> leftLevel{this, "leftLevel"}, leftProgress{this, "leftProgress"};
  Ui<Text> rightLevel{this, "rightLevel"}, rightProgress{this, "rightProgress"};
};

// What the training of all kinds at once has brought.
class RoleTrainingResultPage : public QXPage {
 public:
  using Parameter = RoleTrainingResultPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  UiList<TrainResultRow> rows{this, "rows", 3};
};
