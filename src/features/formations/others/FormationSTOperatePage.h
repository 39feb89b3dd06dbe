#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"

// The formation for the treasure hunt, which goes on with the very one that it gave. It is noted on the device when the
// page closes.
class FormationSTOperatePage : public InPlaceFormationPage {
 public:
  void DoClose(bool immediately) override;

 private:
  void NotePlaces() const;
};
