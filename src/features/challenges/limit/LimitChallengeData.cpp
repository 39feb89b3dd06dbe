/*
 * Turns the server's messages on the limit challenge into levels, rewards and a formation, and
 * sends the requests for fights, sweeps, resets and rewards. SetData rebuilds this state and then
 * raises the event on which the page redraws itself. A few fields reach from one message to the
 * next: lastCurLv lets SetLevels find the level that was just left, isSwip tells a sweep's rewards
 * from a fight's, and changedRewardData remembers which reward was asked for. After a sweep or a
 * reset the info is requested anew.
 */
#include "features/challenges/limit/LimitChallengeData.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/FightType.h"
#include "common/Prompts.h"
#include "data/formations/FormationWire.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/RaidStarContion.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "queries/TableLimitChallengeBlo.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/MessageBoxWindowWithIcon.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<LimitChallengeData> limitChallengeDataEntry;

void LimitChallengeData::Listen() {
  On(&LimitChallengeData::SetData);
  On(&LimitChallengeData::OnFight);
  On(&LimitChallengeData::OnSwept);
  On(&LimitChallengeData::OnRewardTaken);
  On([this](const msg::SCResetLimitChallenge&) {
    // Keeps the info that follows from being compared with the level that was current before the
    // reset.
    lastCurLv = 0;
    CSLimitChallengeInfo();
  });
}

void LimitChallengeData::Reset() {
  BFRun::Reset();
  // Puts the fields of this base back to their defaults in one assignment, so a field added there
  // is reset as well.
  static_cast<LimitChallengeState&>(*this) = {};
}

int LimitChallengeData::RequiredHeroLevel() const {
  return FieldOr(TableLimitChallengeBlo::GetLevelById(GetCurTollgateId(false)),
                 &TableLimitChallengeLevel::needHeroLevel, 0);
}

// ---- What the server tells

void LimitChallengeData::SetData(const msg::SCLimitChallengeInfo& info) {
  // Set before SetLevels, which copies it into each level.
  selectedRaidId = 1;
  todayResetNum = info.todayResetNumber;
  freeResetNum = info.freeResetNumber;
  SetLevels(info);
  heros.clear();
  // Each owned hero gets a fresh record with nothing but its id, which drops what the earlier
  // records held.
  for (const auto& hero : Role().GetAllHaveHerosDatas()) heros[hero->heroId] = {.heroId = hero->heroId};
  RestoreFormation();
  SetRewardData(info.rewardStates, info.integral);
  // Raised last, so that listeners find levels, heroes, formation and rewards already renewed.
  EventManager::TriggerEvent(CommonEvent::ON_BF_DATA_CHANGE);
}

// Levels of the table that the server has not told of are out of reach yet.
void LimitChallengeData::SetLevels(const msg::SCLimitChallengeInfo& info) {
  constexpr int allPassed = -1;
  const int now = info.nowLevel;
  changedTollgates.clear();
  const auto* before = lastCurLv == now ? nullptr : GetTollgate(lastCurLv);
  // Copied before the list is cleared, because the copy has to keep the old state. If the current
  // level moves from 3 to 4, level 3 is kept as Current, and the page stamps it on seeing it
  // Passed now. An unchanged level leaves the map empty.
  if (before) changedTollgates[lastCurLv] = *before;
  lastCurLv = now;

  tollgates.clear();
  for (const auto* row : TableLimitChallengeBlo::GetLevels()) {
    // Table rows and told levels are matched by position, not by id: the third row takes the third
    // entry, and the entry's own level number wins over that of the table.
    const auto told = At(info.levels, std::ssize(tollgates));
    BFTollgateData level{.num = static_cast<int>(tollgates.size()) + 1,
                         .tollgateId = told ? int{told->level} : row->level,
                         .raidId = selectedRaidId,
                         .isBossLv = row->isBooss == 1};
    if (told) level.starProgresses = {told->condition1, told->condition2, told->condition3};
    // With nowLevel 4, the told levels 1 to 3 are passed, 4 is current and 5 is locked. With -1
    // each told level is passed.
    const bool isPassed = told && (now == allPassed || level.tollgateId < now);
    level.state = isPassed                  ? BFTollgateData::Passed
                  : level.tollgateId == now ? BFTollgateData::Current
                                            : BFTollgateData::Locked;
    tollgates.push_back(level);
  }
}

void LimitChallengeData::SetRewardData(const RewardStates& states, int points) {
  integral = points;
  rewards.clear();
  for (const auto* row : TableLimitChallengeBlo::GetAllRewards()) {
    // A reward that the server does not mention counts as NotReached.
    const auto told = Find(states, &msg::LimitChallengeRewardState::id, row->id);
    rewards.push_back({row->id, row->needIntegral, CommonMethod::ParseItemBase(row->reward),
                       told ? int{told->state} : BF2Reward::NotReached});
  }
  EventManager::TriggerEvent(CommonEvent::ON_BF_REWARDS_INFO_CHANGE);
}

