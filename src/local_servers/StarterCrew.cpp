/*
 * Builds the starting heroes from one small table and serves their properties and formations.
 * Heroes, captain, properties and formation places all derive their ids through GuidOf, so they
 * agree without sharing any state. What the player changes in the formations lives in one message
 * that the three handlers of ServeStarterCrew hold together.
 */
#include "local_servers/StarterCrew.h"

#include "base/Find.h"
#include "local_servers/GameServer.h"
#include "protocol/bag.h"
#include "protocol/equipment.h"

using enum msg::HeroPropEnum;

namespace {
struct Sailor {
  int heroId, position;
  double attack, defence, health;
};
// The order matters: the first sailor is also the captain that StarterCaptain shows.
constexpr Sailor crew[] = {{111001, 2, 40, 20, 300}, {112001, 4, 45, 22, 320}, {112002, 5, 50, 24, 340}};
constexpr int cutlass = 410001, hat = 420001;
constexpr size_t formationCount = 5;

// A fixed offset makes the id repeatable: hero 111001 is always 611001, in whichever message it is
// named.
int64_t GuidOf(int heroId) { return 500'000 + heroId; }

// The item's guid joins the hero's guid and the item id, so the same cutlass on two heroes has two
// guids: 611001 and 410001 give 611001410001. That holds while item ids stay below a million, and
// needs the 64 bits that GuidOf returns.
msg::Item Worn(int heroId, int itemId, msg::PropValue bonus) {
  return {.itemId = itemId,
          .itemType = msg::ItemBaseType::EQUIPMENT,
          .bind = true,
          .itemGuid = GuidOf(heroId) * 1'000'000 + itemId,
          .itemNumber = 1,
          .equip = msg::Equipment{.mainProps = {bonus}, .identify = 1, .equipLevel = 1}};
}

msg::Hero Beginner(int heroId) {
  // Skill ids are the hero's id with a digit appended: 111001 has 1110011 and 1110012. They stand
  // first and fourth in onSkillIds, which reads "1110011,0,0,1110012,0"; a zero fills each other
  // place.
  const int strike = heroId * 10 + 1, storm = heroId * 10 + 2;
  msg::Hero hero{.guid = GuidOf(heroId),
                 .heroId = heroId,
                 .level = 1,
                 .star = 2,
                 .equips = {Worn(heroId, cutlass, {atk, 6}), Worn(heroId, hat, {def, 3})},
                 .skills = {msg::Skill{.id = strike, .level = 1}, msg::Skill{.id = storm, .level = 1}},
                 .onSkillIds = fmt::format("{},0,0,{},0", strike, storm)};
  for (const int kind : {1, 2, 3}) hero.newTrainInfos.push_back(msg::HeroNewTrainInfo{.trainType = kind});
  return hero;
}

msg::SCSyncHeroBaseProp Properties() {
  using Value = msg::PropValue;
  msg::SCSyncHeroBaseProp properties;
  for (const Sailor& sailor : crew) {
    properties.heroBasePropInfos.push_back(msg::HeroBasePropInfo{
        GuidOf(sailor.heroId),
        {Value{atk, sailor.attack}, Value{def, sailor.defence}, Value{maxHp, sailor.health}, Value{fightPower, 40}}});
  }
  return properties;
}

msg::SCGetFormationInfo Formations() {
  msg::SCGetFormationInfo info{.openedFormationIds = {1},
                               .levels = {msg::FormationLevel{.formationId = 1, .level = 1}}};
  // Each slot gets a message of its own, so that changing one formation leaves the other four
  // alone. Only the first is manned below.
  for (size_t i = 0; i < formationCount; ++i) info.formationInfoList.push_back(msg::PlayerFormation{.formationId = 1});
  for (const Sailor& sailor : crew) {
    info.formationInfoList[0]->formationItems.push_back(
        msg::FormationItem{.heroGuid = GuidOf(sailor.heroId), .heroId = sailor.heroId, .battlePos = sailor.position});
  }
  return info;
}
}

std::vector<msg::Ref<msg::Hero>> StarterHeroes() {
  std::vector<msg::Ref<msg::Hero>> heroes;
  for (const Sailor& sailor : crew) heroes.push_back(Beginner(sailor.heroId));
  return heroes;
}

msg::TeamHero StarterCaptain() {
  return {.heroGuId = GuidOf(crew[0].heroId), .heroId = crew[0].heroId, .teamPos = crew[0].position};
}

void ServeStarterCrew(GameServer& server) {
  // Made once, outside the handlers, so that an update is still there when the formations are
  // asked for again.
  const msg::Ref<msg::SCGetFormationInfo> kept = Formations();
  server.Answer([&server, kept](const msg::CSGetFormationInfo&) {
    server.Push(Properties());  // not earlier: the client skips those of heroes that it has not been told of yet
    return *kept;
  });
  server.Answer([kept](const msg::CSFormationUpdate& change) {
    // An index outside the list changes nothing that is kept, yet the reply below repeats the
    // request all the same.
    if (const auto formation = At(kept->formationInfoList, change.formationInfoIndex)) {
      formation->formationId = change.formationId;
      formation->formationItems = change.formationItems;
      formation->assistFormationItems = change.assistFormationItems;
    }
    return msg::SCFormationUpdate{change.formationItems, change.formationId, change.formationInfoIndex,
                                  change.assistFormationItems};
  });
  // Switching only notes the index; the formations themselves stay as they are.
  server.Answer([kept](const msg::CSFormationSetCurrentIndex& choice) {
    kept->currentformationInfoIndex = choice.formationInfoIndex;
    return msg::SCFormationSetCurrentIndex{choice.formationInfoIndex, choice.formationType};
  });
}
