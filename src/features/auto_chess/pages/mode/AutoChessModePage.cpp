/*
 * Shows the player's standing in the mode and starts or cancels the search for a match. What is
 * drawn comes from the cache in AutoChessManager: DoOpen draws it once, and the update event draws
 * it again. The buttons send requests and leave the page as it is until that event comes. Beside
 * this, two routines run by themselves: one glides the page's parts in, the other walks the
 * captain in once the model has loaded.
 */
#include "features/auto_chess/pages/mode/AutoChessModePage.h"

#include "base/Scope.h"
#include "common/SceneChecks.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/pvp/ladder_war/CaptainModel.h"
#include "features/pvp/LadderManager.h"
#include "features/shops/NpcShopPageParam.h"
#include "features/team/TeamTools.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<AutoChessModePage> autoChessModePageEntry{"AutoChessModePage"};

static AutoChessCacheData& Standing() { return AutoChessManager::Ins().cacheData; }

void AutoChessModePage::OnCreate() {
  // These pages open without a parameter. The buttons that need a method are bound to it where
  // they are declared.
  const std::pair<Button*, const char*> ways[] = {
      {ChessInfoBtn, "ChessPokedexPage"}, {GameTipBtn, "Chess_ExplainPage"}, {TaskBtn, "ChessWeeklyTaskPage"},
      {MapBtn, "ChessSandShopPage"},      {ShipBtn, "ChessChooseShipPage"},  {HeroPackgeBtn, "ChessPackagesPage"},
      {RankBtn, "ChessRankPage"}};
  for (const auto& [button, page] : ways) button->onClick.Add([page] { OpenPage(page); });
}

void AutoChessModePage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_AUTOCHESS_MATCH_INFO_UPDATE, &AutoChessModePage::OnMatchInfoUpdate);
  // The event tells of later changes, so what is already in the cache has to be drawn here once.
  OnMatchInfoUpdate();
  Standing().matchPageIsOpening = true;
  ShowCaptainModel();
  Run(PlayIntro());
}

void AutoChessModePage::DoClose(bool immediately) {
  Standing().matchPageIsOpening = false;
  QXPage::DoClose(immediately);
}

// The map shop may have lain above.
void AutoChessModePage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  RefreshBgTexture();
}

void AutoChessModePage::OnMatchInfoUpdate() {
  using enum msg::AutoChessMatchState;
  const auto& standing = Standing();
  HeroPackgeBtn.SetActive(standing.isOpenHeroPackage);
  StartBtn.SetActive(standing.matchState == FREE);
  // Start and cancel never show together. A state that is neither FREE nor MATCH offers to cancel,
  // but shows no time.
  CancelBtn.SetActive(standing.matchState != FREE);
  MatchTimeRoot.SetActive(standing.matchState == MATCH);
  RefreshBgTexture();
  if (const auto* grade = AutoChessBlo::GetGradeById(standing.grade)) {
    // A grade with a subGradeType of 3 shows 3 beside its name. With 0 it has no steps, so the
    // score takes that place and the name is hidden.
    RankNum = grade->subGradeType != 0 ? grade->subGradeType : standing.score;
    GradeDuanTxt = std::string(grade->gradeTypeName);
    GradeDuanTxt.SetActive(grade->subGradeType != 0);
    GradeSprite = grade->gradeIcon;
    GradeTextSprite = grade->gradeTextIcon;
  } else {
    RankNum = T("AutoChess_NoGrade");
    GradeDuanTxt.SetActive(false);
  }
  WeekCoinTxt = fmt::format("{}/{}", standing.weekRewardCoin, TableConfig::weekRewardCoin);
  RewardsPanel->Refresh();
}

void AutoChessModePage::RefreshBgTexture() {
  backGround = AutoChessBlo::GetMapBackGroundByChessMapId(Standing().mapId);
}

void AutoChessModePage::OnFrame() {
  if (Standing().matchState != msg::AutoChessMatchState::MATCH) return;
  // Counted from the stored start and not from the page's opening, so the time is right when the
  // page is opened during a search. A start that lies ahead of the current time shows as zero.
  const int64_t elapsed = ServerTimerTool::CurrentUTCJavaTime() - Standing().startMatchServerUTCTime;
  const TimeSpan waited = TimeSpan::FromMilliseconds(std::max<int64_t>(elapsed, 0));
  MatchTime = fmt::format("{:02}:{:02}:{:02}", waited.Hours(), waited.Minutes(), waited.Seconds());
}

void AutoChessModePage::StartMatch() {
  // The first reason that holds is told: a player who is in a match and in a team hears about the
  // match.
  const char* refusal = LadderManager::Instance().IsExistenceMatchState() ? "NotCanFight"
                        : CommonMethod::SceneTypeExistSafe_Unsafe()       ? "NotSafeAreaMatch"
                        : TeamTools::PlayerIsInTeam()                     ? "InTeamCantAutoChessMatch"
                                                                          : nullptr;
  if (refusal) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(refusal);
  AutoChessManager::SendCSAutoChessMatch();
}

void AutoChessModePage::CancelMatch() { AutoChessManager::SendCSCancelAutoChessMatch(); }

void AutoChessModePage::OpenShop() {
  OpenPage("NPCShopPage", NpcShopPageParam::Of(msg::ShopType::AUTO_CHESS_SHOP, "AutoChessShop"));
}

Routine AutoChessModePage::PlayIntro() {
  const auto tweeners = AllTweeners->GetAllBelow<UGUITweener>();
  // Reset before the wait, so that the parts stand at their beginning during these frames and
  // don't jump back when the tweens start.
  for (UGUITweener* tweener : tweeners) tweener->ResetToBeginning();
  co_await Frames(3);  // until all of it is there
  for (UGUITweener* tweener : tweeners) tweener->PlayForward();
}

void AutoChessModePage::ShowCaptainModel() {
  const auto captain = Role().GetCaptainHero();
  if (!captain) return;
  // Set before ShowCaptain, so that it is in place whenever the model arrives.
  ModelKit->afterLoad = {this, &AutoChessModePage::OnModelLoaded};
  ShowCaptain(*ModelKit, captain->heroId, Role().outSideShowFashionId, onHeroScreen);
}

Routine AutoChessModePage::WalkIn() {
  const Handle<Node> captain = ModelKit->GetModel();
  ModelKit->PlayAnimation("walk", false);
  // A MoveLengthTime of 0 skips the walk. Otherwise the captain is tested again after each wait,
  // as the model may be gone by then.
  for (float walked = 0; captain && walked < MoveLengthTime;) {
    co_await NextFrame();
    if (!captain) co_return;
    walked += TheClock().delta;
    // After 0.5 of 2 seconds progress is 0.25. The limit of 1 keeps a long last frame from going
    // past the curve's end.
    const float progress = MoveLengthTime > 0 ? std::min(walked / MoveLengthTime, 1.f) : 1;
    captain->SetLocalPosition(ModelMoveCurve->EvaluatePosition(progress));
    captain->SetLocalEuler(ModelMoveCurve->EvaluateEulerAngle(progress));
  }
  co_await NextFrame();
  ModelKit->PlayAnimation("display02");
  // Waits for the length of display02 itself, so that stand doesn't cut it short.
  co_await Seconds(ModelKit->GetAnimationTime("display02"));
  ModelKit->PlayAnimation("stand");
}

void AutoChessModePage::Sample() {
  Standing().matchPageIsOpening = true;  // the reply need not open it
  AutoChessManager::SendCSAutoChessInfo();
}
