#pragma once
#include "features/expeditions/missions/ShowTheirDepartmentData.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class DepartmentHero : public Component {
 public:
  void SetHero(int heroId);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> heroName{this, "heroName"};
};

// Who belongs to a division of heroes.
class UIShowTheirDepartments : public QXPage {
 public:
  using Parameter = ShowTheirDepartmentData;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Text> title{this, "title"};
  Cell<DepartmentHero> hero{this, "hero"};
};
