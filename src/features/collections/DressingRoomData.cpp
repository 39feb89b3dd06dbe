#include "features/collections/DressingRoomData.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/Events.h"
#include "data/player/KeyValueSwitch.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/ComparisonMethod.h"
#include "features/collections/Events.h"
#include "features/formations/Events.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/fashion.h"
#include "tables/TableHeroFashion.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using namespace CommonEvent;

static const LoginDataEntry<DressingRoomData> dressingRoomDataEntry;
static const KeyValueSwitch fashionSwitch{msg::KeyValueEnum::FashionShow, [](std::string_view value) {
                                            DressingRoomData::Instance().OnFunctionOpenStateUpdate(value);
                                          }};

bool DRFashion::IsOnHero() const { return ownDrc && ownDrc->fashionId == tableFashion->fashionId; }

void DRFashion::Reset() {
  isOnPlayer = isZhuangBei = false;
  isHave = isDefault;
}

void DRCharacter::AddDRFashion(DRFashionPtr fashion) {
  if (!fashion->isHide) haveFashions.push_back(fashion);
  allFashions.push_back(std::move(fashion));
}

void DRCharacter::OnFashionAddComplete() {
  std::ranges::stable_sort(haveFashions, {}, [](const auto& fashion) { return fashion->tableFashion->sort; });
}

DRFashionPtr DressingRoomData::Fashion(int fashionId) const {
  const auto* found = allFashions.Find(fashionId);
  return found ? *found : nullptr;
}

DRCharacterPtr DressingRoomData::Character(int heroId) const {
  const auto* found = allCharacters.Find(heroId);
  return found ? *found : nullptr;
}

void DressingRoomData::InitData() {
  Role().outSideShowFashionId = 0;
  allFashions = {};
  allCharacters = {};
  orderedCharacterList.clear();
  haveFashionCharacterList.clear();
  for (const TableHeroFashion* row : tableHeroFashionDao) {
    allFashions.Set(row->fashionId, std::make_shared<DRFashion>(DRFashion{.tableFashion = row,
                                                                          .heroId = row->heroId,
                                                                          .isDefault = row->isDefault > 0,
                                                                          .isHide = row->isHide > 0,
                                                                          .isHave = row->isDefault > 0}));
  }
  for (const auto& [id, fashion] : allFashions) {
    auto character = Character(fashion->heroId);
    if (!character) {
      character = std::make_shared<DRCharacter>();
      character->heroId = fashion->heroId;
      allCharacters.Set(fashion->heroId, character);
    }
    character->AddDRFashion(fashion);
    fashion->ownDrc = character.get();
    if (fashion->isDefault) character->defaultFashion = fashion;
  }
  for (const auto& [id, character] : allCharacters) character->OnFashionAddComplete();
}

void DressingRoomData::Listen() {
  On([this](const msg::SCGetFashionInfo& reply) {
    RefreshData(reply);
    EventManager::TriggerEvent(ON_FASHION_INFO_UPDATE);
  });
  On([this](const msg::SCUnlockFashion& reply) {
    if (reply.info) {
      FashionUnlock(*reply.info);
      EventManager::TriggerEvent(ON_FASHION_UNLOCK, int{reply.info->fashionId});
    }
    RequestFashionInfo(true);
  });
  On([this](const msg::SCHeroAwake& reply) {
    if (reply.info) FashionUnlock(*reply.info);
  });
  On([this](const msg::SCOnHeroFashion&) { OnHeroDressed(); });
  On([this](const msg::SCOnPlayerFashion&) {
    EventManager::TriggerEvent(ON_FASHION_SHOW, std::exchange(last_onplayer_fashionId, 0));
    RequestFashionInfo(true);
  });
  On([this](const msg::SCEquipHeroFashion&) {
    EventManager::TriggerEvent(ON_FASHION_ZHUANGBEI);
    RequestFashionInfo(true);
  });
  On([this](const msg::SCUnEquipHeroFashion&) {
    EventManager::TriggerEvent(ON_FASHION_UNZHUANGBEI);
    RequestFashionInfo(true);
  });
  On(On_SwitchStateChanged, [this] { RequestFashionInfo(false); });  // before, nobody knows that the room is open
  On(ON_FORMATION_CAPTAIN_CHANGE, [this] {
    if (!IsFunctionOpen()) RequestFashionEquipOnPlayer(0);
  });
}

