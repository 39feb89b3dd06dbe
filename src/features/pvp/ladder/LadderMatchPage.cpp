/*
 * Shows one ladder at a time, with the player's standing, the ranking, the captain and the running
 * search, and opens the pages around it. Choosing a tab or coming back from another page only
 * sends a request. The refresh event then runs RefreshLadderInfo, which takes the ladder from
 * LadderManager and redraws the page from it. Rankings arrive separately in CreateRankList, and
 * OnFrame moves the clock while isRefresh is set. The last ladder is remembered for each player in
 * the preferences.
 */
#include "features/pvp/ladder/LadderMatchPage.h"

#include "base/AnyOf.h"
#include "battle/replays/FightReplayManager.h"
#include "common/Formations.h"
#include "common/PageShortcuts.h"
#include "common/Requests.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/RankData.h"
#include "data/red_points/RedPointTips.h"
#include "engine/device/Preferences.h"
#include "features/formations/modes/FormationArenaOperatePage.h"
#include "features/pvp/Events.h"
#include "features/pvp/ladder/LadderMatchProp.h"
#include "features/pvp/ladder/LadderModes.h"
#include "features/pvp/Ladder3V3FormationData.h"
#include "features/pvp/PvpModel.h"
#include "features/ranks/UIRankInfo.h"
#include "features/ranks/UIRankPageParams.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/ranking.h"
#include "queries/LadderRewardsBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "tables/TableLadderBubble.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/shared_pages/ExplainType.h"

using enum LadderType;

static constexpr const char *classicLook = "LadderMatchPage", *newLook = "LadderMatchPageNew";
static PageClass<LadderMatchPage> ladderMatchPageEntry{classicLook};
static PageClass<LadderMatchPageNew> ladderMatchPageNewEntry{newLook};

static LadderManager& Ladders() { return LadderManager::Instance(); }
// May be null, so callers test it before they show a standing or a time.
static const LadderZoneInfo* ZoneOf(LadderType type) { return Ladders().GetLadderZoneInfo(std::to_underlying(type)); }
static std::string LastTypeKey() { return fmt::format("ladderType#{}", Me().playerId); }
static bool IsLocked(LadderType type) { return type == PINNACLE && !Ladders().IsOpenPinnacle; }

// A press on the ladder that is shown asks for its news.
void LadderMatchPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].onChange.Add([this, i](bool isOn) {
      // Only a tab that was switched off while no other in its group is on gets past this line,
      // which means the chosen tab was pressed again. When another tab is pressed, that one is on
      // and the tabs' own callback does the work.
      if (isOn || tabs[i].Group()->On()) return;
      // Puts the mark back without starting the tabs' own callback, so the ladder is asked for
      // once.
      tabs[i].SetQuiet(true);
      SelectLadderType(i + 1);
    });
  }
}

void LadderMatchPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_LADDER_REFRESH, &LadderMatchPage::RefreshLadderInfo);
  On(CommonEvent::ON_LADDER_MATCH_CANCEL, &LadderMatchPage::CancelMatch);
  On(CommonEvent::ON_NEW_LADDER_OPEN_PINNACLE, &LadderMatchPage::OpenPinnacle);
  On(&LadderMatchPage::CreateRankList);
  // Reads curType when it is called, so the title follows later changes of ladder.
  ladderTitle->ranking = [this] { return LadderMode::Of(curType).rankType; };
  const bool isNew = Ladders().isNewLadder;
  const auto last = static_cast<LadderType>(ThePreferences().Int(LastTypeKey()));
  PinRedPoint(taskBtn->node, msg::RedPointType::LADDER_MATCH_DAILY_TASK_REWARD);
  taskBtn.SetActive(isNew && SwitchManager::Instance().GetSwitchStates("NewLadderTask"));
  const std::string explained = fmt::format("ladderExplained#{}", Me().playerId);
  // Explains the new ladders once to each player, and only if the remembered ladder is not already
  // one of them. The mark is set before the box opens, so another opening of the page does not
  // show it again.
  if (isNew && !LadderManager::IsNewVersionLadder(last) && ThePreferences().Int(explained) == 0) {
    ThePreferences().Set(explained, 1);
    MessageBoxManager::CreateMessageBoxWindowNewModule(T("LadderMatchExplainTitle"), T("PlayerCall"),
                                                       T("NewLadderExplain"), {});
  }
  if (isNew) LadderManager::SendGetCommonFormation();
  // A remembered ladder that this look does not offer gives way to PRACTICE, or to SSR without the
  // new ladders. A remembered PRACTICE in the classic look still asks for PRACTICE, and the reply
  // then leads to the new look.
  AskForLadder(std::to_underlying(IsOffered(last) ? last : isNew ? PRACTICE : SSR));
}

