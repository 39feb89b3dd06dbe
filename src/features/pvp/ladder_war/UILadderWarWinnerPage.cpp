/*
 * Puts the winners of a war on the podium and has them perform in turn. DoOpen fills the places
 * and notes in shownWinners how many are taken; Celebrate, started on enable, reads that number
 * only after its first pause. Each turn goes through Act, which plays an action, waits for the
 * model to be done and then rests five seconds.
 */
#include "features/pvp/ladder_war/UILadderWarWinnerPage.h"

#include "base/AnyOf.h"
#include "base/Random.h"
#include "common/Requests.h"
#include "features/pvp/ladder_war/CaptainModel.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "features/pvp/TableLadderWarBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectResId.h"

static PageClass<UILadderWarWinnerPage> ladderWarWinnerPageEntry{"UILadderWarWinnerPage"};
static Class<LadderWarWinner> ladderWarWinnerEntry{"LadderWarWinner"};

void LadderWarWinner::Show(const LadderWarPlayerData& shown) {
  player = shown;
  playerName = "";
  model->afterLoad = {this, &LadderWarWinner::ShowName};
  model->OnClickEvt = {this, &LadderWarWinner::OnClickModel};
  modelId = ShowCaptain(*model, player.heroId, player.fashionId, {&TableHeroModelDisplayOffset::WinnerScale});
}

void LadderWarWinner::ShowName() { playerName = T("LadderWar_WinnerName", player.serverId, player.playerName); }

void LadderWarWinner::PlayVictory() {
  // The actions are looked up by the modelId that Show stored, so Show has to come first. A model
  // without actions is left as it is.
  const auto actions = TableLadderWarBlo::GetWinnerAction(modelId);
  if (!actions.empty()) model->PlayAction(AnyOf(actions));
}

void LadderWarWinner::OnClickModel() {
  // Show blanks the name and ShowName fills it after loading, so a click before that asks for
  // nothing.
  if (!playerName->GetText().empty()) CommonMethod::SendOtherPlayerInfoMsg(player.serverId, player.playerId);
}

void UILadderWarWinnerPage::DoOpen() {
  QXPage::DoOpen();
  const auto& war = LadderCompetitionManager::Instance().warTreeData;
  Title = T("LadderWar_SeasonNum", war.seasonNum);
  winners.Show(war.winnerInfo, [](LadderWarWinner& place, const auto& player) { place.Show(player); });
  // Five winners on three places give 3 and two winners give 2, so Celebrate neither reaches past
  // the podium nor calls on an empty place.
  shownWinners = std::min(winners.Count(), static_cast<int>(war.winnerInfo.size()));
  // The flag is static, so it is read and cleared for every later opening of the page, not just
  // for this instance.
  if (std::exchange(FirstOpenLadderWarWinner, false))
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_LadderWar_Champion_Char, glory);
}

Routine UILadderWarWinnerPage::Celebrate() {
  constexpr float pause = 3;
  co_await Seconds(pause);
  // Without winners the modulo further down would divide by zero.
  if (shownWinners == 0) co_return;
  for (int i = 0; i < shownWinners; ++i) co_await Act(winners[i]);
  co_await Seconds(pause);
  for (int last = 0;;) {  // nobody twice in a row
    // With three winners a step of 1 or 2 leads from place 2 to 0 or 1. A single winner always
    // comes back to place 0, and the max keeps the range of steps from being empty.
    last = (last + Random::Int(1, std::max(shownWinners, 2))) % shownWinners;
    co_await Act(winners[last]);
  }
}

Routine UILadderWarWinnerPage::Act(LadderWarWinner& winner) {
  constexpr float pause = 5;
  winner.PlayVictory();
  co_await Until([&] { return winner.IsDone(); });
  co_await Seconds(pause);
}

void UILadderWarWinnerPage::Sample() {
  auto& war = LadderCompetitionManager::Instance().warTreeData;
  war.seasonNum = 7;
  // Cleared first, so that a second call does not pile up winners and the names start at "Captain
  // 1" again.
  war.winnerInfo.clear();
  for (const int heroId : {112001, 111002, 113001}) {
    LadderWarPlayerData winner;
    winner.playerId = heroId;
    winner.playerName = fmt::format("Captain {}", war.winnerInfo.size() + 1);
    winner.serverId = 1;
    winner.heroId = heroId;
    war.winnerInfo.push_back(winner);
  }
}
