// The search for an opponent, and the celebration when the pinnacle opens.
#include "common/SceneChecks.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/pvp/ladder/LadderMatchPage.h"
#include "features/pvp/Ladder3V3FormationData.h"
#include "features/pvp/PvpModel.h"
#include "features/team/TeamTools.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"

using enum LadderType;

// By default the message is a key of TableText. A text that is already put together, such as one
// with a number in it, goes with TableTextFullContent instead.
static void LazyTip(std::string message, TableType type = TableType::TableText) {
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(std::move(message), type);
}

// Tells the player why not.
bool LadderMatchPage::RefusesMatch(const LadderZoneInfo& zone) const {
  const auto& ladders = LadderManager::Instance();
  // The comma shows the tip and then yields true, so the first reason found is the only one told.
  if (!zone.isOpen) return LazyTip("LadderNotOpen"), true;
  if (curType == PINNACLE && !ladders.IsOpenPinnacle) {
    LazyTip(T("NewLadderNoOpenPinnacle", TableConfig::NewLadderOpenPinnacleIntegral), TableType::TableTextFullContent);
    return true;
  }
  if (TeamTools::PlayerIsInTeam()) return LazyTip("InTeamCantLadderMatch"), true;
  // This looks at all ladders, and the tip is chosen by the one where the search runs, which need
  // not be the one shown.
  if (const auto* sought = ladders.GetMatchInfo()) {
    return LazyTip(fmt::format("LadderMatching_Tip{}", sought->areaType)), true;
  }
  if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH) {
    return LazyTip("AutoChessMatchingCantFightHint"), true;
  }
  if (CommonMethod::SceneTypeExistSafe_Unsafe()) return LazyTip("NotSafeAreaMatch"), true;
  return false;
}

bool LadderMatchPage::IsFormationFull() const {
  const bool isTrio = curType == Triple;
  const auto formation = isTrio ? Ladder3V3FormationData::Instance().GetCurrentFormation()
                         : LadderManager::Instance().IsNewVersionLadder() ? LadderManager::Instance().CurFormationData()
                                                                          : Role().GetCurFormationData();
  // The trio has its own limit of heroes. A missing formation counts as not full, so Match asks
  // before it goes on.
  const int most = isTrio ? Ladder3V3FormationData::maxHeroNum : PlayerRoleData::formationSlotNum;
  return formation && formation->GetBattleHeroCount() >= most;
}

static Answer SureToMatch(const char* question) {
  return Confirm({.title = T("SureMatch"), .content = T(question), .destorySame = true, .boxType = BoxType::TwoButtom});
}

Routine LadderMatchPage::Match() {
  constexpr int superRare = 3;
  auto& ladders = LadderManager::Instance();
  const auto* zone = ladders.GetLadderZoneInfo(std::to_underlying(curType));
  // A search can start only from the normal state, so a press in another state ends here without a
  // question.
  if (!zone || RefusesMatch(*zone) || !ladders.ladderController->CurrentAs<LadderNormalState>()) co_return;
  const auto formation =
      curType == Triple ? Ladder3V3FormationData::Instance().GetCurrentFormation() : Role().GetCurFormationData();
  const Heroes fighters = formation ? formation->GetAllBattleHeros() : Heroes();
  // No heroes at all ends the attempt, while a formation that is only partly filled may go on
  // after a question below.
  if (fighters.empty()) co_return Tip(T("LadderFormation"));
  // Only SR limits the quality: a single hero of quality 3 or more is enough to stop the search.
  const bool isTooGood = curType == SR && std::ranges::any_of(fighters, [](const auto& hero) {
                           return hero->GetHeroQuality() >= superRare;
                         });
  if (isTooGood) {
    // A yes leads to the formation and not to the search, so either answer ends this attempt.
    if (co_await SureToMatch("FormationHaveSSRHero")) AdjustArrary();
    co_return;
  }
  // A full formation asks nothing, because the question is reached only when the first test fails.
  if (!IsFormationFull() && !co_await SureToMatch("LadderFormationNotFill")) co_return;
  // The state is looked up again because it may have changed while the player was answering.
  if (auto* idle = ladders.ladderController->CurrentAs<LadderNormalState>()) {
    idle->MatchRequest(std::to_underlying(curType));
  }
}

void LadderMatchPage::OnClickMatchCancelBtn() {
  const bool isMatching = LadderManager::Instance().ladderController->CurrentAs<LadderMatchingState>();
  if (isMatching) LadderManager::MatchCancelRequest(std::to_underlying(curType));
}

// The stranger who has kept the player's place says goodbye and leaves, and the captain comes.
Routine LadderMatchPage::ShowPinnacleOpening(int captainModel) {
  // A failed load ends the wait as well, otherwise the scene would never finish and RefreshModel
  // would stay blocked.
  const auto isThere = [this] { return modelKit->LoadComplete() || modelKit->LoadErrored(); };
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_NewLadder_OpenPinnacle, pinnacleOpenEffectRoot);
  // Notes the captain from the start, so a refresh after the scene finds the right model noted and
  // does not load it again.
  modelId = captainModel;
  modelKit->ClearModel();
  ShowPvpModel(*modelKit, TableConfig::NewLadderPinnacleModelId);
  // Without a model to load for the stranger the farewell is skipped and the captain comes at
  // once.
  if (!modelKit->ModelRes().empty()) {
    co_await Until{isThere};
    co_await Seconds(1);
    Say(T("NewLadderPinnacleTip"), 2);
    // Waits as long as the bubble stays, so the walk begins after the words.
    co_await Seconds(2);
    co_await Run(WalkOff());
  }
  modelKit->ClearModel();
  ShowPvpModel(*modelKit, captainModel);
  co_await Until{isThere};
  modelKit->PlayAction("show");
}

Routine LadderMatchPage::WalkOff() {
  constexpr float turnSeconds = 0.6f, walkSeconds = 1, sideways = 90;
  // The handle turns empty if the model goes away, which ends both loops early.
  Handle<Node> stranger = modelKit->GetModel();
  for (float passed = 0; stranger && passed < turnSeconds; passed += TheClock().delta) {
    // The turn follows the time passed, so after 0.3 of the 0.6 seconds the model has turned 45 of
    // the 90 degrees.
    stranger->SetLocalEuler({0, sideways * passed / turnSeconds, 0});
    co_await NextFrame{};
  }
  modelKit->PlayAnimation("walk");
  for (float passed = 0; stranger && passed < walkSeconds; passed += TheClock().delta) {
    // Each frame adds its own length in seconds, which makes one unit a second at any frame rate,
    // about one unit in all.
    stranger->SetLocalPosition(stranger->LocalPosition() + Vec3{TheClock().delta, 0, 0});
    co_await NextFrame{};
  }
}
