#include "story/dialogs/talks/NpcDialog.h"

void NpcDialog::AddTaskDialogOptionsForNpc(ComplexDialogCellData& /*cell*/) const {
  NOT_BUILT("the player's tasks among the answers to an NPC");
}
