/*
 * Shows one cell of the bag, and reports a tap as a link and a long press as the cell itself. Init
 * binds both handlers to the cell it was given last. LinkTo is static, so a link can be made
 * without a view.
 */
#include "features/chat/emojis/ExpressionItemItem.h"

#include "data/common/Qualities.h"
#include "data/player/PlayerData.h"
#include "features/bag/Events.h"
#include "features/chat/Events.h"
#include "features/chat/GameInterface.h"
#include "framework/events/EventManager.h"

void ExpressionItemItem::Init(const std::shared_ptr<BagCell>& bagCell) {
  cell = bagCell;
  // None hides the node and leaves the rest as it was; the handlers test cell for that reason.
  node.SetActive(cell != nullptr);
  if (!cell) return;
  longPress->scrollRect = node.GetAbove<ScrollView>();
  longPress->SingleClick = {this, &ExpressionItemItem::OnItemClick};
  longPress->LongPressClick = {this, &ExpressionItemItem::OnLongClick};
  icon->Refresh(*cell->item, CommonIcon::NoCount, false);
}

ExpressionInputLink ExpressionItemItem::LinkTo(const BagCell& cell) {
  ExpressionInputLink link{._type = ChatLinkType::Item,
                           ._name = cell.cellInfo->itemName,
                           ._charsColor = std::string(CommonMethod::GetItemFontColor(cell.cellInfo->quality))};
  // A piece of equipment is told by its own guid, with the player and server it belongs to. An
  // ordinary item needs just its id, so 205 gives "IId=205". Other types get a name and colour but
  // no parameters.
  if (cell.IsEquipment()) {
    link._paraments =
        fmt::format("eid={}#pId={}#sId={}", cell.item->itemGuid, Me().playerId, GameInterface::GetServerId());
  } else if (cell.cellInfo->itemType == msg::ItemBaseType::ITEM) {
    link._paraments = fmt::format("IId={}", cell.cellInfo->itemId);
  }
  return link;
}

void ExpressionItemItem::OnItemClick() {
  if (cell && cell->isFill) EventManager::TriggerEvent(CommonEvent::ON_CHAT_INPUT_NEW_LINK, LinkTo(*cell));
}

void ExpressionItemItem::OnLongClick() {
  if (cell && cell->isFill) EventManager::TriggerEvent(CommonEvent::RecycleCellLongPressClick, false, cell);
}