void LimitChallengeData::OnFight(const msg::SCLimitChallengeFight& started) {
  isSwip = started.isSweep;
  // A sweep stays on the page. Forgetting the level here means that the next info is not compared
  // with the one from before the sweep.
  if (isSwip) return void(lastCurLv = 0);
  ClosePage("DominateFormationPage");
  GameMain::ToBattle(FightType::TheRoadOfTheStrong);
}

// After a fight its own screen shows them.
void LimitChallengeData::OnSwept(const msg::SCLimitChallengeLevelReward& result) {
  // OnFight must have seen the sweep first. The flag is taken back here, so the rewards of a later
  // normal fight are left to their own screen.
  if (!std::exchange(isSwip, false)) return;
  ShowReceived(result.items);
  CSLimitChallengeInfo();
}

void LimitChallengeData::OnRewardTaken(const msg::SCGetTimelimitReward& told) {
  SetRewardData(told.rewardStates, told.integral);
  // Taken out at once, so a later message without a new request shows nothing. The comparison
  // needs the new list, which is why SetRewardData runs first.
  const auto asked = std::exchange(changedRewardData, {});
  const auto* now = asked ? Find(rewards, &BF2Reward::id, asked->id) : nullptr;
  // The items are shown only if the reward went from CanGet to Claimed, so a refused claim stays
  // silent.
  if (now && asked->state == BF2Reward::CanGet && now->state == BF2Reward::Claimed) ShowReceived(now->items);
}

// ---- Rewards

std::vector<BF2Reward> LimitChallengeData::GetBF2Rewards() const {
  auto ordered = rewards;
  std::ranges::stable_sort(ordered, {}, [](const BF2Reward& reward) {
    // What can be claimed is ranked as 0, the rest by the number of its state, and equal ranks by
    // id. The sorting is done on a copy, so rewards keeps the order of the table.
    const int group = reward.state == BF2Reward::CanGet ? 0 : reward.state;
    return std::pair(group, reward.id);
  });
  return ordered;
}

void LimitChallengeData::CSGetTimelimitReward(int id) {
  const auto* reward = Find(rewards, &BF2Reward::id, id);
  if (!reward) return;
  // A copy rather than a pointer, because SetRewardData rebuilds the list before the reply is
  // compared with it.
  changedRewardData = *reward;
  Ask(msg::CSGetTimelimitReward{.id = id});
}

void LimitChallengeData::CSLimitChallengeInfo() { Ask(msg::CSLimitChallengeInfo{}); }

// ---- Fights

static bool HasAllStars(const BFTollgateData& level) {
  return std::ranges::all_of(level.starProgresses, [](int star) { return star == 1; });
}

void LimitChallengeData::CSLimitChallengeFight() const {
  const int current = GetNextTollgateId();
  if (!BFMethod::CanEnterGame() || current == -1) return;
  // Only the next level can be fought. With 5 as the next, a selected 3 gives the text for cleared
  // levels and a 6 the one for levels not yet open.
  if (tempSelectLv != current)
    return Tip(T(tempSelectLv < current ? "LimitFight_LvCantFight_Cleared" : "LimitFight_LvCantFight_NotOpen"));
  const std::string unmet = UnmetCondition();
  if (unmet.empty()) return GoFight();
  // An unmet condition does not forbid the fight, it only asks. Choice 1 goes on and choice 0
  // opens the formation page, which is why the buttons are renamed to match below.
  auto* box = MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("Limit_Fight_Confirm", fmt::format(" <color=red>{}</color>", unmet)),
       .callback =
           [this](int choice) {
             if (choice == 1) GoFight();
             if (choice == 0) OpenPage("DominateFormationPage");
           },
       .boxType = BoxType::TwoButtom});
  if (!box) return;
  box->SetCancelButtonText(T("Formation_Adjust"));
  box->SetConfirmButtonText(T("Btn_ContinueChallenge"));
}

