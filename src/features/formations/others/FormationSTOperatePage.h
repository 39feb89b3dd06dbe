#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The formation for the treasure hunt. It is noted on the device when the page closes.
class FormationSTOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void DoClose(bool immediately) override;

 protected:
  void FormationUpdate(Formation data) override;

 private:
  void NotePlaces() const;
};
