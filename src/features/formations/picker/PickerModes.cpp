/*
 * One table ties each use of the picker to functions that list the heroes, describe how each is
 * offered and carry out the choice. A list usually starts from the heroes free for a formation and
 * is then filtered and ordered. A choice mostly runs through SlotPick or AssistPick, whose result
 * is announced by an event or sent on; null from them means refusal, and then no event goes out
 * and the picker hears false. The formations come either from the managers or from the parameters
 * of whoever opened the picker.
 */
#include "base/Cells.h"
#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/CrawTowerFormationData.h"
#include "features/challenges/SecretPlaceFight.h"
#include "features/formations/Events.h"
#include "features/formations/holders/NormalFormationData.h"
#include "features/formations/picker/DemoPick.h"
#include "features/formations/picker/HeroOrder.h"
#include "features/formations/picker/SlotPick.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/Ladder3V3FormationData.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/LadderManager.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "framework/events/EventManager.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

namespace picker_modes {
using enum msg::CommonFormationType;
using Hero = PickerMode::Hero;
using Offer = PickerMode::Offer;
using P = const SwitchHeroPageParam&;
using Formation = std::shared_ptr<FormationData>;

// Whose formations they are.
static Formation Arena() { return AreanDefensiveData::Instance().CurrentDefineFormation; }
static Formation ThreeOnThree() { return Ladder3V3FormationData::Instance().CurrentDefineFormation; }
static Formation Ladder() { return LadderManager::Instance().CurFormationData(); }
static Formation Tower() { return CrawTowerFormationData::Instance().CurrentDefineFormation; }
static Formation SeaFightFormation() { return UFFormationData::Instance().CurrentFormation(); }
// Returned by reference, so callers work on the manager's current data rather than on a copy.
static LadderCompetitionFormationData& Competition() {
  return LadderCompetitionManager::Instance().onceLadderCompetitionModel.ladderCompetitionFormationData;
}

// Who is offered.
enum Counted { Fighters, Everybody };

// Asks with a fresh, empty formation, so the answer does not hang on any line-up.
static Heroes Owned() { return Role().GetSwitchBattleHeros(FormationData(), false); }
static Heroes FreeFrom(const Formation& formation, Counted counted, int exceptHeroId = 0) {
  // Without a formation nobody is offered; the list is empty instead of the pointer being
  // followed.
  if (!formation) return {};
  return Role().GetSwitchBattleHeros(*formation, counted == Everybody, exceptHeroId);
}

static Heroes ForOwnFormation(P p) {
  Heroes heroes = Role().GetSwitchBattleHeros(p.curFormationId, false);
  const int camp = HeroOrder::Choice(HeroOrder::campKey);
  // Only 1 to 4 narrow the list to one camp; any other stored number, such as the 0 of a player
  // who never chose, leaves all of them.
  if (camp >= 1 && camp <= 4) heroes = All(heroes, &HeroData::arrayHeroType, camp);
  heroes = HeroOrder::By(static_cast<RuleEnum>(HeroOrder::Choice(HeroOrder::ruleKey)), std::move(heroes));
  // Looked up after the camp filter, so a recommended hero of another camp is neither marked nor
  // moved. Moving them comes after the sort, which would otherwise put them back among the rest.
  const auto recommended = p.recHeroId > 0 ? Find(heroes, &HeroData::heroId, p.recHeroId) : nullptr;
  if (!recommended) return heroes;
  recommended->isRecHero = true;
  return HeroOrder::WithFirst(p.recHeroId, std::move(heroes));
}

// Being free in the current formation is not enough here: whoever IsServing reports is dropped as
// well.
static Heroes ForSeaFight(P) {
  const auto free = FreeFrom(SeaFightFormation(), Everybody);
  return HeroOrder::ByQuality(
      All(free, [](const HeroData& hero) { return !UFFormationData::Instance().IsServing(hero.heroId); }));
}

// The assistant in the pressed slot, but only if the opener set downHero; otherwise 0. The list,
// the button's text and the order all rely on this one answer.
static int LeavingAssistant(P p) {
  return p.downHero && p.subHeroData && p.subHeroData->battleHero ? p.subHeroData->battleHero->heroId : 0;
}
static Heroes ForAssistance(P p) {
  const int leaving = LeavingAssistant(p);
  Heroes heroes = FreeFrom(p.curFormation, Everybody, leaving);
  // The opener's own check gets the list before it is ordered, so the leaving assistant is put
  // first only at the end.
  p.onCheckValidHeros(heroes);
  return HeroOrder::WithFirst(leaving, HeroOrder::ByQuality(std::move(heroes)));
}

// An unknown group simply recommends nobody. Callers pass slotIdx, which serves as the group's id
// here.
static std::vector<int> RecommendedFor(int groupId) {
  const auto* group = SecretPlaceFightBlo::GetGroupTableById(groupId);
  return group ? Numbers(group->recomandHeroIdentify) : std::vector<int>();
}
static Heroes ForSecretPlace(P p) {
  const int own = p.heroData ? p.heroData->GetHeroId() : 0;
  const auto recommended = RecommendedFor(p.slotIdx);
  Heroes heroes = HeroOrder::ByQuality(FreeFrom(p.curFormation, Fighters, own));
  // Each later step keeps the order of the one before. The result is the hero of the pressed slot,
  // then the recommended ones, then the rest, with the last two parts each by quality.
  std::ranges::stable_partition(heroes,
                                [&](const Hero& hero) { return std::ranges::count(recommended, hero->heroId) > 0; });
  return HeroOrder::WithFirst(own, std::move(heroes));
}

static Heroes ForFleet(P p) {
  Heroes heroes = HeroOrder::ByQuality(FreeFrom(p.curFormation, Fighters));
  // Heroes without a fleet move to the front, and both halves stay sorted by quality. Those in a
  // fleet remain in the list, where ToFleet may lock them.
  std::ranges::stable_partition(
      heroes, [](const Hero& hero) { return !KRAHangUpDataManager::Instance().FleetOf(hero->heroId); });
  return heroes;
}

template <Formation (*formation)(), Counted counted>
static Heroes FreeByQuality(P) {
  // The formation is a function as template argument, so it is fetched each time the list is built
  // and not when the table is set up. The instance itself is a plain function that fits the
  // table's pointer.
  return HeroOrder::ByQuality(FreeFrom(formation(), counted));
}
static Heroes FreeFromEdited(P p) { return HeroOrder::ByQuality(FreeFrom(p.curFormation, Fighters)); }
static Heroes Given(P p) { return p.heroList; }
static Heroes FreeOfGiven(P p) {
  const auto free = FreeFrom(p.curFormation, Fighters);
  // Filters the given list rather than the free one, so the opener's order is kept.
  return All(p.heroList, [&](const HeroData& hero) { return Find(free, &HeroData::heroId, hero.heroId) != nullptr; });
}

// How they are offered.
template <const char* text>
static Offer With(P, const HeroData&) {
  // The text is part of the template, because the table holds plain function pointers that can
  // carry no data of their own.
  return {.button = text};
}
// Named arrays are needed since a string literal cannot be a template argument itself.
static constexpr char train[] = "Train_Choose", seaFight[] = "SeaFight_Choose", addSub[] = "Add_Sub";

// A hero who already stands in one of the competition's formations is locked, and the lock says
// which kind: a count of 3 gives "3V3" followed by the text. Everyone else gets the default offer.
static Offer AsCompetitor(P, const HeroData& hero) {
  if (!Competition().IsInFormation(hero.heroId)) return {};
  const int count = OnceLadderCompetitionModel::GetFormationMaxNum(Competition().GetInFormationType(hero.heroId));
  return {.lock = fmt::format("{0}V{0}{1}", count, T("changcishangzhen"))};
}
static Offer AsAssistant(P p, const HeroData& hero) {
  // The leaving assistant gets the button for removal, in step with AssistPick, which by default
  // clears the slot when its hero is chosen again.
  return {.button = hero.heroId == LeavingAssistant(p) ? "Remove_Sub" : "Add_Sub"};
}
static Offer ToSecretPlace(P p, const HeroData& hero) {
  // A group of -1 locks nothing, and neither does the group being edited; only a hero of some
  // other group is locked.
  const int group = SecretPlaceFight::GetHeroGroupId(hero.heroId);
  const auto recommended = RecommendedFor(p.slotIdx);
  return {.button = p.heroData && p.heroData->GetHeroId() == hero.heroId ? "Remove_Sub" : "select_soul",
          .lock = group == -1 || group == p.slotIdx ? "" : T("HeroPicker_OtherGroup"),
          .isRecommended = std::ranges::count(recommended, hero.heroId) > 0};
}
static Offer ToFleet(P, const HeroData& hero) {
  const auto& fleets = KRAHangUpDataManager::Instance();
  const auto fleet = fleets.FleetOf(hero.heroId);
  // Members of the fleet being edited stay free to choose; only another fleet locks a hero.
  if (!fleet || *fleet == fleets.curFormationType) return {};
  // Turns the formation type into a number that counts from one: KRA_PLACE_FORMATION_1 gives 1,
  // and the type two above it gives 3. This needs the fleets' types to be consecutive.
  return {.lock = T("SeaHangHasExisted", TableTextBlo::GetChineseCharacterNum(*fleet - KRA_PLACE_FORMATION_1 + 1))};
}

// What becomes of the choice.
template <auto event>
static bool Tell(const Formation& changed) {
  // The event goes out only for a formation that exists, so listeners never get null from a
  // refused choice.
  if (changed) EventManager::TriggerEvent(event, changed);
  return changed != nullptr;
}
template <auto event>
static bool TellHero(const Formation& changed, const Hero& hero) {
  // Sends the hero instead of the formation, which is used here only to tell success from refusal.
  if (changed) EventManager::TriggerEvent(event, hero);
  return changed != nullptr;
}

// Onto the layout that the player looks at, which may not be the one in use.
static bool ToOwnFormation(P p, const Hero& hero) {
  const auto own = Role().GetFormationDataById(p.curFormationId);
  if (!own) return false;
  // The layout is switched on a clone, so the player's stored formation is not turned to a layout
  // that is merely being looked at. SlotPick then need not copy again, hence isCopied is false.
  const auto shown = own->Clone();
  shown->OnArrayIdChange(p.curArrayId);
  const SlotPick pick{.formation = shown, .limitType = CURRENT_FORMATION, .isCopied = false, .refusesAssistants = true};
  const auto changed = pick.Put(p, hero);
  if (!changed) return false;
  // Runs before the event, so listeners hear of the hero after the update has been asked for.
  CommonMethod::UpdateFormation(*changed, p.curArrayId);
  EventManager::TriggerEvent(CommonEvent::On_Formation_Hero_Select, hero->heroId);
  return true;
}

static bool ToCompetition(P p, const Hero& hero) {
  const auto changed = SlotPick{.formation = p.curFormation, .limitType = LADDER_COMPETITION_FIGHT1}.Put(p, hero);
  // The changed copy is sent under the type being edited, while the limit is taken from
  // LADDER_COMPETITION_FIGHT1 whichever type that is.
  if (changed) LadderCompetitionManager::SendSetCommonFormation(Competition().curFormationType, *changed);
  return changed != nullptr;
}

static bool ToAssistance(P p, const Hero& hero) {
  const auto changed = AssistPick{.formation = p.curFormation}.Put(p, hero);
  // Listeners get two events in this order: first the hero's id, then the finished formation. A
  // refusal sends neither.
  if (changed) EventManager::TriggerEvent(CommonEvent::On_SubFormationSwitchHero, hero->heroId);
  return Tell<CommonEvent::On_SubFormationSwitchHeroFinish>(changed);
}

static bool ToTrialStage(P p, const Hero& hero) {
  const auto changed = SlotPick{.formation = p.curFormation, .isCopied = false, .refusesKin = true}.Put(p, hero);
  // Tell returns true whenever there is a formation, so the second event follows the first; after
  // a refusal both are skipped.
  return Tell<CommonEvent::On_TrialStageFormationSwitchHeroFinish>(changed) &&
         Tell<CommonEvent::NORMAL_ON_FORMATION_CHANGE>(changed);
}

static bool ToOpener(P p, const Hero& hero) {
  // The opener decides what the choice means. The picker is told true in any case, as there is no
  // refusal to report from here.
  p.onHeroClick(hero);
  return true;
}

// Fields that a row leaves out keep the defaults of PickerMode: no offer function, the common
// title, no order to choose and no panel. The lambdas capture nothing, as they must to become
// plain function pointers, so each fetches its formation at the moment of the choice.
static const PickerMode modes[] = {
    {.type = SwitchType::Arean,
     .candidates = FreeByQuality<Arena, Everybody>,
     .choose =
         [](P p, const Hero& hero) {
           // The arena's own formation is changed directly, which is why the event can do with the
           // hero alone.
           const SlotPick pick{.formation = Arena(), .limitType = ARENA_FORMATION, .isCopied = false};
           return TellHero<CommonEvent::On_Sport_Arena_Change>(pick.Put(p, hero), hero);
         }},
    {.type = SwitchType::NewFormation,
     .candidates = ForOwnFormation,
     .choose = ToOwnFormation,
     .ruleKey = HeroOrder::ruleKey,
     .panel = PickerMode::Panel::Camps},
    {.type = SwitchType::Train,
     .candidates = [](P) { return HeroOrder::ByQuality(Owned()); },
     .choose =
         [](P, const Hero& hero) {
           // No slot is filled here; the choice is only announced, so it cannot be refused.
           EventManager::TriggerEvent(CommonEvent::ON_Train_Hero_Select, hero);
           return true;
         },
     .offer = With<train>,
     .title = "Train_ChooseRole"},
    {.type = SwitchType::SeaFight,
     .candidates = ForSeaFight,
     .choose =
         [](P p, const Hero& hero) {
           const SlotPick pick{.formation = SeaFightFormation(), .limitType = SEA_FIGHT_TYPE_1, .isCopied = false};
           return Tell<CommonEvent::On_SubFormationSwitchHeroFinish>(pick.Put(p, hero));
         },
     .offer = With<seaFight>,
     .title = "SeaFight_ChooseRole"},
    {.type = SwitchType::LadderCompetition,
     .candidates = [](P) { return HeroOrder::ByQuality(Owned()); },
     .choose = ToCompetition,
     .offer = AsCompetitor},
    {.type = SwitchType::Ladder3V3,
     .candidates = [](P) { return FreeFrom(ThreeOnThree(), Fighters); },
     .choose =
         [](P p, const Hero& hero) {
           // Like the arena, this changes the manager's formation in place and shares its event,
           // but checks against the limit of its own type.
           const SlotPick pick{.formation = ThreeOnThree(), .limitType = INTEGRAL_3V3_FORMATION, .isCopied = false};
           return TellHero<CommonEvent::On_Sport_Arena_Change>(pick.Put(p, hero), hero);
         }},
    {.type = SwitchType::SubFormation,
     .candidates = ForAssistance,
     .choose = ToAssistance,
     .offer = AsAssistant,
     .title = "HeroPicker_Assistant",
     .tellsAssistance = true},
    {.type = SwitchType::SFSubFormation,
     .candidates = ForSeaFight,
     .choose =
         [](P p, const Hero& hero) {
           // Shares its list with the fighters of the sea fight but fills an assistant's slot.
           // AssistPick tests no limits, so only a missing slot or formation makes this fail.
           const AssistPick pick{.formation = SeaFightFormation(), .isCopied = false};
           return Tell<CommonEvent::On_SubFormationSwitchHeroFinish>(pick.Put(p, hero));
         },
     .offer = With<seaFight>,
     .title = "SeaFight_ChooseRole",
     .tellsAssistance = true},
    {.type = SwitchType::ExploreFightSubFormation,
     .candidates = ForAssistance,
     .choose =
         [](P p, const Hero& hero) {
           // With canLeave off, choosing the assistant who is already there sets them again
           // instead of emptying the slot, in keeping with a button that only offers to add.
           const AssistPick pick{.formation = p.curFormation, .canLeave = false};
           return Tell<CommonEvent::ON_EXPLORE_SUB_FORMATION_SWITCH_HERO_FINISH>(pick.Put(p, hero));
         },
     .offer = With<addSub>,
     .title = "HeroPicker_Assistant",
     .tellsAssistance = true},
    {.type = SwitchType::SoulCard, .candidates = Given, .choose = ToOpener},
    {.type = SwitchType::SecretPlaceFight,
     .candidates = ForSecretPlace,
     .choose =
         [](P p, const Hero& hero) {
           // The limit comes from mostUltraRare rather than from the table. The hero goes exactly
           // into the pressed slot, and canLeave makes the removal offered by ToSecretPlace work.
           const SlotPick pick{.formation = p.curFormation,
                               .mostUltraRare = TableConfig::ULTIMATE_GAME_UR_LIMIT,
                               .staysInPlace = true,
                               .canLeave = true};
           return Tell<CommonEvent::SECRET_FORMATION_UPDATE>(pick.Put(p, hero));
         },
     .offer = ToSecretPlace},
    {.type = SwitchType::NewLadder,
     .candidates = FreeByQuality<Ladder, Fighters>,
     .choose =
         [](P p, const Hero& hero) {
           // Works on a clone, so the ladder's formation stays as it was and the event carries the
           // changed one to whoever takes it over.
           const SlotPick pick{
               .formation = Ladder(), .limitType = INTEGRAL_PRACTICE_FORMATION, .refusesAssistants = true};
           return Tell<CommonEvent::ON_NEW_LADDER_FORMATION_CHANGE>(pick.Put(p, hero));
         }},
    {.type = SwitchType::ExploreFightFormation,
     .candidates = FreeFromEdited,
     .choose =
         [](P p, const Hero& hero) {
           const SlotPick pick{
               .formation = p.curFormation, .limitType = EXPLORE_FIGHT_FORMATION, .refusesAssistants = true};
           return Tell<CommonEvent::ON_NEW_EXPLORE_FORMATION_CHANGE>(pick.Put(p, hero));
         }},
    {.type = SwitchType::KRAHangUp,
     .candidates = ForFleet,
     .choose =
         [](P p, const Hero& hero) {
           // An empty slot is filled where it was pressed, not at the first free position. The
           // limit is that of the first fleet for all fleets.
           const SlotPick pick{.formation = p.curFormation, .limitType = KRA_PLACE_FORMATION_1, .staysInPlace = true};
           return Tell<CommonEvent::ON_SA_HANGUP_SELECT_HERO>(pick.Put(p, hero));
         },
     .offer = ToFleet},
    {.type = SwitchType::TeamBoss,
     .candidates = [](P p) { return HeroOrder::By(RuleEnum::defaultRule, p.heroList); },
     .choose = ToOpener},
    {.type = SwitchType::UltimateChallenge,
     .candidates =
         [](P p) {
           // Kept under its own key, so this order and that of the player's formations do not
           // affect each other. A stored number outside the rules is passed on as it is, and
           // HeroOrder::By then leaves the list unsorted.
           const auto rule = static_cast<RuleEnum>(HeroOrder::Choice(HeroOrder::ultimateRuleKey));
           return HeroOrder::By(rule, FreeFrom(p.curFormation, Everybody));
         },
     .choose =
         [](P p, const Hero& hero) {
           // Changes the opener's formation itself, under a limit given here in place of the
           // table's.
           const SlotPick pick{.formation = p.curFormation,
                               .mostUltraRare = TableConfig::ULTIMATE_GAME_UR_LIMIT,
                               .isCopied = false,
                               .refusesAssistants = true};
           return Tell<CommonEvent::On_FormationSwitchHeroFinish>(pick.Put(p, hero));
         },
     .ruleKey = HeroOrder::ultimateRuleKey},
    {.type = SwitchType::CrawlTower,
     .candidates = [](P) { return HeroOrder::By(RuleEnum::powerRule, FreeFrom(Tower(), Everybody)); },
     .choose =
         [](P p, const Hero& hero) {
           // Changes a clone of the tower's formation. Lent heroes take another way, through the
           // row for DemoHero.
           const SlotPick pick{.formation = Tower(), .limitType = CRAWL_TOWER_FORMATION};
           return Tell<CommonEvent::On_CrawlTower_Formation_Change>(pick.Put(p, hero));
         },
     .panel = PickerMode::Panel::DemoTabs},
    {.type = SwitchType::TrialStage, .candidates = FreeOfGiven, .choose = ToTrialStage},
    {.type = SwitchType::DemoHero,
     .candidates = DemoPick::Candidates,
     .choose = DemoPick::Choose,
     .offer =
         [](P p, const HeroData& hero) {
           // Whoever is placed already is offered for removal, which is what DemoPick::Choose then
           // does with them.
           return Offer{.button = DemoPick::IsPlaced(p, hero) ? "Remove_Sub" : "HeroPicker_Choose"};
         },
     .title = "HeroPicker_Guests"},
    {.type = SwitchType::Common_Normal,
     .candidates = FreeFromEdited,
     .choose =
         [](P p, const Hero& hero) {
           // The type is read when the hero is chosen, so the limit follows whichever formation
           // NormalFormationData is set to at that time.
           const SlotPick pick{.formation = p.curFormation,
                               .limitType = NormalFormationData::Instance().CommonFormationType,
                               .refusesAssistants = true};
           return Tell<CommonEvent::NORMAL_ON_FORMATION_CHANGE>(pick.Put(p, hero));
         }},
    {.type = SwitchType::Preset,
     .candidates = FreeFromEdited,
     .choose =
         [](P p, const Hero& hero) {
           // No limitType is given, so 0 is passed to the quality check together with the table's
           // limit. The opener's formation changes at once, in exactly the slot that was pressed.
           const SlotPick pick{.formation = p.curFormation, .isCopied = false, .staysInPlace = true};
           return Tell<CommonEvent::PRESET_REPLACE_HERO>(pick.Put(p, hero));
         }},
    {.type = SwitchType::LadderCombat,
     .candidates = FreeFromEdited,
     .choose =
         [](P p, const Hero& hero) {
           const SlotPick pick{.formation = p.curFormation, .isCopied = false, .staysInPlace = true};
           return Tell<CommonEvent::LADDERCOMBAT_REPLACE_HERO>(pick.Put(p, hero));
         }},
    {.type = SwitchType::SeaExplore,
     .candidates = FreeFromEdited,
     .choose =
         [](P p, const Hero& hero) {
           // Turns down both those who assist in this formation and other versions of its
           // fighters, each with a tip of its own.
           const SlotPick pick{.formation = p.curFormation,
                               .limitType = INTEGRAL_PRACTICE_FORMATION,
                               .refusesAssistants = true,
                               .refusesKin = true};
           return Tell<CommonEvent::ON_Lawless_Land_FORMATION_CHANGE>(pick.Put(p, hero));
         }},
};
}

// Points into the static table, so the result stays valid for the whole run and nobody has to free
// it.
const PickerMode* PickerMode::Of(SwitchType type) { return Find(picker_modes::modes, &PickerMode::type, type); }
