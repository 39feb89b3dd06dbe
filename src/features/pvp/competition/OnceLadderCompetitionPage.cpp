#include "features/pvp/competition/OnceLadderCompetitionPage.h"

#include "base/Find.h"
#include "features/pvp/Events.h"
#include "features/pvp/ladder_war/CaptainModel.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/TableLadderWarBlo.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "tables/TableConfig.h"

static PageClass<OnceLadderCompetitionPage> onceLadderCompetitionEntry{"OnceLadderCompetitionPage"};
static Class<LadderCompetitor> ladderCompetitorEntry{"LadderCompetitor"};

static OnceLadderCompetitionModel& Pairing() { return LadderCompetitionManager::Instance().onceLadderCompetitionModel; }
static const LadderCompetitionPlayerData* PlayerOn(bool isLeft) {
  return Find(Pairing().ladderCompetitionPlayerDatas | std::views::values, &LadderCompetitionPlayerData::isLeft,
              isLeft);
}

void LadderCompetitor::ShowNobody() {
  details.SetActive(false);
  playerName = T("LadderWar_NotDefine");
}

void LadderCompetitor::Show(const LadderCompetitionPlayerData& player, bool isSupported) {
  details.SetActive(true);
  if (const std::pair wanted(player.heroId, player.fashionId); std::exchange(look, wanted) != wanted) {
    modelId = ShowCaptain(
        *model, player.heroId, player.fashionId,
        {&TableHeroModelDisplayOffset::CompetitionScale, &TableHeroModelDisplayOffset::CompetitionPosOffset});
  }
  playerName = player.name;
  playerServer = T("Template_ServerName", player.serverId);
  fightPower = player.fightPower;
  ShowSupporters(player, isSupported);
}

void LadderCompetitor::ShowSupporters(const LadderCompetitionPlayerData& player, bool isSupported) {
  supporters = player.supportNum;
  supported.SetActive(isSupported);
  support.SetActive(!isSupported);
}

void LadderCompetitor::PlayOpening() {
  if (modelId) model->PlayAction(TableLadderWarBlo::GetTableOnceLaderOpenActionByModelId(modelId));
}

void LadderCompetitor::PlayThanks() {
  if (modelId) model->PlayAction(TableLadderWarBlo::GetTableOnceLaderSupportActionByModelId(modelId));
}

// The stage alone tells the top race: racers keep the region that they come from.
static std::string TitleOf(const OnceLadderCompArgs& args) {
  using enum RaceType;
  if (args.raceType == Race2) return T("OnceLadder_PeakChampine");
  if (args.raceType == Race3) return T("OnceLadder_PeakThirdWinner");
  if (args.raceType == Race4) return T("OnceLadder_PeakBetter", 4);
  static constexpr std::pair<RaceType, int> players[] = {{Race32, 32}, {Race16, 16}, {Race8, 8}};
  const auto* stage = Find(players, &std::pair<RaceType, int>::first, args.raceType);
  const auto letter = args.regionInfo >= 1 && args.regionInfo <= 4 ? std::string(1, "ABCD"[args.regionInfo - 1]) : "";
  return stage ? T("OnceLadder_Better", letter, stage->second) : "";
}

void OnceLadderCompetitionPage::OnCreate() {
  left->support->onClick.Add([this] { Run(OnClickSupport(false)); });
  right->support->onClick.Add([this] { Run(OnClickSupport(true)); });
}

void OnceLadderCompetitionPage::DoOpen() {
  LadderWarPage::DoOpen();
  using Page = OnceLadderCompetitionPage;
  On(CommonEvent::ON_ONCE_LADDER_COMPETITION_DATA_UPDATE, &Page::OnLadderCompetitionUpdate);
  On(CommonEvent::ON_LADDER_COMPETITION_SUPPORT_UPDATE, &Page::OnLadderCompetitionSupportUpdate);
  On(CommonEvent::ON_LADDER_COMPETITION_SUPPORT, &Page::OnLadderCompetitionSupport);
  ShowPairing();
}

void OnceLadderCompetitionPage::ShowPairing() {
  pairing = Param<OnceLadderCompArgs>();
  phase = Phase::None;
  isOpenPage = true;
  ladderCompetitionName = TitleOf(pairing);
  AskForPairing();
}

void OnceLadderCompetitionPage::AskForPairing() {
  LadderCompetitionManager::SendLadderCompetitionData(pairing.VSGroupId);
  AskAgainLater();
}

void OnceLadderCompetitionPage::AskAgainLater() {
  CancelCalls();
  CallLater(std::max(TableConfig::onceLadderUpdateTime, 1), {this, &OnceLadderCompetitionPage::AskForPairing});
}

