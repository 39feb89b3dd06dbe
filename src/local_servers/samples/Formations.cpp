/*
 * Keeps the player's line-ups, the levels of their layouts and the line-ups of separate game
 * modes, and answers requests to change them. One shared SCGetFormationInfo holds the line-ups and
 * layouts and serves both as the state and as the reply to the client. It feeds into the strength
 * of heroes through Strengthen, which is registered with the player, so handlers that change who
 * stands where or raise a layout call SyncStrength afterwards. The modes' line-ups live apart in
 * ModeFormations, and Strengthen does not read them.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::formations {
static msg::SCGetFormationInfo Formations(const Player& me) {
  // The helpers are the heroes right after the first five. At level 4 there are 4 / 2 = 2 of them,
  // from places 5 and 6, so a player who is no newcomer needs at least seven heroes. For a
  // newcomer 1 / 2 is 0 and the loop does not run.
  constexpr size_t count = 5;
  const int level = me.isNewcomer ? 1 : 4, helpers = level / 2;  // whom a layout of that level has room for
  msg::SCGetFormationInfo info{.openedFormationIds = {1, 2},
                               .formationInfoList = {Formation(me.heroes), Formation({}), Formation({})}};
  for (const int id : info.openedFormationIds)
    info.levels.push_back(msg::FormationLevel{.formationId = id, .level = level});
  for (int place = 0; place < helpers; ++place) {
    const auto& hero = me.heroes.at(count + place);
    info.formationInfoList[0]->assistFormationItems.push_back(
        msg::AssistFormationItem{.heroGuid = hero->guid, .heroId = hero->heroId, .assistPos = place});
  }
  return info;
}

// Turns an index without a line-up into a refusal. The reference leads into the shared state, so
// what a handler writes through it is kept.
static msg::PlayerFormation& FormationAt(msg::SCGetFormationInfo& formations, int index) {
  const auto formation = At(formations.formationInfoList, index);
  if (!formation) throw Refusal{"This formation is not open yet"};
  return *formation;
}

static msg::FormationLevel& LayoutOf(msg::SCGetFormationInfo& formations, int id) {
  const auto layout = Find(formations.levels, &msg::FormationLevel::formationId, id);
  if (!layout) throw Refusal{"This layout is not known yet"};
  return *layout;
}

// Answers how much of it was of use: each point costs a gold coin.
static int Raise(msg::FormationLevel& layout, const Things& materials) {
  int points = 0;
  for (const auto& thing : materials) {
    const auto* row = TableFormationInfoBlo::GetUpgradeItem(thing->id);
    // Things without an upgrade row add no points.
    points += FieldOr(row, &TableFormationUpgradeItem::addExp, 0) * static_cast<int>(thing->num);
  }
  layout.exp = layout.exp + points;
  // Without a row the last level is taken to be 1, so such a layout cannot rise.
  const int last =
      FieldOr(TableFormationInfoBlo::GetFullLvFormatonInfo(layout.formationId), &TableFormationLev::level, 1);
  // Say 20 points were kept at level 1, the needs are 100 and 150 and the last level is 3. Then
  // 300 new points make 320: 100 lead to level 2, 150 to level 3, and 70 are over. These are
  // cleared and not charged for, so the answer is 230. Below the last level the remainder stays in
  // exp for the next time and all points count.
  while (layout.level < last) {
    const int need = Needed(TableFormationInfoBlo::GetFormationLvInfo(layout.formationId, layout.level)).upgradeExp;
    if (layout.exp < need) return points;
    layout.exp = layout.exp - need;
    layout.level = layout.level + 1;
  }
  return points - std::exchange(layout.exp, 0);
}

// "1:40;2:4": level 40 and four stars.
static bool CanHelp(const msg::Hero& hero, std::string_view conditions) {
  // The first number of a condition is a place in this array, which has a 0 in front because the
  // kinds count from 1: 1:40 compares hero.level with 40. A condition that is not a pair, or whose
  // kind lies outside the array, counts as met. So does a list without conditions.
  const int reached[] = {0, hero.level, hero.star, hero.breachLevel, hero.intimacyLevel};
  return std::ranges::all_of(text::Split(conditions, ";", text::Empty::Drop), [&](std::string_view condition) {
    const auto parts = Numbers(condition, ":");
    const int* value = parts.size() == 2 ? At(reached, parts[0]) : nullptr;
    return !value || *value >= parts[1];
  });
}

// A layout helps those who stand in it, and so does whoever assists them.
static void Strengthen(const Player& me, const msg::SCGetFormationInfo& all, const msg::Hero& hero, Gains& gains) {
  // Only the current line-up counts, and a hero who does not stand in it gains nothing here.
  // Helpers pass their gains on to those in the line-up.
  const auto now = At(all.formationInfoList, all.currentformationInfoIndex);
  if (!now || !Find(now->formationItems, &msg::FormationItem::heroGuid, hero.guid)) return;
  const auto layout = Find(all.levels, &msg::FormationLevel::formationId, now->formationId);
  const auto* level = layout ? TableFormationInfoBlo::GetFormationLvInfo(layout->formationId, layout->level) : nullptr;
  if (!level) return;
  gains.Add(level->propAdd);
  gains.Add(level->propAddPercent);
  for (const auto& place : now->assistFormationItems) {
    const auto helper = Find(me.heroes, &msg::Hero::guid, place->heroGuid);
    // Passes over a helper who is no longer among the heroes, or whose place the layout's level
    // has no room for: with an assistHeroNum of 2, places 0 and 1 count. A higher level can
    // therefore bring a stored helper into use without a change to the line-up.
    if (!helper || place->assistPos >= level->assistHeroNum) continue;
    for (const auto* row : TableFormationInfoBlo::GetTableHeroAssistsByHeroId(helper->heroId)) {
      if (!CanHelp(*helper, row->unlockCondition)) continue;
      gains.Add(row->propAdd);
      gains.Add(row->propAddPercent);
    }
  }
}

// Refuses a line-up with somebody who isn't aboard: nobody could fight in it.
static void Muster(Player& me, const std::vector<msg::Ref<msg::FormationItem>>& places) {
  // HeroOf is called for its refusal alone, and what it returns is dropped. Callers do this before
  // they store the line-up, so a refused one changes nothing.
  for (const auto& place : places) me.HeroOf(place->heroGuid);
}

static void ServeFormations(GameServer& server, msg::SCGetFormationInfo& formations) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetFormationInfo&) {
    me.SyncStrength();  // not earlier: the client skips those of heroes that it has not been told of yet
    return formations;
  });
  server.Answer([&](const msg::CSFormationUpdate& change) {
    Muster(me, change.formationItems);
    auto& formation = FormationAt(formations, change.formationInfoIndex);
    formation.formationId = change.formationId;
    formation.formationItems = change.formationItems;
    formation.assistFormationItems = change.assistFormationItems;
    // Strengthen reads the stored line-up, so this has to follow the change. The same goes for
    // switching the index and for raising a layout.
    me.SyncStrength();
    return msg::SCFormationUpdate{change.formationItems, change.formationId, change.formationInfoIndex,
                                  change.assistFormationItems};
  });
  server.Answer([&](const msg::CSFormationSetCurrentIndex& choice) {
    FormationAt(formations, choice.formationInfoIndex);  // or the request is refused
    formations.currentformationInfoIndex = choice.formationInfoIndex;
    me.SyncStrength();
    return msg::SCFormationSetCurrentIndex{choice.formationInfoIndex, choice.formationType};
  });
  server.Answer([&](const msg::CSFormationOpenIndex& asked) {
    const std::string_view prices[] = {TableConfig::formationCOpenCost, TableConfig::formationDOpenCost,
                                       TableConfig::formationEOpenCost};
    // Line-ups open one by one, so the index must be the one just past the end. With three there
    // it is 3, which takes prices[1], as the array starts with the price for index 2. An index
    // beyond the prices costs nothing.
    if (asked.formationInfoIndex != std::ssize(formations.formationInfoList)) throw Refusal{"Another one comes first"};
    if (const auto* price = At(prices, asked.formationInfoIndex - 2)) me.Take(CommonMethod::ParseItemBase(*price));
    formations.formationInfoList.push_back(Formation({}));
    return msg::SCFormationOpenIndex{asked.formationInfoIndex};
  });
  server.Answer([&](const msg::CSSetFormationAutoSkillReleaseType& choice) {
    FormationAt(formations, choice.formationInfoIndex).autoSkillReleaseType = choice.autoSkillReleaseType;
    return msg::SCSetFormationAutoSkillReleaseType{choice.autoSkillReleaseType, choice.formationInfoIndex};
  });
}

static void ServeLayouts(GameServer& server, msg::SCGetFormationInfo& formations) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSOpenFormation& asked) {
    const auto* row = TableFormationInfoBlo::GetFromationById(asked.formationId);
    // Refusing a layout that is already open keeps each id from being added twice to levels, where
    // LayoutOf and Strengthen look it up by id.
    if (!row || Find(formations.levels, &msg::FormationLevel::formationId, asked.formationId))
      throw Refusal{"There is nothing to open"};
    me.Take(CommonMethod::ParseItemBase(row->openCost));
    formations.openedFormationIds.push_back(asked.formationId);
    formations.levels.push_back(msg::FormationLevel{.formationId = asked.formationId, .level = 1});
    // Carries just the new id and its level, not the whole lists.
    return msg::SCOpenFormation{{asked.formationId}, {formations.levels.back()}};
  });
  server.Answer([&](const msg::CSFormationUplevel& asked) {
    auto& layout = LayoutOf(formations, asked.formationId);
    // The materials are taken whole, while the coins depend on how many points Raise could use.
    // That is why the second price is known only after the layout has risen.
    me.Take(asked.cost);
    me.Take(Money(msg::ItemBaseType::COIN3, Raise(layout, asked.cost)));
    me.SyncStrength();
    return msg::SCFormationUplevel{layout.formationId, layout.level, layout.exp};
  });
}

// What modes keep, by their types. The arena and two of the ladders have one from the start.
static void ServeModes(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& ofModes = server.Shared<ModeFormations>().byType;
  using enum msg::CommonFormationType;
  // try_emplace leaves an entry that is already there alone, so a line-up chosen earlier is not
  // overwritten.
  for (const int type : {ARENA_FORMATION, INTEGRAL_PRACTICE_FORMATION, INTEGRAL_PINNACLE_FORMATION})
    ofModes.try_emplace(type, msg::CommonFormationData{.formationType = type, .playerFormation = Formation(me.heroes)});
  // This one also names a ship. The argument is built even if the entry exists, so the player must
  // have at least one ship by now.
  ofModes.try_emplace(SEA_FIGHT_TYPE_1, msg::CommonFormationData{.formationType = SEA_FIGHT_TYPE_1,
                                                                 .playerFormation = Formation(me.heroes),
                                                                 .shipGuid = me.ships.front()->guid});
  server.Show([&](const msg::CSGetCommonFormation& asked) {
    msg::SCGetCommonFormation found{.isOnFight = 1};  // 0 would hold those of the sea fight fast
    for (const int type : asked.formationType) {
      // contains is asked first, as [] alone would add an empty entry for a mode that has none.
      // Such modes are left out of the reply.
      if (ofModes.contains(type)) found.commonFormations.push_back(ofModes[type]);
    }
    return found;
  });
  server.Answer([&](const msg::CSSetCommonFormation& change) {
    if (!change.commonFormation) throw Refusal{"There is no such line-up."};
    // A change may come without a playerFormation, and then there is nobody to check. What is
    // stored replaces the mode's whole entry, ship included.
    if (const auto& line = change.commonFormation->playerFormation) Muster(PlayerOf(server), line->formationItems);
    ofModes[change.commonFormation->formationType] = change.commonFormation;
    return msg::SCSetCommonFormation{change.commonFormation};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& formations = server.Shared<msg::SCGetFormationInfo>();
  // State that is already there is kept; the sample line-ups only fill an empty one.
  if (formations.formationInfoList.empty()) formations = Formations(me);
  // Holds references to the player and the shared state, so it sees later changes without being
  // registered again. Both have to outlive it.
  me.strengthens.push_back([&](const msg::Hero& hero, Gains& gains) { Strengthen(me, formations, hero, gains); });
  ServeFormations(server, formations);
  ServeLayouts(server, formations);
  ServeModes(server);
}};
}
