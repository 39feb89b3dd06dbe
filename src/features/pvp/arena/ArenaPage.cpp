/*
 * Runs the arena page around two pieces of state: dataPlayer, the player's own numbers, and
 * cachePlayer, the sorted rivals. Opening the page asks the server for both, and the replies
 * arrive in Show, which stores them and starts ShowRivals to bring in the cards one by one. A
 * press on a card goes through Challenge, which checks attempts and formation and then sends a
 * single fight or offers several quick ones. Results of quick battles and sweeps come back in
 * SCArenaSweep, which asks for fresh data before it shows them.
 */
#include "features/pvp/arena/ArenaPage.h"

#include "battle/replays/FightReplayManager.h"
#include "common/SceneChecks.h"
#include "common/Sounds.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "features/bag/CommonUseItemPage.h"
#include "features/bag/ExtraAttempts.h"
#include "features/formations/modes/FormationArenaOperatePage.h"
#include "features/pvp/AreanDefensiveData.h"
#include "features/pvp/arena/ArenaQuickResultPage.h"
#include "features/pvp/PvpModel.h"
#include "features/shops/NpcShopPageParam.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"

using msg::RedPointType::ARENA_BATTLE_LOG;

static PageClass<ArenaPage> arenaPageEntry{"ArenaPage"};

static constexpr int arenaTimes = msg::TimesType::ARENA_TIMES;

void ArenaPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCArenaInfo& info) { Show(info.arenaPlayers, info.mineArena); });
  On([this](const msg::SCArenaRefreshChallenge& info) { Show(info.arenaPlayers, info.mineArena); });
  // A purchase brings only the new number of attempts, so the rest of dataPlayer is left as it is.
  On([this](const msg::SCBuyArenaChallenge& bought) {
    dataPlayer.dayChallenge = bought.dayChallenge;
    ShowNumbers();
  });
  On(&ArenaPage::SCArenaSweep);
  PinRedPoint(recordBtn->node, ARENA_BATTLE_LOG);
  sweepBtn.SetActive(TableConfig::AreanSweepButton == 1);
  tweenMask.SetActive(false);
  for (const auto& card : list) card->node.SetActive(false);
  isFirst = true;
  SetModel();
  // This shows what dataPlayer holds from before; the request below brings newer numbers through
  // the handlers registered above, which is why they come first.
  ShowNumbers();
  AreanDefensiveData::SendGetAreanInfo();
}

void ArenaPage::DoClose(bool immediately) {
  StopAll();
  uiModelKit->ClearModel();
  // The kit is empty now, so the id is forgotten too. Otherwise SetModel would take the captain
  // for already shown at the next opening and load nothing.
  modelId = 0;
  QXPage::DoClose(immediately);
}

void ArenaPage::Show(const std::vector<Rival>& rivals, const msg::Ref<msg::PlayerArenaData>& own) {
  // A reply without the player's own part leaves the earlier numbers standing.
  if (own) dataPlayer = *own;
  cachePlayer = rivals;
  // The cards read information without a check, so rivals that lack it must be gone before any
  // card is filled. A list that has become shorter is what the log below reports.
  std::erase_if(cachePlayer, [](const Rival& rival) { return !rival->information; });
  std::ranges::stable_sort(cachePlayer, {}, [](const Rival& rival) { return int{rival->rank}; });
  if (cachePlayer.size() < rivals.size()) {
    Log::Error("服务器竞技场玩家列表数据有空的PlayerItem， ArenaPlayer.information = null ");
  }
  SetModel();
  ShowNumbers();
  tweenMask.SetActive(true);
  // A run still under way for the previous rivals would go on filling the same cards, so it ends
  // before the new one begins.
  showing.Stop();
  showing = Run(ShowRivals());
}

