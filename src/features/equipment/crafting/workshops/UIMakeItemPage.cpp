/*
 * Shows the dialog for making a number of one recipe and sends the request. DoOpen passes a
 * complete parameter to Init, which joins the ingredients, counts how often they last and hands
 * everything to ShowWork. A press of the button sends the recipe's dictId with the chosen count,
 * and the reply is passed on as an event before the page closes.
 */
#include "features/equipment/crafting/workshops/UIMakeItemPage.h"

#include "features/equipment/crafting/workshops/MakeItem.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "features/equipment/Events.h"
#include "queries/TableLifeSystemMakerBlo.h"

static PageClass<UIMakeItemPage> uIMakeItemPageEntry{"UIMakeItemPage", PopUp};

using msg::LifeSkillType::LIFE_COMPOSE_COOKING, msg::LifeSkillType::LIFE_COMPOSE_MEDICINE;

UIMakeItemPageParam UIMakeItemPage::Sample() {
  const auto thing = [](int id, int num) {
    return msg::ItemBase{.id = id, .type = msg::ItemBaseType::ITEM, .num = num};
  };
  return {LIFE_COMPOSE_COOKING, msg::LifeItem{.dictId = 1,
                                              .receivedItem = thing(217001, 1),
                                              .generalItems = {thing(212001, 2), thing(211002, 1)},
                                              .energyCost = msg::ItemBase{.type = msg::ItemBaseType::ENERGY, .num = 5},
                                              .needSkillLevel = 1}};
}

void UIMakeItemPage::DoOpen() {
  On(&UIMakeItemPage::SCComposeItem);
  const auto param = Param<UIMakeItemPageParam>();
  // Init uses the product and the energy cost without checking them, so an incomplete recipe has
  // to stop here.
  if (param.item && param.item->receivedItem && param.item->energyCost) Init(param);
}

// Works from the present state at each call, so the request follows what holds at the press and
// not at the opening.
bool UIMakeItemPage::IsEntrust() const {
  return Param<UIMakeItemPageParam>().type == LIFE_COMPOSE_MEDICINE && UIMakeMedicine::EntrustState;
}

// It counts anew each time, as it also comes back from a shop.
void UIMakeItemPage::Init(const UIMakeItemPageParam& param) {
  const bool isEntrust = IsEntrust();
  makeTitle = isEntrust ? T("MakeItem_6_Enstrust") : T(fmt::format("MakeItem_{}", param.type));
  btnTxt = T(isEntrust ? "EntrustMake_Start" : "Make_Start");
  // The same ingredients as in MakeItem::SetItem, so the cell and this dialog agree on what the
  // work costs.
  ItemList needs = param.item->specialItems;
  std::ranges::copy(param.item->generalItems, std::back_inserter(needs));
  if (isEntrust) std::ranges::copy(TableLifeSystemMakerBlo::GetEntrustItems(), std::back_inserter(needs));
  const msg::ItemBase& energy = *param.item->energyCost;
  const int totalNum = MakeItem::GetCanMakeNum(needs, energy);
  const bool isMedicine = param.type == LIFE_COMPOSE_MEDICINE;  // only there energy alone can be missing
  // Ingredients for 8 and energy for 5 give a possible count of 8 for medicine but 5 for the rest,
  // while most is 5 for both.
  const int possible = isMedicine ? MakeItem::GetCanMakeNumNoEnergy(needs) : totalNum;
  ShowWork({.skillType = param.type,
            .itemId = param.item->receivedItem->id,
            .needs = std::move(needs),
            .energy = energy,
            .leastLevel = isEntrust ? 0 : int{param.item->needSkillLevel},
            .possible = possible,
            .most = totalNum});
}

void UIMakeItemPage::OnBtnClick() {
  const auto item = Param<UIMakeItemPageParam>().item;
  if (item && Count() > 0) Ask(msg::CSComposeItem{.dictId = item->dictId, .num = Count(), .isEntrust = IsEntrust()});
}

void UIMakeItemPage::SCComposeItem(const msg::SCComposeItem& made) {
  EventManager::TriggerEvent(CommonEvent::On_LifeSkill_MakeItem, made);
  Close();
}
