/*
 * Puts ids back to -1 and empties lists; records with added choices drop their callbacks too, and
 * with them whatever those hold.
 */
#include "story/dialogs/DialogRecords.h"

void ComplexDialogOpenArgs::Release() {
  dialogId = -1;
  context = {};
}

void ComplexDialogResultArgs::Release() {
  dialogIds.clear();
  optionsIds.clear();
}

void NpcDialogOpenArgs::Release() {
  ComplexDialogOpenArgs::Release();
  npcId = -1;
  DialogChoices::operator=({});
}

void DynOptionDialogArgs::Release() {
  ComplexDialogOpenArgs::Release();
  DialogChoices::operator=({});
}

void SimpleDialogOpenArgs::Release() { DialogChoices::operator=({}); }