// The figure in the world follows, if it is this hero's.
void DressingRoomData::OnHeroDressed() {
  const int heroId = std::exchange(last_onhero_heroId, 0), fashionId = std::exchange(last_onhero_fashionId, 0);
  EventManager::TriggerEvent(ON_FASHION_EQUIP, heroId, fashionId);
  const auto shown = Fashion(Role().outSideShowFashionId);
  if (!shown || shown->heroId != heroId) return RequestFashionInfo(true);
  RequestFashionEquipOnPlayer(IsFunctionOpen() ? fashionId : 0);
}

void DressingRoomData::RefreshData(const msg::SCGetFashionInfo& reply) {
  Role().outSideShowFashionId = reply.onPlayerFashion ? +reply.onPlayerFashion->fashionId : 0;
  for (const auto& [id, character] : allCharacters) {
    character->fashionId = character->defaultFashion ? character->defaultFashion->tableFashion->fashionId : 0;
  }
  for (const auto& info : reply.infos) {
    FashionUnlock(*info);
    if (const auto fashion = Fashion(info->fashionId)) fashion->isZhuangBei = info->isEquipHero > 0;
  }
  for (const auto& [heroId, character] : allCharacters) {
    if (const auto hero = Role().GetHeroData(heroId)) hero->ChangeFashionId(character->fashionId);
  }
  orderedCharacterList = GetOrderedList();
  haveFashionCharacterList = All(orderedCharacterList, &DRCharacter::IsHaveMoreFashions);
}

void DressingRoomData::FashionUnlock(const msg::FashionInfo& info) {
  const auto fashion = Fashion(info.fashionId);
  if (!fashion) return;
  fashion->isHave = true;
  fashion->isOnPlayer = info.isOnPlayer == 1;
  if (info.isOnHero == 1) fashion->ownDrc->fashionId = info.fashionId;
}

std::vector<DRCharacterPtr> DressingRoomData::GetOrderedList() const {
  std::vector<DRCharacterPtr> ordered;
  for (const auto& [id, character] : allCharacters) ordered.push_back(character);
  std::ranges::stable_sort(ordered, [](const auto& left, const auto& right) {
    if (left->IsHaveMoreFashions() != right->IsHaveMoreFashions()) return left->IsHaveMoreFashions();
    const auto leftHero = Role().GetHeroData(left->heroId), rightHero = Role().GetHeroData(right->heroId);
    if (!leftHero || !rightHero) return leftHero && !rightHero;
    return ComparisonMethod::HeroSortByRare(*leftHero, *rightHero) < 0;
  });
  return ordered;
}

bool DressingRoomData::IsSwitchOpen() const {
  return SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_DressingRoom);
}

void DressingRoomData::RequestFashionInfo(bool isBlock) {
  if (!IsSwitchOpen()) return;
  if (isBlock) {
    (void)Ask(msg::CSGetFashionInfo{});
  } else {
    Tell(msg::CSGetFashionInfo{});
  }
}

void DressingRoomData::RequestFashionUnlock(int fashionId) {
  if (IsSwitchOpen()) Ask(msg::CSUnlockFashion{.fashionId = fashionId});
}

void DressingRoomData::RequestFashionEquipOnHero(int heroId, int fashionId) {
  const auto hero = IsSwitchOpen() ? Role().GetHeroData(heroId) : nullptr;
  if (!hero) return;
  if (!hero->isHave) return Tip(T("Fashion_HeroExist_Check_Tip"));
  last_onhero_heroId = heroId;
  last_onhero_fashionId = fashionId;
  Ask(msg::CSOnHeroFashion{.fashionId = fashionId, .heroId = heroId});
}

void DressingRoomData::RequestFashionEquipOnPlayer(int fashionId) {
  if (!IsSwitchOpen()) return;
  last_onplayer_fashionId = fashionId;
  Ask(msg::CSOnPlayerFashion{.fashionId = fashionId});
}

void DressingRoomData::RequestFashionZhuangBeiOnHero(int fashionId, int heroId) {
  Ask(msg::CSEquipHeroFashion{.fashionId = fashionId, .heroId = heroId});
}

void DressingRoomData::RequestFashionJieChuOnHero(int fashionId, int heroId) {
  Ask(msg::CSUnEquipHeroFashion{.fashionId = fashionId, .heroId = heroId});
}

void DressingRoomData::OnFunctionOpenStateUpdate(std::string_view value) {
  const auto parts = text::Split(value, ",");
  functionState = text::Parse<int>(parts[0]).value_or(functionState);
  isShowInPokedex = parts.size() < 2;
}

void DressingRoomData::Reset() {
  for (const auto& [id, fashion] : allFashions) fashion->Reset();
  for (const auto& [id, character] : allCharacters) character->Reset();
  functionState = 0;
  last_onhero_heroId = last_onhero_fashionId = last_onplayer_fashionId = 0;
  isShowInPokedex = true;
}
