/*
 * Shows one kind of resource as a toggle and reports its kind through SelectAction when it is
 * switched on.
 */
#include "features/automatic_play/gathering/PickCell.h"

#include "engine/templates/Class.h"
#include "features/automatic_play/gathering/GatherKind.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<PickCell> pickCellEntry{"PickCell"};

void PickCell::SetMedicCell(int type, Callback<void(int)> choose) {
  autoType = type;
  // Dropped before the toggle is reset, so that clearing a reused cell cannot reach its former
  // callback.
  SelectAction = nullptr;
  toggle->SetOn(false);
  busy.SetActive(false);
  SelectAction = std::move(choose);
  if (const GatherKind* kind = GatherKind::Find(type)) {
    medicName = T(kind->name);
    medicType = T(kind->typeName);
    ShowPicture(*medicIcon, TextureType::ITEM, kind->picture);
  }
  // Comes last because OnChoose calls SelectAction, which must be in place by then.
  if (LogicBotManager::autoCollectType == type) toggle->SetOn(true);
}

void PickCell::OnChoose(bool isOn) {
  busy.SetActive(isOn && LogicBotManager::getBottingType() == BottingType::collectio);
  if (isOn) SelectAction(autoType);
}
