#pragma once
#include "engine/templates/Ui.h"

// What a tap in the workshop can meet.
class EquipSceneSack : public Component {
 public:
  void SetSackSize(bool isBig) { isBigSack = isBig; }
  bool GetSackSize() const { return isBigSack; }

 private:
  bool isBigSack = false;
};

class EquipSceneTab : public Component {
 public:
  void SetSceneTab(int level) { grade = level; }
  int GetGrade() const { return grade; }

 private:
  int grade = 0;
};