void LadderMatchPage::DoClose(bool immediately) {
  // The opening scene works on the model from frame to frame, so it has to end before the model is
  // cleared.
  opening.Stop();
  StopAll();
  modelKit->ClearModel();
  // Without this RefreshModel would take the cleared model for the one still standing and load
  // nothing at the next opening.
  modelId = 0;
  isRefresh = false;
  QXPage::DoClose(immediately);
}

// A fight, a purchase or another formation may lie between.
void LadderMatchPage::NotifyCoverPageRemove() {
  if (curType != None) AskForLadder(std::to_underlying(curType));
  QXPage::NotifyCoverPageRemove();
}

// The reply comes by the event; without one the tabs go back.
Routine LadderMatchPage::ShowLadder(int type) {
  // Makes ShowRanks ask for the ranking again even when the same ladder comes back.
  listedType = None;
  if (!co_await Ladders().RequestRefresh(type)) ShowTabs();
}

void LadderMatchPage::RefreshLadderInfo() {
  // The classic look cannot show a newer ladder. It hands over before curType changes, and the
  // page with the new look asks for its own data when it opens.
  if (Ladders().IsNewVersionLadder() && Name() == classicLook) {
    Close();
    return OpenPage(newLook);
  }
  curType = Ladders().AreaType;
  // None is not stored, so the ladder remembered before stays.
  if (curType != None) ThePreferences().Set(LastTypeKey(), std::to_underlying(curType));
  ShowTabs();
  ShowHints();
  // Has to come before RefreshModel, which uses up the flag this reads.
  AnnouncePinnacle();
  RefreshModel();
  ShowRanks();
  const auto* zone = ZoneOf(curType);
  if (!zone) return;
  ShowStanding(*zone);
  ShowMatch(*zone);
}

// The newer ladders have taken the place of the first two.
bool LadderMatchPage::IsOffered(LadderType type) const {
  if (type == None) return false;
  // Triple belongs to both looks. Any other ladder is offered when its kind agrees with the look,
  // so PRACTICE is in the new one and SSR in the classic one.
  return type == Triple || LadderManager::IsNewVersionLadder(type) == (Name() == newLook);
}

void LadderMatchPage::ShowTabs() {
  for (int i = 0; i < tabs.Count(); ++i) {
    // Tabs count from 0 and ladder types from 1, so the first tab is type 1.
    const auto type = static_cast<LadderType>(i + 1);
    tabs[i].node.SetActive(IsOffered(type));
    tabs[i].SetQuiet(type == curType);
  }
}

void LadderMatchPage::ShowHints() {
  timeText = T(fmt::format("IntegralOpenTimeType{}", std::to_underlying(curType)));
  const char* hint = IsLocked(curType) ? "NewLadderOPenPinnacleTip" : LadderMode::Of(curType).hint;
  // An empty hint clears the text instead of being looked up as a key.
  tipText = *hint ? T(hint, TableConfig::NewLadderOpenPinnacleIntegral) : "";
}

void LadderMatchPage::ShowStanding(const LadderZoneInfo& zone) {
  const auto& own = zone.playerInfo;
  newIntegral = own.integral;
  // A negative rank means that the player is outside the ranking.
  newRank = own.rank < 0 ? T("Rank_OutSide") : T("Ranking", own.rank);
  const auto divisions = LadderRewardsBlo::GetIntegralRank(zone.areaType);
  const auto isMet = [&](const auto* row) {
    // Both ends belong to the division. With ends of 100 and 199, scores of 100 and 199 fit and
    // 200 does not. If two rows fit, the first one counts.
    return row->integralBefore <= own.integral && own.integral <= row->integralAfter;
  };
  const auto division = std::ranges::find_if(divisions, isMet);
  if (division == divisions.end()) return;
  if (!(*division)->integralRankIcon.empty()) spriteKit = (*division)->integralRankIcon;
  if (!(*division)->integralRankName.empty()) rankName = std::string((*division)->integralRankName);
}

