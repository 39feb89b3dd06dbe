#pragma once
#include <map>
#include <string>
#include <vector>

// The title that the player wears, what it adds, and which ones are new.
class PlayerTitleData {
 public:
  int CurTitleId() const { return curTitleId; }
  void SetCurTitleId(int id);
  bool IsShow() const { return isShow; }
  void SetShow(bool value) { isShow = value; }
  std::string CurTitleName() const;
  void UpdatePropertyAdd();
  double GetPropAddByType(int property) const;  // whether or not it is shown

  void InitTitleData();
  bool CheckRedPointByTitleId(int titleId) const;
  void EnableTitleRedPoint(int titleId);
  void DisableTitleRedPoint(int titleId);

 private:
  int curTitleId = -1;
  bool isShow = false;
  std::map<int, double> propertyAddDic;
  std::vector<int> newTitles;
};
