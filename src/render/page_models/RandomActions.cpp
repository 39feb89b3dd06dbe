/*
 * Picks one of a model's actions by chance, swaps it to the front of the list and plays it.
 */
#include "render/page_models/RandomActions.h"

#include "base/Random.h"
#include "render/page_models/UIModelKit.h"

void RandomActions::Play(UIModelKit& kit, int modelId) {
  if (!kit.CanPlayNextAction(modelId)) return;
  const bool isSameModel = std::exchange(currentActionModelId, modelId) == modelId;
  if (!isSameModel) actionList = actionsOf(modelId);
  if (actionList.empty()) return;
  const int count = static_cast<int>(actionList.size());
  // For the same model the front holds the last action, so the draw starts at 1 to skip it; a new
  // model may draw any.
  const int next = count == 1 ? 0 : Random::Int(isSameModel ? 1 : 0, count);
  std::swap(actionList[0], actionList[static_cast<size_t>(next)]);
  kit.PlayAction(*actionList[0], true);
}
