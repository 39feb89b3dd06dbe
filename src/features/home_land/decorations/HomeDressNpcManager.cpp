/*
 * Keeps local NPCs in the scene for the decorations the player owns. Both public calls pass table
 * rows to Refresh, which decides by show type and then goes through Place and Remove, where npcIds
 * records what this class has put there.
 */
#include "features/home_land/decorations/HomeDressNpcManager.h"

#include "features/home_land/HomeLandData.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/objects/GameNpcManager.h"

void HomeDressNpcManager::RefreshAllDressNpc() {
  for (const auto* row : TableHomeLandBlo::GetHomeDressNpcs()) Refresh(*row);
}
void HomeDressNpcManager::RefreshDressNpc(int dressId) {
  for (const auto* row : TableHomeLandBlo::GetHomeDressNpcByDressId(dressId)) Refresh(*row);
}

// Of those of one type only the highest is there; of two alike, the one that came last.
void HomeDressNpcManager::Refresh(const TableHomeLandDressNpc& row) {
  enum { BestOfType = 1, Always };
  const auto& home = HomeLandData::Instance();
  if (!home.IsHaveDress(row.dressId)) return;
  if (row.showType == Always) return Place(row.npcId);
  if (row.showType != BestOfType) return;
  bool isBest = true;
  for (const auto* other : TableHomeLandBlo::GetHomeDressNpcs()) {
    if (other->npcId == row.npcId || other->npcType != row.npcType || !home.IsHaveDress(other->dressId)) continue;
    // With levels 2 and 3 of one type owned, the row of level 2 stays out, and the row of level 3
    // removes the other and is placed.
    if (other->npcLevel > row.npcLevel) {
      isBest = false;
    } else {
      Remove(other->npcId);
    }
  }
  if (isBest) Place(row.npcId);
}

void HomeDressNpcManager::Place(int npcId) {
  bool isNew = false;
  // The id is recorded only when an object came back, so a failed placement is tried again at the
  // next refresh.
  if (!npcIds.contains(npcId) && GameNpcManager::Instance().GetOrAddLocalNpcObject(npcId, isNew)) npcIds.insert(npcId);
}

void HomeDressNpcManager::Remove(int npcId) {
  if (npcIds.erase(npcId) > 0) GameNpcManager::Instance().RemoveLocalNpcObject(npcId);
}
