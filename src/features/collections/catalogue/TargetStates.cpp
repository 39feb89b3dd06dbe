/*
 * Works out whether a catalogue row is activated, ready to be activated or out of reach.
 * GetItemState picks the rule by the type of the row and looks up the server's record, either by
 * the whole Targets text or by the row's ID. Some types are settled by that record alone; heroes,
 * ships and formations are also measured against the player's own data. A claimed row is
 * recognised before its condition is tested, so it stays ACTIVE whatever the player's data says
 * now.
 */
#include "features/collections/catalogue/TargetStates.h"

#include "base/Cells.h"
#include "base/Log.h"
#include "data/formations/ArrayData.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "tables/TableConfig.h"
#include "tables/TableQXDex.h"

using enum ActiveStateType;

namespace {
// Compared with SubType of the table rows, counting from HAVE = 0, so the order must not change
// and new kinds belong at the end.
enum CharacterTargetType { HAVE, LEVEL, STAR, SKILL_POINT, PROMOTION_LEVEL, SUIT, AWAKE, PERFECT_TRAIN };

ActiveStateType Reached(bool isMet) { return isMet ? TO_ACTIVATE : UNABLE_TO_ACTIVATE; }
bool Holds(const auto& ids, int id) { return std::ranges::count(ids, id) > 0; }

// Of what the server lists once the player has it.
ActiveStateType StateOf(const auto& record) {
  // No record means that the player lacks the thing. With one, state 1 is already activated and
  // another value still waits for it.
  if (!record) return UNABLE_TO_ACTIVATE;
  return record->state == 1 ? ACTIVE : TO_ACTIVATE;
}

// Levels count from 1: level 3 reads index 2 of the lists. HP, Attack and Defence must all have
// full progress there. The list for HP decides whether the level in the table is valid and logs an
// error if not; a missing or shorter list of the other two just gives false.
bool IsPerfectlyTrained(const HeroData& hero, int level) {
  using enum NewHeroTrainType;
  const auto* health = hero.GetStrengthenDataByType(HP);
  if (!health || level < 1 || level > std::ssize(*health)) {
    Log::Error("表数据异常，填写的完美训练等级超过上限！param:{}", level);
    return false;
  }
  return std::ranges::all_of(std::array{HP, Attack, Defence}, [&](NewHeroTrainType type) {
    const auto* levels = hero.GetStrengthenDataByType(type);
    return levels && level <= std::ssize(*levels) &&
           levels->at(static_cast<size_t>(level) - 1) >= TableConfig::hero_train_strength_max_progress;
  });
}

ActiveStateType FormationState(const TableQXDex& row, const msg::Ref<msg::FormationAchievement>& record) {
  // Rows with the same Targets share one record, so hasGets tells by row ID which of them have
  // been claimed.
  if (record && Holds(record->hasGets, row.ID)) return ACTIVE;
  const auto formation = Role().GetArrayDataById(TargetStates::IdOf(row));
  if (!formation) return UNABLE_TO_ACTIVATE;
  // A SubType other than HAVE and LEVEL is never ready.
  return Reached(row.SubType == HAVE ? formation->isUnlock : row.SubType == LEVEL && formation->CurLevel >= row.Param);
}

ActiveStateType ShipState(const TableQXDex& row, const msg::Ref<msg::ShipAchievement>& record) {
  // The record is needed even for HAVE, so a ship that the server has not listed stays out of
  // reach. LEVEL also reads the level from the record, not from the player's ship.
  if (!record) return UNABLE_TO_ACTIVATE;
  if (Holds(record->hasGets, row.ID)) return ACTIVE;
  return Reached(row.SubType == HAVE ? !Role().GetShipDataById(TargetStates::IdOf(row)).empty()
                                     : row.SubType == LEVEL && record->level >= row.Param);
}
}

// Targets holds pairs, and the id is the second number of each. Without a pair the result is 0.
int TargetStates::IdOf(const TableQXDex& row) {
  const auto things = Cells<int, int>(row.Targets);
  return things.empty() ? 0 : std::get<1>(things.front());
}

