#pragma once
#include "engine/templates/Ui.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

class EquipData;
class RefinePage;

// A tab of the forge. Most work on one piece of equipment; the others are opened with none.
class RefineTabTemplete : public Component {
 public:
  int64_t guid = 0;
  Callback<void()> OnBackList;  // back to the list of pieces

  virtual void InitTab(int64_t value);  // shows it, with the piece beside it
  virtual void Refresh() {}             // the player's things have changed; what was chosen or begun stays
  virtual void BackList() { OnBackList(); }

 protected:
  std::shared_ptr<EquipData> Piece() const;  // as it is now; none if the player has it no more

  Handle<RefinePage> page;  // from the first `InitTab` on
};
