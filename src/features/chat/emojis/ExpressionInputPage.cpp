/*
 * Opens the picker where the caller wants it, hides the choices the caller leaves out and starts
 * with the emojis. Emojis and items are tabs that are filled when chosen, while the position is
 * sent at once. The cells raise their own events, so this page handles just the choice of tab and
 * the sending of the place.
 */
#include "features/chat/emojis/ExpressionInputPage.h"

#include "battle/BattleViewManager.h"
#include "common/MiniMap.h"
#include "data/common/Qualities.h"
#include "data/items/BagData.h"
#include "features/bag/BagInfinityCell.h"
#include "features/chat/emojis/ExpressionItemItem.h"
#include "features/chat/Events.h"
#include "network/modules/ChatLinks.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "tables/CellFaults.h"
#include "tables/TableExpressionAtlas.h"
#include "tables/TableSceneClient.h"

static PageClass<ExpressionInputPage> expressionInputPageEntry{"ExpressionInputPage", PopUp};

void ExpressionInputPage::DoOpen() {
  QXPage::DoOpen();
  const auto wanted = Params().GetOr(ExpressionInputPageParams{});
  // The enum is used as bits, so one value can leave out several choices.
  const auto leavesOut = [&](DonotShowExpression tab) {
    return (std::to_underlying(wanted._donotShowExpression) & std::to_underlying(tab)) != 0;
  };
  // Half of the spare space lies on each side: a node 1000 wide with content 400 wide gives 300,
  // and x is held between -300 and 300. The content must not be larger than the node, as
  // std::clamp needs its low bound first.
  const Vec2 room = (node.rect->Size() - content->rect->Size()) / 2;  // all of it stays on the screen
  content->rect->SetAnchored(
      {std::clamp(wanted.contentPos.x, -room.x, room.x), std::clamp(wanted.contentPos.y, -room.y, room.y)});
  ExpressionBtns[1].node.SetActive(!leavesOut(DonotShowExpression::Item));
  ExpressionBtns[2].node.SetActive(!leavesOut(DonotShowExpression::Position));
  ExpressionBtns[0].SetQuiet(true);
  // The mark on the button above does not fill the tab; this call does.
  ClickExpressionBtn(ExpressionType::Emoji);
}

void ExpressionInputPage::ClickExpressionBtn(ExpressionType type) {
  // Returns before the tabs are switched, so the one that was open stays open.
  if (type == ExpressionType::Position) return SendPosition();
  emojiTab.SetActive(type == ExpressionType::Emoji);
  itemTab.SetActive(type == ExpressionType::Item);
  if (type == ExpressionType::Emoji) {
    ShowEmojis();
  } else {
    ShowItems();
  }
}

void ExpressionInputPage::ShowEmojis() {
  // The emojis offered are those of the row with id 1. Indexes count from 0 and emojis from 1, so
  // a count of 24 gives the numbers 1 to 24.
  const auto* kind = tableExpressionAtlasDao.GetById(1);
  emoji.Show(std::views::iota(0, HowMany(kind, &TableExpressionAtlas::EmojiNum)),
             [=](ExpressionEmojiItem& cell, int index) { cell.Init(*kind, index + 1); });
}

void ExpressionInputPage::ShowItems() {
  ShowCells<ExpressionItemItem>(*items, Bag().GetNormalHaveItemList(),
                                [](ExpressionItemItem& view, const auto& cell) { view.Init(cell); });
}

void ExpressionInputPage::SendPosition() {
  if (BattleViewManager::enabled()) return Tip(T("battlePosError"));
  const auto scene = SceneManager::Instance().currentScene;
  // The scene's id, line and name are all needed below, so without a scene or its data nothing is
  // sent.
  if (!scene || !scene->SceneData) return;
  const Vec3 position = GamePlayerManager::Instance().HostPlayerPos();
  const Vec2 place = CommonMethod::ScenePosToMiniMapDisplayPos(scene->SceneID, position);
  const std::string parameters = fmt::format("1&{},{},{},{}", scene->SceneID, place.x, place.y, scene->LineID);
  // The name shown has whole numbers, cut towards zero, while the parameters keep the fractions:
  // 12.7 is written as 12 here.
  const std::string name =
      fmt::format("{},{},{},{}", scene->SceneData->sceneText, int(place.x), int(place.y), scene->LineID);
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_SEND_CHAT_MSG_DIRECT, ChatLinkType::Position,
                             T("LinkItemForamt", parameters, CommonMethod::GetItemFontColor(1), name));
}