ActiveStateType TargetStates::GetItemState(const TableQXDex& row) const {
  using enum ContentType;
  // The tag is compared as text with the whole of Targets, so the two must be written exactly
  // alike.
  const auto byTag = [&](const auto& list, auto tag) { return Find(list, tag, std::string(row.Targets)); };
  const auto byId = [&](const auto& list, auto id) { return Find(list, id, row.ID); };
  switch (ContentType{row.Type}) {
    case CHARACTER: return GetCharacterTargetState(row);
    case SHIP: return ShipState(row, byTag(records.shipAchievements, &msg::ShipAchievement::tag));
    case FORMATION: return FormationState(row, byTag(records.formationAchievements, &msg::FormationAchievement::tag));
    case EQUIPMENT: {
      const auto suit = byTag(records.equipSuitAchievements, &msg::EquipSuitAchievement::tag);
      // A missing or activated suit is settled by its record. Otherwise it is ready once each
      // piece in Targets is among equipIds: with two of three pieces it is still
      // UNABLE_TO_ACTIVATE.
      if (!suit || suit->state == 1) return StateOf(suit);
      return Reached(std::ranges::all_of(Cells<int, int>(row.Targets),
                                         [&](const auto& piece) { return Holds(suit->equipIds, std::get<1>(piece)); }));
    }
    case TITLE: return StateOf(byTag(records.titleAchievements, &msg::TitleAchievement::tag));
    case FASHION: return StateOf(byTag(records.fashionAchievements, &msg::FashionAchievement::tag));
    case HeroActionPictorial:
      return StateOf(byTag(records.actionPictorialAchievement, &msg::ActionPictorialAchievement::tag));
    case PERSONALITY: return StateOf(byId(records.personalityAchievement, &msg::PersonalityAchievement::id));
    case MemoryPhoto: return StateOf(byId(records.remanberPhotoAchievement, &msg::RemanberPhotoAchievement::id));
    case Medal: return StateOf(byId(records.medalAchievement, &msg::MedalAchievement::id));
    case FightScene: return StateOf(byId(records.fightMapAchievement, &msg::FightMapAchievement::id));
    default: return UNABLE_TO_ACTIVATE;
  }
}

ActiveStateType TargetStates::GetCharacterTargetState(const TableQXDex& row) const {
  const auto record = Find(records.heroAchievements, &msg::HeroAchievement::tag, std::string(row.Targets));
  if (record && Holds(record->hasGets, row.ID)) return ACTIVE;
  const auto hero = Role().GetHeroData(IdOf(row));
  // PROMOTION_LEVEL is judged by the hero alone and may do without a record; the other kinds need
  // both.
  if (!hero || (!record && row.SubType != PROMOTION_LEVEL)) return UNABLE_TO_ACTIVATE;
  // May be null even for an owned hero, which is why the cases that read it test it first.
  const auto info = record ? record->info : nullptr;
  switch (row.SubType) {
    case LEVEL: return Reached(hero->level >= row.Param);
    case STAR: return Reached(hero->star >= row.Param);
    case SKILL_POINT: return Reached(info && info->skillPointNum >= row.Param);
    case PROMOTION_LEVEL: return Reached(hero->breachLevel >= row.Param);
    case SUIT: return Reached(info && Holds(info->fashionIds, row.Param));
    case AWAKE: return Reached(hero->awakeLevel >= row.Param);
    case PERFECT_TRAIN: return Reached(IsPerfectlyTrained(*hero, row.Param));
    default: return UNABLE_TO_ACTIVATE;  // the server activates it with the hero
  }
}

// The caller tells whether the reward was claimed, as no records are at hand in a static method.
// One missing hero keeps the group from being ready; for a SubType without a level, star or
// promotion to reach, having them all is enough.
ActiveStateType TargetStates::GetCharacterGroupTargetState(const TableQXDex& row, bool got) {
  if (got) return ACTIVE;
  const auto isReady = [&](const auto& target) {
    const auto hero = Role().GetHeroData(std::get<1>(target));
    if (!hero) return false;
    if (row.SubType == LEVEL) return hero->level >= row.Param;
    if (row.SubType == STAR) return hero->star >= row.Param;
    return row.SubType != PROMOTION_LEVEL || hero->promotionLevel >= row.Param;
  };
  return Reached(std::ranges::all_of(Cells<int, int>(row.Targets), isReady));
}

bool TargetStates::GetEquipmentAlienation(const TableQXDex& row) const {
  const auto suit = Find(records.equipSuitAchievements, &msg::EquipSuitAchievement::tag, std::string(row.Targets));
  return suit && suit->variate == 1;
}

bool TargetStates::IsCollected(const TableQXDex& row, int equipId) const {
  const auto suit = Find(records.equipSuitAchievements, &msg::EquipSuitAchievement::tag, std::string(row.Targets));
  // Once the suit is activated each piece counts as collected, whether or not equipIds names it.
  return suit && (suit->state == 1 || Holds(suit->equipIds, equipId));
}

bool TargetStates::IsListed(const TableQXDex& row) const {
  return Find(records.shipAchievements, &msg::ShipAchievement::tag, std::string(row.Targets)) != nullptr;
}

// The result points to an entry owned by records, so it must not be kept after they are replaced.
// It is null if the row has no entry.
const msg::AllTabActiveInfo* TargetStates::Summary(const TableQXDex& row) const {
  const auto record = Find(records.allTabActiveInfo, &msg::AllTabActiveInfo::id, row.ID);
  return record ? &*record : nullptr;
}
