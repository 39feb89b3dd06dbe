/*
 * Keeps the fighting and assisting slots of one formation in step with its layout and with the
 * messages that fill it. The layout gives each fighting slot its position, and incoming line-ups
 * then find their slots by that position, so the layout has to be set first. After each line-up
 * the slots are sorted by rank, and the captain, the layout change and the queries by index rely
 * on that order. Slots and heroes are shared pointers, so whoever holds a slot sees later changes
 * to it.
 */
#include "data/formations/FormationData.h"

#include "base/Numbers.h"
#include "data/formations/FormationWire.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/home_land.h"

using enum msg::HeroPropEnum;

static constexpr int slots = 5;

std::shared_ptr<HeroData> OwnHero(int64_t heroGuid, int heroId) {
  const auto hero = Role().GetHeroDataByGuid(heroGuid);
  return hero ? hero : Role().GetHeroData(heroId);
}

FormationData::FormationData(int formationId, int arrayId) : formationId(formationId) {
  for (int i = 0; i < slots; ++i) {
    battleHeros.push_back(std::make_shared<BattleHeroData>());
    subBattleHeros.push_back(std::make_shared<SubBattleHeroData>());
    subBattleHeros.back()->index = i;
  }
  // The slots must exist by now, because the positions are written into them. The layout id still
  // is -1, so a real layout is not skipped as unchanged.
  OnArrayIdChange(arrayId);
}

int FormationData::CurArrayLv() const {
  const auto array = Role().GetArrayDataById(curArrayId);
  return array ? array->CurLevel : 0;
}

void FormationData::OnArrayIdChange(int arrayId) {
  if (arrayId == curArrayId) return;
  if (const auto array = Role().GetArrayDataById(arrayId)) ChangeArrayData(*array);
  // A layout that the player data does not know is still noted by its id, while the slots keep
  // their former positions.
  curArrayId = arrayId;
}

void FormationData::ChangeArrayData(const ArrayData& array) {
  // The hero of rank i moves to the layout's position i. The shorter list sets the end, so slots
  // beyond the layout keep their old position.
  for (size_t i = 0; i < std::min(array.battlePosList.size(), battleHeros.size()); ++i) {
    battleHeros[i]->battlePos = array.battlePosList[i];
  }
  curArrayId = array.arrayId;
}

void FormationData::InitBattleHero(const msg::PlayerFormation& formation) { Seat(*this, formation); }

// The order of the items is the line-up. Empty slots come last, in the order that they had.
template <class Item, class Place>
void FormationData::LineUp(const std::vector<msg::Ref<Item>>& items, Place place) {
  // Cleaning sets each rank to 999, which later sorts the slots that no item fills behind the
  // others.
  for (const auto& slot : battleHeros) slot->CleanHero();
  for (size_t i = 0; i < items.size(); ++i) {
    const auto slot = GetHeroByBattlePos(items[i]->battlePos);
    // An item on a position outside the layout is dropped but still uses up its rank: if the
    // second of three is dropped, the others get 0 and 2.
    if (!slot) continue;
    slot->soltIndex = static_cast<int>(i);
    place(*slot, *items[i]);
  }
  // With slots on positions 1, 2, 4 and items for 4 and then 1, the order becomes 4, 1, 2.
  std::ranges::stable_sort(battleHeros, {}, &BattleHeroData::soltIndex);
}

void FormationData::SetHeroData(const std::vector<msg::Ref<msg::FormationItem>>& items, const HeroOf& heroOf) {
  LineUp(items, [&](BattleHeroData& slot, const msg::FormationItem& item) {
    slot.SetBattleHero(heroOf(item.heroGuid, item.heroId));
  });
}

void FormationData::SetHeroData(const std::vector<msg::Ref<msg::HomeLandFormationItem>>& items) {
  LineUp(items, [](BattleHeroData& slot, const msg::HomeLandFormationItem& item) {
    // Owner 0 also means the player. These slots keep the owner 0 that cleaning gave them, so a
    // slot with another owner holds a guest.
    if (item.fPlayerId == 0 || item.fPlayerId == Me().playerId) {
      slot.SetBattleHero(Role().GetHeroData(item.heroId));
    } else if (auto guest = HeroData::FromTable(item.heroId)) {
      slot.SetBattleHero(std::move(guest), item.fPlayerId);
    }
  });
}

void FormationData::SetSubHeroData(const std::vector<msg::Ref<msg::AssistFormationItem>>& items, const HeroOf& heroOf) {
  for (const auto& slot : subBattleHeros) slot->CleanHero();
  // Slots are filled in the order of the items, and the assist position is only noted in them; a
  // slot's index therefore need not equal its position. Items beyond the last slot are dropped.
  for (size_t i = 0; i < std::min(items.size(), subBattleHeros.size()); ++i) {
    subBattleHeros[i]->battleHero = heroOf(items[i]->heroGuid, items[i]->heroId);
    subBattleHeros[i]->pos = items[i]->assistPos;
  }
}

