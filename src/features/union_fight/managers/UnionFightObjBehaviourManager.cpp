/*
 * Places copies of templates below the node of UnionFightManager and keeps a register of views by
 * number. Without that node Make answers null.
 */
#include "features/union_fight/managers/UnionFightObjBehaviourManager.h"

#include "features/union_fight/managers/PlaceCopy.h"
#include "features/union_fight/managers/UnionFightManager.h"

Node* UnionFightObjBehaviourManager::Make(const std::string& objName) {
  auto* root = UnionFightManager::Instance();
  return PlaceCopy("restobundle/UnionFight/UnionFightObj/UnionFightObj_" + objName, root ? &root->node : nullptr);
}

int64_t UnionFightObjBehaviourManager::RegisterBehaviour(UnionFightObjBehaviourBase& view) {
  _behaviourDict.emplace(_guidCounter, view);
  // Numbers rise from 0 and aren't used again, even after ClearAllBehaviour, so an old one can't
  // name a newer view.
  return _guidCounter++;
}

void UnionFightObjBehaviourManager::RemoveBehaviour(UnionFightObjBehaviourBase* view) {
  if (view) DestroyNow(&view->node);
}

void UnionFightObjBehaviourManager::ClearAllBehaviour() {
  // The register is emptied first, so a view that unregisters as it goes can't erase from the map
  // being walked.
  for (const auto& [guid, view] : std::exchange(_behaviourDict, {})) RemoveBehaviour(view);
}
