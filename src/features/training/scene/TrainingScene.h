#pragma once
#include "data/heroes/HeroData.h"
#include "engine/widgets/Button.h"
#include "features/training/scene/TrainingStand.h"

// The practice deck with a stand for each hero of the formation, and beside it the corner where one hero teaches
// another. Sign boards lead from one to the other.
class TrainingScene : public Component {
 public:
  enum View { Train, Inherit };
  Callback<void(int view)> OnClickBoard;

  void SetHeroes(const Heroes& heroes);  // as many as there are stands
  void Clear();
  void ShowView(int view);
  void OpenProgress(int heroId, int progress);  // over that hero alone
  void CloseProgress();

 private:
  void OnClickBoardGoInherit() { Run(WaitBoardEffect(Inherit)); }
  void OnClickBoardGoTrain() { Run(WaitBoardEffect(Train)); }
  Routine WaitBoardEffect(int view);

  UiList<TrainingStand> _BattleHeros{this, "_BattleHeros", 5};
  Ui<Button> inheritBoard{this, "inheritBoard", &TrainingScene::OnClickBoardGoInherit};
  Ui<Button> trainBoard{this, "trainBoard", &TrainingScene::OnClickBoardGoTrain};
};
