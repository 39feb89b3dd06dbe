/*
 * Shows the world's fields and, for the selected one, its monsters, herbs and onward paths, and
 * sends the player there. DoOpen fills the field list and chooses the first entry; the entries
 * report a choice to RefreshOneMap, which keeps the field in selectMap for GoToMap. A monster row
 * does its own travelling: Hunt asks first, closes the pages and starts the hunt at once or on
 * arrival.
 */
#include "features/automatic_play/fields/FieldPreviewPage.h"

#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/items/ItemLooks.h"
#include "features/automatic_play/Botting.h"
#include "scene/LogicBotManager.h"
#include "scene/SceneNames.h"
#include "tables/TableSceneBotMonster.h"
#include "ui/pictures/ShowPicture.h"

static Class<FieldMapBotItem> fieldMapBotItemEntry{"FieldMapBotItem"};
static Class<FieldHerbItem> fieldHerbItemEntry{"FieldHerbItem"};
static Class<FieldPathItem> fieldPathItemEntry{"FieldPathItem"};
static PageClass<FieldPreviewPage> fieldPreviewPageEntry{"FieldPreviewPage"};

void FieldPreviewPage::OnCreate() {
  QXPage::OnCreate();
  mapArrows->tabScrollView = mapScroll.Get();
  botArrows->tabScrollView = botScroll.Get();
  horbArrows->tabScrollView = horbScroll.Get();
}

void FieldPreviewPage::DoOpen() {
  QXPage::DoOpen();
  mapItem.Show(FieldPreViewData::GetFieldPreviewerData(), [this](FieldMapItem& item, const FieldWorldMapData& field) {
    item.InitData(field, {this, &FieldPreviewPage::RefreshOneMap});
  });
  // With no fields nothing is chosen, and on a first opening selectMap stays empty, so GoToMap
  // does nothing.
  if (!mapItem.Shown().empty()) mapItem.Shown()[0]->Choose();
}

void FieldPreviewPage::RefreshOneMap(const FieldWorldMapData& data) {
  selectMap = data;
  fieldName = data.mapName;
  mapBotItem.Show(data.mosnters, [&](FieldMapBotItem& item, const auto* monster) { item.InitData(*monster, data); });
  horbItem.Show(data.collectHorb, [](FieldHerbItem& item, const auto& herb) { item.InitData(*herb); });
  toPath.Show(data.canTopath, [](FieldPathItem& item, const std::string& name) { item.pathName = name; });
  botNothing.SetActive(data.mosnters.empty());
  horeNothing.SetActive(data.collectHorb.empty());
  // A list still gliding from the previous field would drift away from the position set here, so
  // its movement is stopped first.
  for (ScrollView* list : {botScroll.Get(), horbScroll.Get()}) {
    list->StopMovement();
    list->SetPosition(Axis::Vertical, 1);
  }
}

void FieldPreviewPage::CloseForTrip() {
  ClosePage("FieldPreviewPage");
  ClosePage("NewActivityPage");
}

void FieldPreviewPage::GoToMap() {
  if (!selectMap) return;
  if (!selectMap->isOpen) return Tip(T("FieldViewOpenStateOff"));
  // Copied out before the pages close, so the transfer needs nothing more from this page.
  const int sceneId = selectMap->fieldMapId;
  CloseForTrip();
  CommonMethod::Transfer2SceneWithBar(sceneId, {}, true, true);
}

void FieldMapBotItem::InitData(const TableSceneBotMonster& item, const FieldWorldMapData& field) {
  // Keeps the address of the table row, not a copy, so the row has to outlive this item.
  cacheMap = &item;
  sceneId = field.fieldMapId;
  isOpen = field.isOpen;
  ShowFace(*heroIcon, item.monsterIcon);
  heroName = botting::NameOf(item);
  heroLevel = item.Level;
}

Routine FieldMapBotItem::Hunt() {
  if (!isOpen) co_return Tip(T("FieldViewOpenStateOff"));
  if (!CommonMethod::GetSystemOpenState("Bot")) co_return Tip(T("HangUpNotOpen"));
  if (!co_await Confirm(
          {.title = T("Tip"), .content = T("FieldViewGoToBot"), .destorySame = true, .boxType = BoxType::TwoButtom}))
    co_return;
  // Name and position are captured by value because the hunt may begin only after a walk, when
  // this row's page has long been closed. The lambda must not reach back into the row.
  const auto hunt = [name = std::string(cacheMap->Name), area = cacheMap->Position] {
    LogicBotManager::Instance().OnBotMonsterClick(name, area);
  };
  const int there = sceneId;
  FieldPreviewPage::CloseForTrip();
  // In the monster's own scene there is no walk, so the hunt starts directly; otherwise the path's
  // callback starts it.
  if (CommonMethod::GetCurrentSceneId() == there) co_return hunt();
  CommonMethod::TransferPlayerAutoPath(
      there, AutoPathRule::FieldPreviewAutoPathRule, [hunt](const AutoPathResult&) { hunt(); }, true);
}

void FieldHerbItem::InitData(const msg::ItemBase& item) {
  icon->Refresh(item, CommonIcon::NoCount, true);
  itemName = CommonMethod::GetItemBaseName(item.id, item.type);
}
