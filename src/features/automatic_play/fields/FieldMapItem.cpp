/*
 * Fills one entry of the field list and reports to the list's owner, with its own copy of the
 * data, when the entry is switched on.
 */
#include "features/automatic_play/fields/FieldMapItem.h"

#include "engine/templates/Class.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<FieldMapItem> fieldMapItemEntry{"FieldMapItem"};

void FieldMapItem::InitData(const FieldWorldMapData& item, Callback<void(const FieldWorldMapData&)> refreshOneMap) {
  cacheData = item;
  // Without a callback OnValueChangedEvent returns at once, so resetting the toggle reports
  // nothing to the previous owner.
  ClickCallback = nullptr;
  toggle->SetOn(false);
  ClickCallback = std::move(refreshOneMap);
  ShowPicture(*mapKitIcon, TextureType::WORLDMAP, item.mapIcon);
  mapName = item.mapName;
  mapViewLevel = item.mapLevel;
  lockobj.SetActive(!item.isOpen);
}

void FieldMapItem::OnValueChangedEvent(bool isOn) {
  if (!isOn || !ClickCallback) return;
  if (!cacheData.isOpen) Tip(T("FieldViewOpenStateOff"));
  ClickCallback(cacheData);
}