// "12,LEVEL-STARS-HERO" asks for a hero; no other condition can be met before the fight.
std::string LimitChallengeData::UnmetCondition() const {
  const auto* level = GetCurTollgateData();
  const auto* row = level ? TableLimitChallengeBlo::GetLevelById(level->tollgateId) : nullptr;
  // With all stars already earned there is nothing left to warn about.
  if (!row || !formation || HasAllStars(*level)) return "";
  for (const std::string_view condition : {row->condition1, row->condition2, row->condition3}) {
    const auto parts = text::Split(condition, ",");
    // For example, "12,30-4-1005" splits into "12" and {"30", "4", "1005"}: hero 1005 at level 30
    // or more with at least 4 stars. Conditions of another kind or with fewer than three parts are
    // passed over.
    const auto wanted = text::Split(parts.size() > 1 ? parts[1] : std::string_view(), "-");
    if (parts[0] != "12" || wanted.size() < 3) continue;
    const bool isMet = std::ranges::any_of(formation->GetAllBattleHeros(), [&](const auto& hero) {
      return hero->heroId == text::ParseOr(wanted[2], 0) && hero->level >= text::ParseOr(wanted[0], 0) &&
             hero->star >= text::ParseOr(wanted[1], 0);
    });
    if (isMet) continue;
    // Returns at the first unmet condition, so the player is told of one at a time even if more
    // are unmet.
    RaidStarContion told;
    told.InitDictData(condition);
    return told.GetDescString(0);
  }
  return "";
}

void LimitChallengeData::GoFight() const {
  // The last checks before the request, made here because both the direct way and the confirm box
  // end in this method.
  if (!formation || HasUnfitHero()) return;
  if (GetSoltHerosNum() == 0) return Tip(T("BF_HeroCount", 1));
  auto crew = ToWire(*formation);
  Ask(msg::CSLimitChallengeFight{.level = GetCurTollgateId(false),
                                 .formationId = crew.formationId,
                                 .formationItems = std::move(crew.formationItems)});
  SaveFormationDataToLocal();
}

// ---- Sweeps: from the current level on, as far as all stars were earned before

int LimitChallengeData::CheckCanSwipLevelCount() const {
  const auto* current = GetTollgate(GetNextTollgateId());
  if (!current) return 0;
  int count = 0;
  for (const auto& level : tollgates) {
    // A gap in the stars up to the current level forbids sweeping, and a later one ends the count.
    // With all stars on levels 1 to 5 and level 3 current, 3, 4 and 5 give 3; without all stars on
    // level 2 the result is 0.
    if (!HasAllStars(level)) return level.num <= current->num ? 0 : count;
    if (level.num >= current->num) ++count;
  }
  return count;
}

void LimitChallengeData::CSLimitChallengeFightSwip() const {
  const int count = CheckCanSwipLevelCount();
  // A count of 0 leaves row null, so nothing is asked.
  const auto* row = count > 0 ? TableLimitChallengeBlo::GetLevelById(GetCurTollgateId(false)) : nullptr;
  if (!row) return;
  const int from = GetCurTollgateData()->num;
  const auto price = CommonMethod::ParseItemBaseOne(row->sweepItem);
  const std::string cost =
      fmt::format("{}*{}", CommonMethod::GetCommonName(price.id, price.type), int64_t{price.num} * count);
  CommonMethod::ShowNormalMessageBox(
      T("Limit_Swip_Tip", from, from + count - 1, cost),
      IfConfirmed([this] { Ask(msg::CSLimitChallengeFight{.level = GetCurTollgateId(false), .isSweep = true}); }));
}

// ---- Beginning anew

void LimitChallengeData::CSResetLimitChallenge() const {
  using Box = MessageBoxManager::MessageBoxType;
  // With 1 free reset, 3 a day and 2 used today, 2 are left.
  const int left = freeResetNum + TableConfig::limitChallengeDayReset - todayResetNum;
  const int total = TableConfig::limitChallengeDayReset + TableConfig::limitChallengeFreeReset;
  const auto reset = IfConfirmed([] { Ask(msg::CSResetLimitChallenge{}); });
  // A free reset goes first and needs no price, so the plain box is enough.
  if (freeResetNum >= 1) return CommonMethod::ShowNormalMessageBox(T("Dominate_Reset", left, total), reset);

  // The price depends on how many resets were already made today.
  const auto* row = TableLimitChallengeBlo::GetResetByTime(todayResetNum);
  const auto price = CommonMethod::ParseItemBaseOne(row ? row->needItem : "");
  auto* box = dynamic_cast<MessageBoxWindowWithIcon*>(
      MessageBoxManager::CreateMessageBox({.name = Box::MessageBoxWindowWithIcon,
                                           .title = T("Tip"),
                                           .content = T("Limite_Reset_Tip", price.num, left, total),
                                           .callback = reset,
                                           .boxType = BoxType::TwoButtom}));
  // The cast gives null if no box was made or it is of another kind; then there is no icon to set.
  if (!box) return;
  const auto icon = CommonMethod::IconParse(price.id, price.type);
  box->SetTexture(icon.type, std::string(icon.iconName));
  box->SetTextureSize(96, 96);
  box->SetTexutrePos(-105, 72);
}
