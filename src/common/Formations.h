#pragma once
#include <set>

#include "data/formations/FormationData.h"
#include "data/formations/HeroChange.h"
#include "network/Talk.h"

// What the formation editors of all modes share.
namespace CommonMethod {
// Sending.
// One of the player's five. There is no reply where nobody fights in it.
Reply<msg::SCFormationUpdate> UpdateFormation(const FormationData& data, int arrayId);
msg::PlayerFormation GetPlayerFormationData(int arrayId, const FormationData& formationData);  // without assistants
msg::PlayerFormation GetPlayerFormationData1(const FormationData& formationData);
void SetNextFormationServer();  // the next of the player's five that has heroes, or a tip
void SetNextSubFormationServer();
void SetDemoFormtion(int arrayId, int formationInfoIndex, std::vector<msg::Ref<msg::DemoHeroPos>> formationList,
                     int formationType);

Heroes GetSwitchBattleHeros(const FormationData& formation, Heroes heros);  // those that do not fight in it

// True, with a tip, when the line-up has as many heroes of this one's rare quality as the mode allows.
// `battleData` is the hero that it would replace, `configIndex` a limit of the caller's own for UR heroes.
inline constexpr int limitOfTable = -999;
bool HeroQualityLimitCheck(const FormationData& formationData, const HeroData& newUrHero, int formationType,
                           const std::shared_ptr<HeroData>& battleData = nullptr, int configIndex = limitOfTable);
bool HeroQualityLimitCheckByData(const Heroes& heroDataList, const HeroData& newUrHero, int formationType,
                                 const std::shared_ptr<HeroData>& battleData = nullptr, int configIndex = limitOfTable);

// Versions of one character do not stand side by side.
bool HasSameSourceHero(const std::vector<BattleSlot>& heros, const HeroData& targetHero);
bool HasSameSourceHero(const Heroes& heros, const HeroData& targetHero);
bool HasSameSourceHero(const HeroData& sourceHero, const HeroData& targetHero);
void SetHeroHashIds(std::set<int>& heroIds, const HeroData& heroInfo);

bool AddHeroToFormaiton(int solt, bool isShowTip);  // true while that slot, counted from 1, is locked
void OpenSelfChooseFormationPage();

int GetFashionIdByHeroId(int heroId);
int GetAvailableHoleNumByEquip(const EquipData& data);
std::optional<std::string_view> GetBreachLevelLimit(const HeroData& hero);  // "1,60;2,70", by its quality
int GetBreachLevel(const HeroData& hero, int breachLevel);                  // the limit at that stage, or -1
}
