#include "data/formations/FormationData.h"

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/home_land.h"
#include "queries/TableHeroBlo.h"

using enum msg::HeroPropEnum;

static constexpr int slots = 5;

void BattleHeroData::CleanHero() {
  playerId = 0;
  battleHero = nullptr;
  soltIndex = emptySolt;
  isDragable = true;
}

void SubBattleHeroData::CleanHero() {
  playerId = 0;
  battleHero = nullptr;
  pos = -1;
}

FormationData::FormationData(int formationId, int arrayId) : formationId(formationId) {
  for (int i = 0; i < slots; ++i) {
    battleHeros.push_back(std::make_shared<BattleHeroData>());
    subBattleHeros.push_back(std::make_shared<SubBattleHeroData>());
    subBattleHeros.back()->index = i;
  }
  OnArrayIdChange(arrayId);
}

int FormationData::CurArrayLv() const {
  const auto array = Role().GetArrayDataById(curArrayId);
  return array ? array->CurLevel : 0;
}

void FormationData::OnArrayIdChange(int arrayId) {
  if (arrayId == curArrayId) return;
  if (const auto array = Role().GetArrayDataById(arrayId)) ChangeArrayData(*array);
  curArrayId = arrayId;
}

void FormationData::ChangeArrayData(const ArrayData& array) {
  for (size_t i = 0; i < std::min(array.battlePosList.size(), battleHeros.size()); ++i) {
    battleHeros[i]->battlePos = array.battlePosList[i];
  }
  curArrayId = array.arrayId;
}

void FormationData::InitBattleHero(const msg::PlayerFormation& formation) {
  isUnlcok = true;
  OnArrayIdChange(formation.formationId);
  SetHeroData(formation.formationItems);
  SetSubHeroData(formation.assistFormationItems);
  autoSkillType = formation.autoSkillReleaseType;
}

// The player's hero by its GUID, else by its id.
static std::shared_ptr<HeroData> OwnHero(int64_t guid, int heroId) {
  const auto hero = Role().GetHeroDataByGuid(guid);
  return hero ? hero : Role().GetHeroData(heroId);
}

void FormationData::SetHeroData(const std::vector<msg::Ref<msg::FormationItem>>& items) {
  for (const auto& slot : battleHeros) slot->CleanHero();
  for (size_t i = 0; i < items.size(); ++i) {
    const auto slot = GetHeroByBattlePos(items[i]->battlePos);
    if (!slot) continue;
    slot->SetBattleHero(OwnHero(items[i]->heroGuid, items[i]->heroId));
    slot->soltIndex = static_cast<int>(i);
  }
  SortByLineUp();
}

void FormationData::SetHeroData(const std::vector<msg::Ref<msg::HomeLandFormationItem>>& items) {
  for (const auto& slot : battleHeros) slot->CleanHero();
  for (size_t i = 0; i < items.size(); ++i) {
    const auto slot = GetHeroByBattlePos(items[i]->battlePos);
    if (!slot) continue;
    slot->soltIndex = static_cast<int>(i);
    const int64_t owner = items[i]->fPlayerId;
    if (owner == 0 || owner == Me().playerId) {
      slot->SetBattleHero(Role().GetHeroData(items[i]->heroId));
    } else if (auto* row = TableHeroBlo::GetTableHero(items[i]->heroId)) {
      auto guest = std::make_shared<HeroData>();
      guest->InitDictData(*row);
      slot->SetBattleHero(std::move(guest), owner);
    }
  }
  SortByLineUp();
}

void FormationData::SortByLineUp() {
  std::ranges::stable_sort(battleHeros, {}, [](const BattleSlot& slot) { return slot->soltIndex; });
}

void FormationData::SetSubHeroData(const std::vector<msg::Ref<msg::AssistFormationItem>>& items) {
  for (const auto& slot : subBattleHeros) slot->CleanHero();
  for (size_t i = 0; i < std::min(items.size(), subBattleHeros.size()); ++i) {
    subBattleHeros[i]->battleHero = OwnHero(items[i]->heroGuid, items[i]->heroId);
    subBattleHeros[i]->pos = items[i]->assistPos;
  }
}

std::vector<BattleSlot> FormationData::UpdateFormtionDemoHero(const std::vector<msg::Ref<msg::DemoHeroPos>>& heros) {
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
  msg::PlayerFormation formation{.formationId = formationId, .autoSkillReleaseType = autoSkillType};
  for (const auto& slot : battleHeros) {
    if (!slot->battleHero || std::ranges::find(npcPos, slot->battlePos) != npcPos.end()) continue;
    formation.formationItems.push_back(msg::FormationItem{
        .heroGuid = slot->battleHero->heroGuid, .heroId = slot->GetHeroId(), .battlePos = slot->battlePos});
  }
  return formation;
}

BattleSlot FormationData::GetHeroByHeroId(int heroId) const {
  return Find(battleHeros, [&](const BattleHeroData& slot) { return slot.battleHero && slot.GetHeroId() == heroId; });
}

SubBattleSlot FormationData::GetSubHeroByPos(int position) const {
  const auto held = Find(subBattleHeros, &SubBattleHeroData::pos, position);
  return held ? held : Find(std::views::reverse(subBattleHeros), &SubBattleHeroData::pos, -1);
}

template <class Slots>
static std::vector<std::shared_ptr<HeroData>> HeroesIn(const Slots& slots) {
  std::vector<std::shared_ptr<HeroData>> heroes;
  for (const auto& slot : slots) {
    if (slot->battleHero) heroes.push_back(slot->battleHero);
  }
  return heroes;
}
std::vector<std::shared_ptr<HeroData>> FormationData::GetAllBattleHeros() const { return HeroesIn(battleHeros); }
std::vector<std::shared_ptr<HeroData>> FormationData::GetAllSubBattleHeros() const { return HeroesIn(subBattleHeros); }

std::shared_ptr<HeroData> FormationData::GetCaptainHeroData() const {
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
  return static_cast<int64_t>(hp);
}

std::shared_ptr<FormationData> FormationData::Clone() const {
  auto copy = std::make_shared<FormationData>();
  copy->formationId = formationId;
  copy->curArrayId = curArrayId;
  copy->isSelected = isSelected;
  copy->isUnlcok = isUnlcok;
  for (const auto& slot : battleHeros) {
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
  battleHeros = other.battleHeros;
  subBattleHeros = other.subBattleHeros;
}
