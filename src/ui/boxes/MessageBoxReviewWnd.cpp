#include "ui/boxes/MessageBoxReviewWnd.h"

#include "base/Parse.h"
#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "framework/events/EventManager.h"
#include "queries/TableItemBlo.h"
#include "scene/Events.h"
#include "scene/LogicBotManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<MessageBoxReviewWnd> messageBoxReviewWndEntry{"MessageBoxReviewWnd"};
static Class<RelifeItem> messageBoxReviewWndItem{"RelifeItem"};

static msg::ItemBase Price() { return CommonMethod::ParseItemBaseOne(TableConfig::FieldPveRelifeDiamond); }

static std::vector<RelifeItemInfo> ItemsThatRevive() {
  std::vector<RelifeItemInfo> choices;
  for (const TableItem* drug : TableItemBlo::GetRelifeItem()) {
    const auto have = Bag().GetItemNumInBagBySubType(drug->bagType, drug->itemId, msg::ItemSubType::REVIVE_DRUG);
    choices.push_back({.itemBase = {.id = drug->itemId, .type = msg::ItemBaseType::ITEM, .num = static_cast<int>(have)},
                       .itemName = std::string(drug->name),
                       .hpValue = ToInt<int>(text::ParseOr(drug->extendParams, 0.0)),
                       .needCount = 1});
  }
  choices.push_back(
      {.itemBase = Price(), .itemName = T("itemBaseCoinType3"), .hpValue = 100, .needCount = Price().num});
  return choices;
}

static void StopPlayingByItself() {
  if (LogicBotManager::bottingState()) LogicBotManager::breakDownBotting();
}

void RelifeItem::SetData(RelifeItemInfo choice) {
  info = std::move(choice);
  const msg::ItemBase& cost = info.itemBase;
  const bool isItem = cost.id != 0;
  icon->Refresh(cost, isItem ? CommonIcon::NoCount : info.needCount, false);
  if (isItem) icon->SetNumStytle(cost.num, info.needCount);
}

void RelifeItem::OnToggleSelect(bool isOn) {
  if (isOn && relife) relife->SelectItem(info);
}

void MessageBoxReviewWnd::Init(float second, const std::string& text, Result callback) {
  callbackHandler = std::move(callback);
  const auto choices = ItemsThatRevive();
  for (const auto& choice : choices) {
    RelifeItem& shown = choiceTemplate.Copy(&parent->node);
    shown.relife = this;
    shown.SetData(choice);
    shown.toggle->SetGroup(parent);
    if (&choice == &choices.front()) shown.toggle->SetOn(true);
  }
  SelectItem(choices.front());
  Begin(second, text);
}

void MessageBoxReviewWnd::SelectItem(const RelifeItemInfo& info) {
  curSelect = info;
  curItemName = info.itemName;
  curSelectDesc = T("Revive_OriginalLocation", info.hpValue);
}

// It stays while the player lacks what was chosen.
void MessageBoxReviewWnd::ClickYes() {
  fromYes = true;
  RelifeItemInfo chosen = curSelect;
  if (chosen.itemBase.type == msg::ItemBaseType::COIN1) {
    chosen.itemBase.num = static_cast<int>(std::min<int64_t>(Coins().GetCoinValue(Price().type), INT32_MAX));
  }
  const Handle<Node> window = node;
  callbackHandler(&chosen);
  if (chosen.IsAffordable()) DestroyNow(window);
  if (LogicBotManager::bottingState()) EventManager::TriggerEvent(CommonEvent::ON_BOT_NEXT);
}

void MessageBoxReviewWnd::ClickNo() {
  const Handle<Node> window = node;
  callbackHandler(nullptr);
  StopPlayingByItself();
  DestroyNow(window);
}

void MessageBoxReviewWnd::OnDestroy() {
  if (!fromYes) StopPlayingByItself();
}

template ClassInfo& ClassInfo::Of<MessageBoxReviewWnd>();
template ClassInfo& ClassInfo::Of<RelifeItem>();