void LadderMatchPage::ShowMatch(const LadderZoneInfo& zone) {
  // This flag starts the clock in OnFrame, so a closed ladder shows no running search even if its
  // state still says MATCH.
  isRefresh = zone.isOpen && zone.playerInfo.state == msg::IntegralState::MATCH;
  matchPanel.SetActive(zone.isOpen);
  matchBtn.SetActive(!isRefresh);
  matchBtn->node.GetOrAdd<GraySwitch>().Switch(IsLocked(curType));
  matchCanelBtn.SetActive(isRefresh);
  matchTime.SetActive(isRefresh);
}

void LadderMatchPage::OnFrame() {
  const auto* zone = isRefresh ? ZoneOf(curType) : nullptr;
  if (!zone) return;
  // The zone is fetched anew each frame, so no pointer to it is kept between refreshes.
  const auto elapsed = TimeOfMatch(zone->playerInfo.startMatchTime, zone->matchWaitTime);
  matchTime = elapsed.value_or(T("No_Opponent"));
  // Once the longest wait is reached the text says that there is no opponent, and the clock stops
  // so that the text stays.
  isRefresh = elapsed.has_value();
}

void LadderMatchPage::CancelMatch() {
  // Stops OnFrame from writing a running time over the zeros below.
  isRefresh = false;
  matchTime = "00:00:00";
  Ladders().ResetState();
}

// Rankings.
void LadderMatchPage::ShowRanks() {
  // The exchange notes the shown ladder and tells which one was noted before, so a refresh that
  // the page did not ask for sends no second request. ShowLadder resets the note to make the next
  // one count.
  if (std::exchange(listedType, curType) == curType) return;
  ladderTitle->RefreshUI(false);
  const int wanted = LadderMode::Of(curType).rankType;
  // Rows of another ranking go at once, while those of the same ranking stay until the reply
  // replaces them.
  if (listedRanking != wanted) newScroll.Show(std::vector<int>(), [](UIRankInfo&, int) {});
  RankData::SendGetRankData(wanted);
  if (curType == Triple)
    Ask(msg::CSGetCommonFormation{.formationType = {msg::CommonFormationType::INTEGRAL_3V3_FORMATION}});
}

// Of this season or the last; another ladder's may come late, and other pages ask for rankings too.
void LadderMatchPage::CreateRankList(const msg::SCGetRankData& reply) {
  using enum msg::RankType;
  const int now = LadderMode::Of(curType).rankType;
  // Last season's ranking has the number after the present one, so with 10 as the present ranking
  // 10 and 11 pass and all others are left alone.
  if (reply.rankType != now && reply.rankType != now + 1) return;
  listedRanking = reply.rankType;
  const bool isEmpty = reply.list.empty();
  const bool isLast = reply.rankType == INTEGRAL_PRACTICE_LAST || reply.rankType == INTEGRAL_PINNACLE_LAST;
  if (isEmpty && isLast) Tip(T("NewLadderNoneLastRank"));
  noRankTip.SetActive(isEmpty);
  newScroll.Show(reply.list, [this](UIRankInfo& row, const auto& entry, int index) {
    row.namesServer = true;
    row.onClick = {this, &LadderMatchPage::ClickRankItem};
    row.SetRankInfo(entry, index);
  });
  if (!reply.eachParams.empty()) ladderTitle->SetTitle(reply.eachParams.front());
}

void LadderMatchPage::ClickRankItem(const msg::RankInfo& player) {
  CommonMethod::SendOtherPlayerInfoMsg(player.sid, player.pid);
}

// The captain.
void LadderMatchPage::PlayBubble() {
  const auto rows = tableLadderBubbleDao.CacheList();
  if (rows.empty()) return;
  const auto* line = AnyOf(rows);
  Say(line->content, line->duration);
}

