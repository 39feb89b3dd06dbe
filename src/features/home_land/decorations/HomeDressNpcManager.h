#pragma once
#include <set>

struct TableHomeLandDressNpc;

// The characters that live with the player's decorations.
class HomeDressNpcManager {
 public:
  void RefreshAllDressNpc();
  void RefreshDressNpc(int dressId);

 private:
  void Refresh(const TableHomeLandDressNpc& row);
  void Place(int npcId);
  void Remove(int npcId);

  std::set<int> npcIds;
};
