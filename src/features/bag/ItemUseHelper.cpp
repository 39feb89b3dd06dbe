#include "features/bag/ItemUseHelper.h"

#include "base/Cells.h"
#include "common/ItemCommonMethod.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/Events.h"
#include "features/bag/ItemUsePage.h"
#include "features/chat/BroadcastInputPage.h"
#include "features/collections/DecorateFarmePageManager.h"
#include "features/collections/DressingRoomArg.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/TaskLogic.h"
#include "framework/core/Singleton_Enjin.h"
#include "protocol/hero.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"

static Class<ItemUseHelper> itemUseHelperEntry{"ItemUseHelper"};

namespace {
enum ShowType {
  AtOnce = 1,
  ForHero = 2,
  Broadcast = 3,
  Counted = 4,
  ChosenReward = 5,
  Fashion = 6,
  AtOnceToo = 9,
  Frame = 11,
  Experience = 12
};
enum ResultType { Told = 1, Shown = 2 };

void OpenFigures() {
  if (!DecorateFarmePageManager::CheckSwitch("PersonalityModel")) return;
  if (PageManager::Instance().IsOpen("BagPage")) ClosePage("BagPage");
  DecorateFarmePageManager::OpenecorateFarmePage(DecorateFarmePageManager::PersonalityModel_FRAME);
}

// The card has closed by then, so this does not run on it.
Routine ShowHero(int heroId) {
  co_await Seconds(0.8f);
  OpenPage("HeroDebrisGetPage", heroId);
}
}

void ItemUseHelper::OnEnable() { On(CommonEvent::ItemUseCallback, &ItemUseHelper::HandleResult); }

void ItemUseHelper::ItemUseStrategy(Category useState, std::shared_ptr<BagCell> cell) {
  if (cell) used = HeldItem(cell);
  if (useState == Category::None) CloseCard();
  if (useState == Category::CanUse) ItemUse();
  if (useState == Category::CanComposition) ItemComposition();
}

const TableItem* ItemUseHelper::Row() const {
  const auto cell = used.Cell();
  return cell ? TableItemBlo::GetTableItem(cell->cellInfo->itemId) : nullptr;
}

int ItemUseHelper::GetItemShowType(int itemId) {
  return FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::useShowType, 0);
}

void ItemUseHelper::ItemUse() {
  const auto* row = Row();
  if (!row) return;
  if (row->bagType == msg::BagType::CUSTOM_ITEM_BAG) return ShowTypeHandle();
  if (row->bagType != msg::BagType::COMMON_TASK_BAG) return Log::Info("可以用来使用");
  Page* current = PageManager::Instance().CurrentPage();
  if (current && current->Name() == "BagPage") current->Close();
  TaskLogic::Instance().UseTaskItem(used.Cell());
}

void ItemUseHelper::ShowTypeHandle() {
  const auto bagCell = used.Cell();
  const auto& info = *bagCell->cellInfo;
  switch (GetItemShowType(info.itemId)) {
    case AtOnce:
    case AtOnceToo: return SelectCountCallback(1);
    case ForHero: return OpenPage("DragUseChooseHeroPage", bagCell);
    case Broadcast: return OpenBroadcast();
    case Counted:
      return OpenPageFor(*this, "UseItemPage",
                         ItemUsePageParam{bagCell->Count, info.itemName, {this, &ItemUseHelper::SelectCountCallback}});
    case ChosenReward:
      return OpenPageFor(*this, "ExchangeItemPage",
                         SelectReardPageParam{bagCell, {this, &ItemUseHelper::SelectRewardCallback}});
    case Fashion:
      return OpenPage("DressingRoomPage",
                      DressingRoomArg{TableHeroFashionBlo::GetHeroFashionIdByCostItemId(info.itemId)});
    case Frame: return OpenFigures();
    case Experience: return UseExpMagItem(Row()->extendParams);
    default: Log::Error("一个可使用的物品 [{}] 的使用展现形式填写不对,没对应一个使用方式", info.itemId); CloseCard();
  }
}

void ItemUseHelper::OpenBroadcast() const {
  OpenPage("BroadcastInputPage");
  if (auto* page = PageManager::Instance().GetPage<BroadcastInputPage>()) page->OnClosePanel = closeCard;
}

// While experience is multiplied, a weaker card would only waste itself.
void ItemUseHelper::UseExpMagItem(std::string_view extendParams) {
  const auto numbers = Numbers<float>(extendParams);
  const float card = numbers.empty() ? 1 : numbers.front(), current = Me().expMag;
  if (current == 1) return SelectCountCallback(1);
  if (card < current) return Tip(T("Exp_Card_Lower"));
  const Callback<void(int)> use{this, &ItemUseHelper::SelectCountCallback};
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T(card == current ? "Exp_Card_Longer" : "Exp_Card_Up"),
                                       .callback = IfConfirmed([use] { use(1); }),
                                       .boxType = BoxType::TwoButtom});
}

Routine ItemUseHelper::Use(int count, std::vector<std::string> params) {
  const auto cell = used.Cell();
  if (!cell) co_return;
  const int itemId = cell->cellInfo->itemId;
  const std::string name = cell->cellInfo->itemName;
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, count, std::move(params));
  if (!reply || reply->result != BagLogic::Done) co_return CloseCard();
  EventManager::TriggerEvent(CommonEvent::ItemUseCallback,
                             ItemUseResultMsg{reply->function, reply, itemId, name, count});
  closeCardIfEmpty();
}

void ItemUseHelper::HandleResult(const ItemUseResultMsg& result) {
  CloseCard();
  ShowResult(result);
}

void ItemUseHelper::ShowResult(const ItemUseResultMsg& result) {
  const int type = FieldOr(TableItemBlo::GetTableItem(result.itemId), &TableItem::useResultType, 0);
  if (type == Told) Tip(T("itemUseResult_Type", result.useCount, result.itemName));
  if (type != Shown || !result.data) return;
  ItemList merged;
  ItemCommonMethod::ItemCombine(result.data->getItems, merged);
  ShowReceived(std::move(merged));
}

void ItemUseHelper::ItemComposition() {
  const auto* row = Row();
  if (!row) return;
  if (row->itemSubType != msg::ItemSubType::CHIP) {
    CloseCard();
    if (row->combineId >= 1) OpenPage("UIItemCombine", row->combineId);
    return;
  }
  const int heroId = ToInt<int>(text::ParseOr(row->extendParams, 0.0));
  const auto* hero = TableHeroBlo::GetTableHero(heroId);
  if (!row->extendParams.empty() && !hero) return;
  const int64_t have = Bag().GetItemNumInBagBySubType(row->bagType, row->itemId, row->itemSubType);
  if (hero && have >= hero->fragNeedNum) {
    CoroutineManager::Instance().Run(SendHeroCombine(heroId));
  } else {
    Tip(T("debrise_ont_enath"));
  }
}

Routine ItemUseHelper::SendHeroCombine(int heroId) {
  const Handle<ItemUseHelper> card = *this;
  if (!co_await Ask(msg::CSHeroCombine{.heroId = heroId})) co_return;
  const int fragment = FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::fragItemId, 0);
  EventManager::TriggerEvent(CommonEvent::BagITemDevrisConbineSucess, fragment);
  CoroutineManager::Instance().Run(ShowHero(heroId));
  if (card) card->CloseCard();
}
