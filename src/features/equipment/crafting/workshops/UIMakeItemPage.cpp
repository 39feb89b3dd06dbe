#include "features/equipment/crafting/workshops/UIMakeItemPage.h"

#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "features/equipment/Events.h"
#include "queries/TableLifeSystemMakerBlo.h"

static PageClass<UIMakeItemPage> uIMakeItemPageEntry{"UIMakeItemPage", PopUp};

using msg::LifeSkillType::LIFE_COMPOSE_COOKING, msg::LifeSkillType::LIFE_COMPOSE_MEDICINE;

UIMakeItemPageParam UIMakeItemPage::Sample() {
  const auto thing = [](int id, int num) {
    return msg::ItemBase{.id = id, .type = msg::ItemBaseType::ITEM, .num = num};
  };
  return {LIFE_COMPOSE_COOKING,
          msg::LifeItem{.dictId = 1,
                        .receivedItem = thing(217001, 1),
                        .generalItems = {thing(212001, 2), thing(211002, 1)},
                        .energyCost = msg::ItemBase{.type = msg::ItemBaseType::ENERGY, .num = 5},
                        .needSkillLevel = 1},
          12, 12};
}

void UIMakeItemPage::DoOpen() {
  On(&UIMakeItemPage::SCComposeItem);
  const auto param = Param<UIMakeItemPageParam>();
  if (param.item && param.item->receivedItem && param.item->energyCost) Init(param);
}

bool UIMakeItemPage::IsEntrust() const {
  return Param<UIMakeItemPageParam>().type == LIFE_COMPOSE_MEDICINE && UIMakeMedicine::EntrustState;
}

WorkshopDialog::Lack UIMakeItemPage::LackOf(const UIMakeItemPageParam& param, bool isEntrust) {
  const bool isMedicine = param.type == LIFE_COMPOSE_MEDICINE;
  const auto& energy = *param.item->energyCost;
  if (!isEntrust && LevelOf(param.type) < param.item->needSkillLevel) return Lack::Level;
  if ((isMedicine ? param.totalNoEnagleNum : param.totalNum) < 1) return Lack::Material;
  const int64_t times = isMedicine ? 1 : param.totalNum;
  return Energy(energy) < times * energy.num ? Lack::Energy : Lack::None;
}

void UIMakeItemPage::Init(const UIMakeItemPageParam& param) {
  const bool isEntrust = IsEntrust();
  makeTitle = isEntrust ? T("MakeItem_6_Enstrust") : T(fmt::format("MakeItem_{}", param.type));
  btnTxt = T(isEntrust ? "EntrustMake_Start" : "Make_Start");
  ItemList needs = param.item->specialItems;
  std::ranges::copy(param.item->generalItems, std::back_inserter(needs));
  if (isEntrust) std::ranges::copy(TableLifeSystemMakerBlo::GetEntrustItems(), std::back_inserter(needs));
  ShowWork({.skillType = param.type,
            .itemId = param.item->receivedItem->id,
            .needs = std::move(needs),
            .energy = *param.item->energyCost,
            .most = param.totalNum,
            .lack = LackOf(param, isEntrust)});
}

void UIMakeItemPage::OnBtnClick() {
  const auto item = Param<UIMakeItemPageParam>().item;
  if (item && Count() > 0) Ask(msg::CSComposeItem{.dictId = item->dictId, .num = Count(), .isEntrust = IsEntrust()});
}

void UIMakeItemPage::SCComposeItem(const msg::SCComposeItem& made) {
  EventManager::TriggerEvent(CommonEvent::On_LifeSkill_MakeItem, made);
  Close();
}