void LadderMatchPage::RefreshModel() {
  // While the opening scene runs it alone decides which model stands there.
  if (!opening.Done()) return;
  const auto captain = Role().GetCaptainHero();
  const int own = captain ? captain->GetModelId() : 0;
  // The exchange comes last, so the flag is used up only when the scene can really play: the
  // pinnacle is shown and the captain has a model.
  if (curType == PINNACLE && own != 0 && std::exchange(Ladders().IsFistOpenPinnacle, false)) {
    opening = Run(ShowPinnacleOpening(own));
    return;
  }
  const int wanted = IsLocked(curType) ? TableConfig::NewLadderPinnacleModelId : own;
  // Zero leaves before the exchange and so keeps the noted model. The same number again leaves
  // too, which spares a reload at each refresh.
  if (wanted == 0 || std::exchange(modelId, wanted) == wanted) return;
  modelKit->HideBubble();
  ShowPvpModel(*modelKit, wanted);
}

void LadderMatchPage::AnnouncePinnacle() {
  // The flag is only read here, because RefreshModel still needs it for the scene. The page's own
  // mark keeps the announcement from coming back at each refresh.
  if (!Ladders().IsFistOpenPinnacle || std::exchange(isPlayOpenPinnacleEffect, true)) return;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_NewLadder_OpenPinnacle_Text);
}

void LadderMatchPage::OpenPinnacle() {
  AnnouncePinnacle();
  // The page was drawn with the lock, so it needs a fresh reply to lose the grey button, the hint
  // and the stranger.
  if (curType == PINNACLE) AskForLadder(std::to_underlying(PINNACLE));
}

void LadderMatchPage::SelectLadderType(int type) {
  // A quick second choice cancels the first while it still waits, so only the latest ladder is
  // asked for.
  switching.Stop();
  const auto wanted = static_cast<LadderType>(type);
  // Asking again for the shown ladder, or for an older one, needs no curtain.
  if (wanted == curType || !LadderManager::IsNewVersionLadder(wanted)) return AskForLadder(type);
  switching = Run(SwitchBehindMask(type));
}

Routine LadderMatchPage::SwitchBehindMask(int type) {
  constexpr float covered = 0.5f;
  LowerCurtainFor(covered);
  // Waits as long as the curtain was asked to cover, so the request leaves after half a second.
  co_await Seconds(covered);
  AskForLadder(type);
}

// Ways to other pages.
void LadderMatchPage::AdjustArrary() {
  // A search on any ladder blocks the change, not only one on the ladder shown.
  if (Ladders().IsExistenceMatchState()) return Tip(T("MatchingNotChangeForamtion"));
  if (curType == Triple) {
    Run(AdjustTrio());
  } else if (LadderManager::IsNewVersionLadder(curType)) {
    OpenPage("FormationNewLadderPage");
  } else {
    CommonMethod::OpenSelfChooseFormationPage();
  }
}

Routine LadderMatchPage::AdjustTrio() {
  // The trio is read only after the fetch has ended. If there is still none, no page opens.
  co_await Ladder3V3FormationData::Instance().Fetch(msg::CommonFormationType::INTEGRAL_3V3_FORMATION, false);
  if (const auto& trio = Ladder3V3FormationData::Instance().GetCurrentFormation())
    OpenPage<LadderMatch3V3OperatePage>({.formationData = trio});
}

void LadderMatchPage::LadderRaceShop() {
  const auto& mode = LadderMode::Of(curType);
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {mode.shopType}, .pageNames = {T(mode.shopTitle)}});
}

void LadderMatchPage::RankReward() { OpenPage("LadderRankRewardPageNew", curType); }
void LadderMatchPage::OpenRankPage() {
  OpenPage("UIRankPage", UIRankPageParams{.rankType = LadderMode::Of(curType).rankType});
}
void LadderMatchPage::OpenChallengeRecord() {
  FightReplayManager::Instance().RequestLadderPvpRecords(std::to_underlying(curType));
}
void LadderMatchPage::OnHelpBtn() { CommonMethod::OpenExplainPage(ExplainType::Ladder); }

// Sets the two values that DoOpen reads to choose the ladder, so it has to run before the page
// opens.
void LadderMatchPage::PrepareSample(bool isNewLadder, LadderType type) {
  Ladders().isNewLadder = isNewLadder;
  ThePreferences().Set(LastTypeKey(), std::to_underlying(type));
}
void LadderMatchPage::Sample() { PrepareSample(false, SSR); }
