/*
 * Ticks the battle controller once a frame, and on request destroys the nodes directly below its
 * own.
 */
#include "features/union_fight/managers/UnionFightManager.h"

#include "engine/templates/Class.h"
#include "features/union_fight/UnionFightBattleCtrl.h"

static Class<UnionFightManager> unionFightManagerEntry{"UnionFightManager"};

void UnionFightManager::UnLoad() {
  // Walks a copy, since destroying a child may change the list itself.
  for (Node* child : std::vector(node.Children())) DestroyNow(child);
}

void UnionFightManager::OnFrame() { UnionFightBattleCtrl::Instance().Tick(); }