std::vector<BattleSlot> FormationData::UpdateFormtionDemoHero(const std::vector<msg::Ref<msg::DemoHeroPos>>& heros) {
  // Heroes lent earlier go first, so that each call replaces the whole set.
  for (const auto& slot : battleHeros) slot->demoHeroData = nullptr;
  std::vector<BattleSlot> filled;
  for (const auto& hero : heros) {
    const auto slot = GetHeroByBattlePos(hero->pos);
    if (!slot) continue;
    slot->SetDemoHero(Role().GetHeroData(hero->heroId));
    filled.push_back(slot);
  }
  return filled;
}

msg::PlayerFormation FormationData::GetPlayerFormationData(const std::vector<int>& npcPos) const {
  auto record = ToWire(*this, {.withAutoSkill = true, .leftOut = npcPos});
  // ToWire has put the layout's id here; this request wants the formation's own number instead.
  // Assistants are not part of it, as the options leave them out.
  record.formationId = formationId;
  return record;
}

BattleSlot FormationData::GetHeroByBattlePos(int battlePos) const {
  return Find(battleHeros, &BattleHeroData::battlePos, battlePos);
}

BattleSlot FormationData::GetHeroByHeroId(int heroId) const {
  // The test for a hero matters because an empty slot reports id 0 and would otherwise match a
  // search for 0.
  return Find(battleHeros, [&](const BattleHeroData& slot) { return slot.battleHero && slot.GetHeroId() == heroId; });
}

SubBattleSlot FormationData::GetSubHeroByPos(int position) const {
  const auto held = Find(subBattleHeros, &SubBattleHeroData::pos, position);
  // Free slots carry position -1. The search runs from the back, so the last free one is taken
  // first.
  return held ? held : Find(std::views::reverse(subBattleHeros), &SubBattleHeroData::pos, -1);
}

template <class Slots>
static Heroes HeroesIn(const Slots& slots) {
  Heroes heroes;
  for (const auto& slot : slots) {
    // Lent heroes are not looked at, so they count neither for the number of heroes nor for power
    // and health.
    if (slot->battleHero) heroes.push_back(slot->battleHero);
  }
  return heroes;
}
Heroes FormationData::GetAllBattleHeros() const { return HeroesIn(battleHeros); }
Heroes FormationData::GetAllSubBattleHeros() const { return HeroesIn(subBattleHeros); }

std::shared_ptr<HeroData> FormationData::GetCaptainHeroData() const {
  // The first slot is the captain's because line-ups are sorted by rank; the result is null while
  // that slot is empty.
  return battleHeros.empty() ? nullptr : battleHeros.front()->battleHero;
}

bool FormationData::IsHaveDemoHero() const {
  return std::ranges::any_of(battleHeros, [](const BattleSlot& slot) { return slot->IsHaveDemoHero(); });
}

double FormationData::GetTotalPower() const {
  double power = 0;
  for (const auto& hero : GetAllBattleHeros()) power += hero->GetFightPower();
  return power;
}
int64_t FormationData::GetTotalHp() const {
  double hp = 0;
  for (const auto& hero : GetAllBattleHeros()) hp += hero->GetTransPropNum(maxHp);
  // Converted once after adding up, so that fractions of single heroes are not lost one by one.
  return ToInt<int64_t>(hp);
}

std::shared_ptr<FormationData> FormationData::Clone() const {
  // Made without slots on purpose: the other constructor would add its five before the copied
  // ones.
  auto copy = std::make_shared<FormationData>();
  copy->formationId = formationId;
  copy->curArrayId = curArrayId;
  copy->isSelected = isSelected;
  copy->isUnlcok = isUnlcok;
  for (const auto& slot : battleHeros) {
    // The slot is copied but its hero is shared: moving heroes in the copy leaves the original
    // alone, while changes to a hero show in both.
    copy->battleHeros.push_back(std::make_shared<BattleHeroData>(*slot));
    copy->battleHeros.back()->demoHeroData = nullptr;
  }
  for (const auto& slot : subBattleHeros) copy->subBattleHeros.push_back(std::make_shared<SubBattleHeroData>(*slot));
  return copy;
}

void FormationData::UpdateCurFormation(const FormationData& other) {
  formationId = other.formationId;
  curArrayId = other.curArrayId;
  isSelected = other.isSelected;
  isUnlcok = other.isUnlcok;
  // From here on both formations share their slots, and a change through one shows in the other.
  // Clone first where they must stay apart.
  battleHeros = other.battleHeros;
  subBattleHeros = other.subBattleHeros;
}