void ArenaPage::ShowNumbers() {
  // If 10 refreshes are allowed and 3 are used, this shows 7/10. The count is kept from falling
  // below zero, and at 0 the number is coloured.
  const int most = TableConfig::arenaPageRankRefreshTime, left = std::max(most - dataPlayer.refreshChallengeCount, 0);
  myRank = dataPlayer.rank > 0 ? T("Ranking", dataPlayer.rank) : T("Rank_OutSide");
  myFightPower = Me().playerFightPoint;
  fightTime = fmt::format("{}/{}", dataPlayer.dayChallenge, TableConfig::arenaChallengeCount);
  refrshTime = fmt::format(fmt::runtime(left > 0 ? "{}/{}" : "<color=#d85252>{}</color>/{}"), left, most);
}

void ArenaPage::SetModel() {
  const auto captain = Role().GetCaptainHero();
  // The exchange stores the new id and yields the old one. If they are equal the right model is
  // already standing there and isn't loaded again.
  if (!captain || std::exchange(modelId, captain->GetModelId()) == captain->GetModelId()) return;
  ShowPvpModel(*uiModelKit, modelId);
}

// The first time they come in from the right end on; later each card is turned over for the next rival.
Routine ArenaPage::ShowRivals() {
  constexpr float pause = 0.35f, perCard = 0.2f;
  const size_t shown = std::min(cachePlayer.size(), list.size());
  co_await Seconds(pause);
  // From here on the cards count as having come in, until the page is opened again.
  const bool comesIn = std::exchange(isFirst, false);
  if (!comesIn) CommonMethod::PlayUIAudio("Arena_refresh");
  // Fewer rivals than cards may arrive, and the cards left over would still show rivals of the
  // previous list.
  for (size_t i = shown; i < list.size(); ++i) list[i].node.SetActive(false);
  for (size_t i = 0; i < shown; ++i) {
    // With four rivals the first run fills cards 3, 2, 1, 0 at 0.2 seconds apart; later runs fill
    // 0, 1, 2, 3 at 0.35 seconds apart.
    RefreshItem(comesIn ? shown - 1 - i : i);
    co_await Seconds(comesIn ? perCard : pause);
  }
  tweenMask.SetActive(false);
}

void ArenaPage::RefreshItem(size_t index) {
  list[index].onChallenge = {this, &ArenaPage::ClickChallenge};
  list[index].node.SetActive(true);
  list[index].Refresh(cachePlayer[index], MyRank());
  list[index].Turn();
}

// Tells the player why not.
bool ArenaPage::RefusesChallenge() {
  using namespace CommonMethod;
  if (IsInFieldAndCanFight_or_IsInTeamFollowing() || IsSeekingRival() || IsSeekingChessPlayers()) return true;
  if (dataPlayer.dayChallenge > 0) return false;
  // The helper may offer a way to gain attempts, which then reach AddChallenges. The present
  // challenge is refused even so, and the player has to press again.
  const bool isOffered = CommonMethod::CheckCopyAddCount(arenaTimes, {this, &ArenaPage::AddChallenges});
  if (!isOffered) Tip(T("ActivityCopy_No_Count"));
  return true;
}