void OnceLadderCompetitionPage::OnLadderCompetitionUpdate() {
  const auto& model = Pairing();
  const bool isFirst = std::exchange(isOpenPage, false);
  for (const bool isLeft : {true, false}) {
    LadderCompetitor& side = SideOf(isLeft);
    const auto* player = PlayerOn(isLeft);
    if (!player) {
      side.ShowNobody();
      continue;
    }
    side.Show(*player, player->playerId == model.supportPlayerId);
    if (isFirst) side.PlayOpening();
  }
  const int current = model.GetOnceLadderCompetSession();
  session = T("OnceLadder_Round", current);
  prepareTime = model.GetCurrentSessionStartTime(current);
  cellInstance.Show(model.onceCompetitionDatas | std::views::values,
                    [&](ChampionPKCell& cell, const auto& bout) { cell.SetPKCellData(bout, bout.index == current); });
  ShowPhase(CurrentPhase());
}

OnceLadderCompetitionPage::Phase OnceLadderCompetitionPage::CurrentPhase() const {
  const auto& model = Pairing();
  if (model.onceCompetitionDatas.empty()) return Phase::None;
  const msg::CompetitionState state = model.GetOnceLadderCompetitionState();
  if (state == msg::CompetitionState::FINISH) return Phase::End;
  const int64_t start = model.GetCurrentSessionStartTime(model.GetOnceLadderCompetSession());
  const bool hasBegun = start > 0 && ServerTimerTool::CurrentUTCJavaTime() >= start;
  if (state == msg::CompetitionState::FIGHTING || hasBegun) return Phase::Fighting;
  return model.IsGetReadyTime() ? Phase::GetReady : Phase::Prepare;
}

// Between two reports of the server the clock goes on.
void OnceLadderCompetitionPage::OnFrame() {
  if (phase != Phase::None && CurrentPhase() != phase) ShowPhase(CurrentPhase());
}

void OnceLadderCompetitionPage::ShowPhase(Phase now) {
  static constexpr std::pair<const char*, const char*> keys[] = {
      {"", ""},
      {"OnceLadder_GetReady", "OnceLadderSession_GetReady"},
      {"OnceLadder_Prepare", "OnceLadderSession_Prepare"},
      {"OnceLadder_Fighting", "OnceLadderSession_Fighting"},
      {"OnceLadder_End", "OnceLadder_End"},
  };
  phase = now;
  const auto& [series, bout] = keys[std::to_underlying(now)];
  FightState = T(series);
  sessionState = T(bout);
  session.SetActive(now != Phase::None);
  prepareTime.SetActive(now == Phase::GetReady || now == Phase::Prepare);
}

void OnceLadderCompetitionPage::OnLadderCompetitionSupportUpdate() {
  const auto& model = Pairing();
  for (const auto& [id, player] : model.ladderCompetitionPlayerDatas)
    SideOf(player.isLeft).ShowSupporters(player, id == model.supportPlayerId);
}

void OnceLadderCompetitionPage::OnLadderCompetitionSupport() {
  OnLadderCompetitionSupportUpdate();
  const auto supported = Pairing().ladderCompetitionPlayerDatas.find(Pairing().supportPlayerId);
  if (supported != Pairing().ladderCompetitionPlayerDatas.end()) SideOf(supported->second.isLeft).PlayThanks();
  AskAgainLater();
}

Routine OnceLadderCompetitionPage::OnClickSupport(bool isRight) {
  if (isOpenPage) co_return;  // what is known belongs to another pairing
  if (Pairing().supportPlayerId > 0) co_return Tip(T("LadderWar_HasSupport"));
  if (!Pairing().IsGetReadyTime()) co_return Tip(T("LadderWar_OutSupport"));
  const auto* player = PlayerOn(!isRight);
  if (!player) co_return;
  const int64_t id = player->playerId;
  const std::string question = T("LadderWar_SupportNotice", player->name, T("Template_ServerName", player->serverId));
  if (co_await Confirm({.title = T("Tip"), .content = question, .boxType = BoxType::TwoButtom}))
    LadderCompetitionManager::SendLadderCompetitionSupport(id, pairing.VSGroupId);
}

void OnceLadderCompetitionPage::OpenTree() {
  const char* page = IsTopRace(pairing.raceType)             ? "UILadderWarTopRacePage"
                     : pairing.raceType == RaceType::RaceEnd ? "UILadderWarWinnerPage"
                                                             : "UILadderWarTreeViewPage";
  PageManager::Instance().OpenPage(page, {}, PageLayer::UI_Normal, true);
}

OnceLadderCompArgs OnceLadderCompetitionPage::Sample() {
  Ask(msg::CSLadderWarInfo{});
  return {.VSGroupId = 401, .raceType = RaceType::Race4, .regionInfo = LadderWarTreeData::topRaceRegionId};
}
