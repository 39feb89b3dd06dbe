#pragma once
#include <vector>

class UIModelKit;
struct TableHeroSceneAction;

// Lets a model play its actions by chance, and none twice in a row while there are others.
//   RandomActions actions{&TableHeroSceneActionBlo::GetFashionActions};
class RandomActions {
 public:
  using ActionsOf = std::vector<TableHeroSceneAction*> (*)(int modelId);

  explicit RandomActions(ActionsOf actionsOf) : actionsOf(actionsOf) {}
  void Play(UIModelKit& kit, int modelId);

 private:
  ActionsOf actionsOf;
  std::vector<TableHeroSceneAction*> actionList;  // the one that played last comes first
  int currentActionModelId = -1;
};