// The rival is taken by value because the routine may wait for a confirmation, and meanwhile the
// card that passed it can be given another rival.
Routine ArenaPage::Challenge(Rival opponent) {
  if (!opponent || RefusesChallenge()) co_return;
  const auto formation = Role().GetCurFormationData();
  // Having no formation at all counts as not full, so that case asks for confirmation as well.
  const bool isFull = formation && formation->GetBattleHeroCount() >= PlayerRoleData::formationSlotNum;
  if (!isFull &&
      !co_await Confirm({.title = T("Tip"), .content = T("Arean_is5Person"), .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  if (opponent->rank < MyRank()) {
    AreanDefensiveData::SendChallenge(*opponent);
  } else {
    QuickChallenge(opponent);
  }
}

// The player chooses how many times to fight: with 3 attempts left up to 3, with 8 left up to 5.
// The callback holds its own copy of the rival, since it runs after this method has returned.
void ArenaPage::QuickChallenge(const Rival& opponent) {
  constexpr int mostAtOnce = 5;
  OpenPage<CommonUseItemPage>(
      {.haveItemCount = dataPlayer.dayChallenge,
       .maxUseItemCount = std::min(mostAtOnce, dataPlayer.dayChallenge),
       .title = T("arenaQuickBattle"),
       .useItemCallBackFunc = [=](int count) { AreanDefensiveData::SendQuickChallenge(*opponent, count); },
       .titlebutton = T("arenaBattleCount")});
}

// Of a quick battle and of a sweep alike.
void ArenaPage::SCArenaSweep(const msg::SCArenaSweep& reply) {
  AreanDefensiveData::SendGetAreanInfo();
  constexpr int mostOfFew = 5;
  // Five results still open the small page and six open the sweep page. Both names are registered
  // for ArenaQuickResultPage, so both take the same arguments.
  const bool isLong = std::ssize(reply.sweepResult) > mostOfFew;
  OpenPage(isLong ? "ArenaSweepPage" : "ArenafastRewardPage", ArenaQuickResultArgs{reply.sweepResult});
}

Routine ArenaPage::RefreshRivals() {
  if (dataPlayer.refreshChallengeCount >= TableConfig::arenaPageRankRefreshTime) {
    co_return Tip(T("dailyRefreshTimeNotEn"));
  }
  // The mask goes up before the request so that nobody is challenged from a list about to be
  // replaced. After a failure no new cards come whose run would lower it, so it is lowered here.
  tweenMask.SetActive(true);
  if (!co_await Ask(msg::CSArenaRefreshChallenge{})) tweenMask.SetActive(false);
}

void ArenaPage::ArenaNumAdd() {
  // At the daily limit the player is just told so. Below it an item is offered in exchange for
  // attempts, and the shop opens if that offer can't be made.
  if (dataPlayer.dayChallenge >= TableConfig::arenaChallengeCount) {
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Arean_chgCount")});
    return;
  }
  const bool isOffered = CommonMethod::UseItemToExchangeChallengeTimes(arenaTimes, dataPlayer.dayChallenge,
                                                                       {this, &ArenaPage::AddChallenges});
  if (!isOffered) OpenPage("ShoppingPage", std::string("queryGoodIndex=122"));
}

void ArenaPage::AddChallenges(int count) {
  // The gain is added here at once, without waiting for new arena data from the server.
  dataPlayer.dayChallenge = dataPlayer.dayChallenge + count;
  ShowNumbers();
}

void ArenaPage::Sweep5Time() {
  if (dataPlayer.sweepCount >= TableConfig::ArenaSweepCount) return Tip(T("ArenaSweepTimeOver"));
  // The pause begins only after a sweep has been sent, so a press that is turned away doesn't
  // lengthen it.
  if (!sweepBtnCd->CanClick()) return Tip(T("arenaCdTip", sweepBtnCd->GetCdTime()));
  Tell(msg::CSArenaSweep{});
  sweepBtnCd->ResetCD();
}

Routine ArenaPage::EditDefence() {
  const auto reply =
      co_await Ask(msg::CSGetCommonFormation{.formationType = {msg::CommonFormationType::ARENA_FORMATION}});
  if (!reply) co_return;
  if (reply->commonFormations.empty()) co_return Tip("Abnormal data");
  // The formation is read after the reply has come, since what AreanDefensiveData held before may
  // be out of date or not there yet.
  if (const auto& defence = AreanDefensiveData::Instance().GetCurrentFormation()) {
    OpenPage<FormationArenaOperatePage>({.formationData = defence});
  }
}

void ArenaPage::PrestigeStores() {
  constexpr int arenaShop = 9;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {arenaShop}, .pageNames = {T("Arean_Shop")}});
}

void ArenaPage::OpenChallengeRecord() {
  ShowRedPoint(ARENA_BATTLE_LOG, false);
  FightReplayManager::Instance().RequestArenaPvpRecords();
}
