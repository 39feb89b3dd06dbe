#pragma once
#include <string>
#include <vector>

// A layout: the positions that a formation with it stands on.
class ArrayData {
 public:
  explicit ArrayData(int arrayId);

  int arrayId = 0;
  std::vector<int> battlePosList;  // in the order of the line-up
  bool isUnlock = false;
  std::string arrayName, arrayDesc, openCost;
  int openLevel = 0;
  int formationInManual = 1;
  int CurLevel = 0, Exp = 0;

  int GetArrayId() const { return arrayId; }
  bool IsUnlock() const { return isUnlock; }
  void Unlock();
  const std::vector<int>& GetAllBattlePos() const { return battlePosList; }
  std::vector<int> GetBattlePos(const std::vector<int>& taken) const;  // those that are still free
  bool IsActiveSolt(int position) const;

  // How many levels the layout gains by `exp`, what of it is used, and how full its bar is then.
  static int GetAddLevel(const ArrayData& array, int exp, int& usedExp, float& percent);
};
