/*
 * Checks what the player wants to do in the run and, where it can't be undone or costs something,
 * asks before the request is sent. The checks build on each other: IsOpenNow looks at the event,
 * MayFightNow adds the general condition for fights, and CheckCrew adds the stage and its heroes.
 * Several of them show a tip when they fail, so callers just return. Fights and sweeps share
 * StartOf for their message and save the formation locally once it has passed.
 */
#include "common/Prompts.h"
#include "common/Purchase.h"
#include "data/formations/FormationWire.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/challenges/bloody_fight/BloodyFightFormationPage.h"
#include "queries/TableBloodyFightBlo.h"
#include "queries/TableHeroBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/MessageBoxManager.h"

static void AskFirst(const std::string& question, Callback<void()> confirmed) {
  CommonMethod::ShowNormalMessageBox(question, IfConfirmed(std::move(confirmed)));
}

bool BloodyFightData::IsOpenNow() const {
  // More than a query: each call while the event is closed shows the tip, so one action should ask
  // once.
  if (!EventIsOpen()) Tip(T("Activity_Not_Open"));
  return EventIsOpen();
}

bool BloodyFightData::MayFightNow() const { return IsOpenNow() && BFMethod::CanEnterGame(); }

// ---- The run

void BloodyFightData::CSBloodyFightSelectRaid(int raidId) const {
  // A raid can be picked only while none is selected; to change it, CSBloodyFightReelect has to
  // give up the present one first.
  if (!IsOpenNow() || selectedRaidId != 0 || !GetRaid(raidId)) return;
  const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(raidId);
  if (row && Me().level < row->requiredPlayerLevel) return Tip(T("Low_Level_Cant_Challenge"));
  Ask(msg::CSBloodyFightSelectRaid{.raidId = raidId});
}

static bool HasUnopenedChest(const BFTollgateData& stage) {
  const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(stage.tollgateId);
  // Only bosses have a chest, so other stages never count, even though their gotChestAwards may be
  // false.
  return stage.state == BFTollgateData::Passed && !stage.gotChestAwards && row && row->isBoss == 1;
}

void BloodyFightData::CSBloodyFightReelect() const {
  const auto raid = IsOpenNow() ? SelectedRaid() : nullptr;
  if (!raid || selectedRaidId == 0) return;
  const auto giveUp = [] { LeaveRaid(); };
  // A raid not yet fought in is left without a question and without using up the one reselection.
  if (!raid->battled) return giveUp();
  if (reselect != 1) return Tip(T("BF_CantReselect"));
  const bool leavesChest = std::ranges::any_of(tollgates, HasUnopenedChest);
  // The loss of a chest is the gravest warning and comes before the others. Without one, the text
  // depends on whether a next stage exists, with -1 meaning none.
  AskFirst(T(leavesChest ? "BF_NotGetRewards" : GetNextTollgateId() == -1 ? "BF_Exit" : "BF_GiveUp"), giveUp);
}

void BloodyFightData::CSBloodyFightGetChestAwards(int tollgateId) const {
  const auto* stage = IsOpenNow() ? GetTollgate(tollgateId) : nullptr;
  // A stage of another raid is refused even if passed, as only the selected raid pays out. A null
  // stage makes this false, which keeps the next line from reading it.
  const bool isFull = stage && stage->raidId == selectedRaidId && stage->state == BFTollgateData::Passed;
  if (isFull && !stage->gotChestAwards) Ask(msg::CSBloodyFightGetChestAwards{.tollgateId = tollgateId});
}

// ---- Fights

BloodyFightData::SweepCheck BloodyFightData::CheckCrew(int tollgateId) const {
  const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(tollgateId);
  // Ready therefore also promises that the raid and the formation exist, and the callers read both
  // without checking again.
  if (!row || !SelectedRaid() || !formation) return NoStage;
  if (HasUnfitHero()) return UnfitCrew;
  // With 3 heroes required and 2 set, the tip names the 3 and the result is UnfitCrew, the same as
  // for an unfit hero, which gets no tip here.
  if (GetSoltHerosNum() >= row->requiredHeroCount) return Ready;
  Tip(T("BF_HeroCount", row->requiredHeroCount));
  return UnfitCrew;
}

msg::CSBloodyFightBattleStart BloodyFightData::StartOf(int tollgateId, bool isSweep) const {
  // Reads the formation unchecked, so CheckCrew must have returned Ready before.
  auto crew = ToWire(*formation, {.assists = WireOptions::Open});
  // The run's formation doesn't decide how skills are released; the player's ordinary one does, if
  // there is one.
  if (const auto own = Role().GetCurFormationData()) crew.autoSkillReleaseType = own->autoSkillType;
  return {.tollgateId = tollgateId, .formation = crew, .isSweep = isSweep};
}

// The first fight is what makes the choice of the raid a lasting one.
void BloodyFightData::CSBloodyFightBattleStart() {
  const int tollgateId = GetCurTollgateId(false);
  if (!MayFightNow() || CheckCrew(tollgateId) != Ready) return;
  if (GetTollgate(tollgateId)->state == BFTollgateData::Passed) return;
  // Built before the question and captured by value, so a later confirmation sends the crew as it
  // was when the player pressed the button.
  const auto start = StartOf(tollgateId, false);
  if (SelectedRaid()->battled) {
    Ask(start);
  } else if (const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(selectedRaidId)) {
    AskFirst(T("BF_ChooseRaid", row->raidName), [start] { Ask(start); });
  }
  // Reached while the question may still be open, so the crew is remembered even if the player
  // then declines.
  SaveFormationDataToLocal();
}

// ---- Who has fallen

