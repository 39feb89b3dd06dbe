/*
 * Shows the chosen healing item with its count and cooldown, and turns touches into using it or
 * opening the page to choose. The choice itself lives in AutoHpManager and the count in the bag,
 * so UpdateHpItem reads both again whenever an event or a reply says they may have changed. A
 * touch runs from OnClickPointerDown through OnFrame, which spots a long press, to OnUp, which
 * settles whether it was a tap.
 */
#include "features/town/hud/AutoHpButton.h"

#include "base/Clock.h"
#include "data/Events.h"
#include "data/items/BagCell.h"
#include "data/items/BagData.h"
#include "data/items/ItemLooks.h"
#include "engine/input/PointerEvent.h"
#include "features/automatic_play/Events.h"
#include "features/bag/AutoHpManager.h"
#include "features/bag/BagLogic.h"
#include "features/tasks/TaskData.h"
#include "features/town/hud/TownZoom.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/bag.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "queries/TableItemBlo.h"
#include "tables/TableSceneBuff.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

using msg::BagType::CUSTOM_ITEM_BAG;
using msg::ItemBaseType::ITEM;

static Class<AutoHpButton> autoHpButtonEntry{"AutoHpButton"};

static int Chosen() { return AutoHpManager::Instance().selectedItemId; }

// With nothing chosen the count is 0, so callers need no separate check for that case.
static int64_t CountOfChosen() {
  return Chosen() == AutoHpManager::noItem ? 0 : Bag().GetItemNumInBagByItemId(CUSTOM_ITEM_BAG, Chosen(), ITEM);
}

void AutoHpButton::OnEnable() {
  On(&AutoHpButton::SCItemUseHandle);
  On([this](const msg::SCRecoverHp&) { SCRevcoverHp(); });
  On(CommonEvent::ON_BAG_ITEM_USE, &AutoHpButton::OnHpItemUsed);
  On(CommonEvent::UPDATE_AUTOHP_ITEM, &AutoHpButton::UpdateHpItem);
  UpdateHpItem();
}

void AutoHpButton::UpdateHpItem() {
  const int64_t count = CountOfChosen();
  autoHpAdd.SetActive(count == 0);
  autoHpItem.SetActive(count > 0);
  autoHpText.SetActive(count > 0);
  if (count > 0) {
    ShowPicture(*autoHpItem, TextureType::ITEM, CommonMethod::IconParse(Chosen(), ITEM).iconName);
    autoHpText = count;
  }
  // Taken off first, as the cooldown shown must be that of the chosen item: if the item last used
  // is another, the mask stays off.
  autoHpMask.SetActive(false);
  const auto& used = AutoHpManager::Instance().GetUsedBagCell();
  if (used && used->Holds(Chosen(), ITEM)) SetAutoHpCD(*used);
}

// Turns the end of the cooldown from server milliseconds into the game's clock, so that OnFrame
// can count down without the server's time. If cdTime lies 5000 ms ahead, left is 5; with a
// coolDown of 20 the mask starts at a fill of 0.25.
void AutoHpButton::SetAutoHpCD(const BagCell& cell) {
  if (cell.cellInfo->itemUseCDTime <= 0) return;
  const double left = static_cast<double>(cell.item->cdTime - ServerTimerTool::CurrentUTCJavaTime()) / 1000;
  if (left <= 0) return;
  coolDown = cell.cellInfo->itemUseCDTime;
  coolsUntil = TheClock().time + left;
  autoHpMask.SetActive(true);
}

void AutoHpButton::OnHpItemUsed(const std::shared_ptr<BagCell>& cell) {
  // The cell is passed on before the redraw, which asks AutoHpManager for the used cell and not
  // this method.
  EventManager::TriggerEvent(CommonEvent::UPDATE_AUTOHP_ITEM_BAGCELL, cell);
  UpdateHpItem();
}

void AutoHpButton::SCItemUseHandle(const msg::SCUseItem& reply) {
  constexpr int fromOneMoment = 1001, healing = 4;
  const auto* item = TableItemBlo::GetTableItem(reply.itemId);
  // An item without a table row counts as subtype 0.
  const int subType = FieldOr(item, &TableItem::itemSubType, 0);
  if (subType != msg::ItemSubType::DRUG && subType != msg::ItemSubType::FOOD) return UpdateHpItem();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AutoHp_XuePing, &node,
                                       {this, &AutoHpButton::UpdateHpItem});
  // An item of this function makes the portrait glow for one second. For others extendParams is
  // read as the id of a buff, and a healing buff with a duration of 8000 glows for 8 seconds; text
  // that is no number gives no glow.
  if (reply.function == fromOneMoment) return SCRevcoverHp();
  const auto buffId = text::Parse<double>(item->extendParams);
  const auto* buff = buffId ? tableSceneBuffDao.GetById(static_cast<int>(*buffId)) : nullptr;
  if (buff && buff->duration > 0 && buff->buffType == healing) glow(true, static_cast<float>(buff->duration / 1000));
}

void AutoHpButton::OnClickPointerDown() {
  // With none left no long press begins, but OnUp still takes the touch for a tap, and OnTap deals
  // with the empty stock.
  if (TownZoom::isInScaleMode() || CountOfChosen() == 0) return;
  isPointerDown = true;
  onclickTime = ServerTimerTool::CurrentUTCJavaTime();
}

void AutoHpButton::OnFrame() {
  constexpr int64_t longPress = 1000;
  if (isPointerDown && !TownZoom::isInScaleMode() && ServerTimerTool::CurrentUTCJavaTime() - onclickTime > longPress) {
    // Cleared so that the page opens once for a press; isLongClick then keeps OnUp from using an
    // item when the finger lifts.
    isPointerDown = false;
    isLongClick = true;
    OpenPage("AutoHpPage");
  }
  if (!autoHpMask->node.Active()) return;
  const double left = coolsUntil - TheClock().time;
  autoHpMask->SetFill(static_cast<float>(left / coolDown));
  if (left <= 0) autoHpMask.SetActive(false);
}

void AutoHpButton::OnUp(PointerEvent& event) {
  isPointerDown = false;
  // Reset even when the touch was broken off, or the next tap would pass for a long press.
  const bool wasLong = std::exchange(isLongClick, false);
  if (!wasLong && !event.brokenOff && !TownZoom::isInScaleMode()) OnTap();
}

void AutoHpButton::OnTap() {
  constexpr int firstChapterWithShop = 7;
  if (CountOfChosen() > 0) {
    Run(UseOne());
    return;
  }
  const auto& chapter = TaskData::Instance().chapterInfo;
  // With no chapter known, the player gets the tip as well.
  if (chapter && chapter->chapterId >= firstChapterWithShop) return OpenPage("AutoHpPage");
  Tip(T("NotOpenNPCShop"));
}

Routine AutoHpButton::UseOne() {
  const auto cell = Bag().GetBagCell(CUSTOM_ITEM_BAG, Chosen(), ITEM);
  // The cell is looked up afresh, and if it is gone nothing is sent.
  if (!cell) co_return;
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 1);
  if (reply && reply->result == BagLogic::Done) Tip(T("AutoHpItemUsed"));
}
