/*
 * Edits the settings of automatic healing: the switch, the life percentage and the potion. DoOpen
 * reads them from AutoHpManager into the three fields, the controls change those fields, and
 * DoClose writes them back and sends them to the server. A newly chosen potion is also passed to
 * AutoHpManager at once, and events tell the rest of the interface. SetHpItems redraws the potion
 * list from the current choice.
 */
#include "features/automatic_play/healing/NewAutoHp.h"

#include "base/Parse.h"
#include "common/Walks.h"
#include "data/items/BagData.h"
#include "data/player/StaticData.h"
#include "features/automatic_play/Events.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/tasks/TaskData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<NewAutoHp> newAutoHpEntry{"NewAutoHp"};

using enum AutoHpSetting;

void NewAutoHp::DoOpen() {
  // Defaults for entries that are absent or hold no number, and to forget what an earlier opening
  // left behind.
  openAutoHp = false;
  autoHpPer = 50;
  choosedItemId = 0;
  for (const auto& entry : AutoHpManager::Instance().autoHpSetting) {
    const auto value = text::Parse<int>(entry->value);
    if (!value) continue;
    if (entry->key == std::to_underlying(Potion) && *value != 0) choosedItemId = *value;
    // A stored 120 becomes 99 and a stored 0 becomes 1.
    if (entry->key == std::to_underlying(Percent)) autoHpPer = std::clamp(*value, 1, 99);
    if (entry->key == std::to_underlying(IsOn)) openAutoHp = *value == 1;
  }
  openSwitcher->SetSwithcer(openAutoHp);
  // Kept aside because setting the slider can run OnSliderValueChange, which writes autoHpPer. The
  // direct call after it fills the text even if the slider reports no change.
  const int percent = autoHpPer;
  autoHpSlider = percent / 100.f;
  OnSliderValueChange(percent / 100.f);
  SetHpItems();
}

void NewAutoHp::DoClose() {
  SendSystemSettings();
  if (choosedItemId != 0) AutoHpManager::Instance().Select(choosedItemId);
}

// Halves go to the even neighbour.
void NewAutoHp::OnSliderValueChange(float part) {
  // 0.125 gives 12.5 and so 12, while 0.375 gives 37.5 and so 38. The slider's ends, 0 and 1, give
  // 1 and 99.
  autoHpPer = std::clamp(ToInt<int>(std::nearbyint(part * 100)), 1, 99);
  autoHpText = T("AutoHeal_Percent", autoHpPer);
}

void NewAutoHp::SetHpItems() {
  auto potions = AutoHpManager::Instance().GetPlayerHpItems();
  // Lowest weight first; among equals the higher quality, then the higher id.
  std::ranges::sort(potions, {},
                    [](const HpItem& item) { return std::tuple(item.Weight, -item.Quality, -item.ItemId); });
  noneHpItem.SetActive(potions.empty());

  const auto chosen = std::ranges::find(potions, choosedItemId, &HpItem::ItemId);
  // Asks the bag and not the list, so a chosen potion that the list lacks still shows its icon,
  // with the amount 0.
  const bool isInBag = choosedItemId != 0 && Root().GetItemCountById(choosedItemId, msg::ItemBaseType::ITEM) > 0;
  selectedIcon.SetActive(isInBag);
  addItemIcon.SetActive(!isInBag);
  if (isInBag) {
    selectedIcon->InitItem(choosedItemId, msg::ItemBaseType::ITEM, chosen == potions.end() ? 0 : chosen->Num, true);
    selectedIcon->ClickItemFunc = {this, &NewAutoHp::OnCommonIconClick};
  }
  // Moves the chosen potion to the front and keeps the order of the others: A, B, C with C chosen
  // becomes C, A, B. It must come before the erasing, which would invalidate the iterator.
  if (chosen != potions.end()) std::rotate(potions.begin(), chosen, chosen + 1);
  // Potions without a healing type are listed only while chosen, so the player can still see the
  // current choice.
  std::erase_if(potions,
                [this](const HpItem& item) { return item.Type == HpItemType::NONE && item.ItemId != choosedItemId; });
  itemPref.Show(potions, [this](AutoHpItem& row, const HpItem& item) {
    row.SetItem(item, item.ItemId == choosedItemId, {this, &NewAutoHp::ChooseBtnClickAction});
  });
}

void NewAutoHp::ChooseBtnClickAction(int itemId) {
  // The choice is stored before the redraw, because SetHpItems marks and sorts by choosedItemId.
  AutoHpManager::Instance().Select(choosedItemId = itemId);
  SetHpItems();
  if (itemId != 0) {
    const auto cell = Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, itemId, msg::ItemBaseType::ITEM);
    EventManager::TriggerEvent(CommonEvent::UPDATE_AUTOHP_ITEM_BAGCELL, cell);
  }
  EventManager::TriggerEvent(CommonEvent::UPDATE_AUTOHP_ITEM);
}

void NewAutoHp::ShowPotion(int itemId) {
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::AutoHpItem, .itemId = itemId});
}

void NewAutoHp::OnClickGoNPC() {
  constexpr int chapterOfShops = 3;
  const auto& chapter = TaskData::Instance().chapterInfo;
  if (!chapter || chapter->chapterId < chapterOfShops) return Tip(T("NotOpenNPCShop"));
  if (LogicBotManager::bottingState()) return Tip(T("UnableToGoInBotting"));
  CommonMethod::AutoGotoNearestNpcOfTypeAndClick(std::to_underlying(msg::NpcType::MEDICINE_SHOP), false,
                                                 AutoPathRule::AutoHpDefaultRule);
  // Reached only once the walk has been ordered; the refusals above return first and leave the
  // settings open.
  OnSetOff();
}

void NewAutoHp::SendSystemSettings() const {
  const auto entry = [](AutoHpSetting key, int value) {
    return msg::KeyValueEntry{std::to_underlying(key), fmt::format("{}", value)};
  };
  // The local copy is replaced with exactly what is sent, so the next DoOpen shows these values.
  // Switched on at 50 with potion 7, the entries hold "1", "50" and "7"; with no potion the last
  // is left out, and DoOpen falls back to 0.
  auto& settings = AutoHpManager::Instance().autoHpSetting;
  settings = {entry(IsOn, openAutoHp), entry(Percent, autoHpPer)};
  if (choosedItemId != 0) settings.push_back(entry(Potion, choosedItemId));
  Tell(msg::CSUpdateSystemSettings{.values = settings});
}