void BloodyFightData::CSBloodyFightReviveHero(int heroId) const {
  // While the event is closed the search is replaced by the end iterator, so one test covers both
  // that and an unknown hero.
  const auto hero = IsOpenNow() ? heros.find(heroId) : heros.end();
  if (hero == heros.end() || hero->second.state != BFHeroData::Fallen) return;
  // With no revival left the player is offered to buy one, and has to ask for the hero again
  // afterwards.
  if (remainReviveTimes < 1) return CSBloodyFightBuyReviveTimes();
  if (!TableHeroBlo::GetTableHero(heroId)) return;
  AskFirst(T("BF_ReviveTime", remainReviveTimes), [heroId] { Ask(msg::CSBloodyFightReviveHero{.heroId = heroId}); });
}

void BloodyFightData::CSBloodyFightBuyReviveTimes() const {
  if (!IsOpenNow()) return;
  if (remainBuyReviveTimes < 1 || !buyReviveCost) return Tip(T("BF_CantBuy"));
  // Revivals can't be hoarded: another is sold only once the last is used up.
  if (remainReviveTimes >= 1) return Tip(T("BF_CantBuyRevive"));
  AskFirst(T("BF_BuyRevive", fmt::format("{}/3", remainBuyReviveTimes), buyReviveCost->num),
           [type = int{buyReviveCost->type}, price = int64_t{buyReviveCost->num}] {
             CommonMethod::BuySomething(type, price, [] { Ask(msg::CSBloodyFightBuyReviveTimes{}); });
           });
}

// ---- Sweeps: paid for once in a raid, or by an item that must be there each time

static bool IsPaidOnce() { return TableConfig::bloodyFightSweepCostOnce == 1; }

msg::ItemBase BloodyFightData::GetSweepCost() const {
  const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(selectedRaidId);
  // The raid's own price applies when it is paid once, the common one when each sweep is paid for.
  return CommonMethod::ParseItemBaseOne(IsPaidOnce() ? FieldOr(row, &TableBloodyFightRaid::sweepCost, "")
                                                     : TableConfig::bloodyFightSweepCost);
}

bool BloodyFightData::CheckHaveSweepCost() const {
  const auto raid = SelectedRaid();
  if (IsPaidOnce() && raid && raid->costOnce == 1) return true;
  const auto price = GetSweepCost();
  // A price of zero or less counts as paid. Otherwise the bag must hold the full amount: for a
  // price of 2, one item is not enough.
  return price.num <= 0 || Bag().GetItemNumInBagByItemId(CommonMethod::GetItemBagType(price.id), price.id,
                                                         msg::ItemBaseType::ITEM) >= price.num;
}

BloodyFightData::SweepCheck BloodyFightData::CheckCanSweep(int tollgateId) const {
  if (!MayFightNow()) return NotNow;
  // The price comes before the crew, so a player who lacks both hears about the price only.
  if (CheckHaveSweepCost()) return CheckCrew(tollgateId);
  Tip(T("SweepStopped"));
  return NoPrice;
}

BloodyFightData::SweepStart BloodyFightData::CSBloodyFightBattleStartSwap(int tollgateId) {
  const SweepCheck check = MayFightNow() ? CheckCrew(tollgateId) : NotNow;
  // No request is sent here; the caller gets the reason with a reply made from null, and should
  // look at the check first.
  if (check != Ready) return {check, Reply<msg::SCBloodyFightBattleStart>(nullptr)};
  SaveFormationDataToLocal();
  return {Ready, Ask(StartOf(tollgateId, true))};
}

void BloodyFightData::OpenSkipFightPage() const {
  if (!BFMethod::CanEnterGame()) return;
  const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(selectedRaidId);
  const int sweepCount = FieldOr(row, &TableBloodyFightRaid::sweepCount, 0);
  const auto* stage = GetCurTollgateData();
  // The limit itself is still allowed: with a sweepCount of 10, stage 10 can be swept and stage 11
  // is refused.
  if (row && stage && stage->num > sweepCount) return Tip(T("BFStopSweep", sweepCount));
  const int64_t price = GetSweepCost().num;
  const auto enter = [this] { EnterSkipFightPage(); };
  if (price <= 0) return enter();
  if (IsPaidOnce()) {
    const auto raid = SelectedRaid();
    if (raid && raid->costOnce == 1) return enter();
    return AskFirst(T("SweepCostOnce", sweepCount, price), enter);
  }
  constexpr const char* reminder = "BFSweepCost";
  // The reminder is skipped for the day once the player has ticked it away.
  if (!CommonMethod::CheckSaveToday(reminder)) return enter();
  MessageBoxManager::CreateTogglePromptMessageBox(T("Tip"), T("SweepCost", sweepCount, price), T("NoMoreTipsToday"),
                                                  false, [=](MessageBoxButtonType pressed, bool notAgain) {
                                                    // The tick is stored whichever button was pressed,
                                                    // so cancelling can silence the reminder too.
                                                    CommonMethod::SaveToday(reminder, notAgain);
                                                    if (pressed == MessageBoxButtonType::Ok) enter();
                                                  });
}

void BloodyFightData::EnterSkipFightPage() const {
  // Checked at the very end, as the ways here through OpenSkipFightPage only look at the price,
  // not at whether the player has it.
  if (CheckHaveSweepCost()) {
    OpenPage("BFSkipFightPage");
  } else {
    Tip(T("SweepStopped"));
  }
}

void BloodyFightData::OpenFormationPage(bool isSweep) const {
  if (TableBloodyFightBlo::GetBloodyFightTollgateById(GetCurTollgateId(false)))
    OpenPage<BloodyFightFormationPage>({.isSweep = isSweep});
}
