/*
 * Drives the page on which a boss is chosen and fought for a score. DoOpen asks the server for the
 * current state, and the page is filled when the event for it arrives, or closed with a tip if the
 * feature is not open. The chosen boss lives in ExploreDataManager's curId: a tab writes it,
 * RefreshData redraws from it, and the fight, the boss details and the condition details read it
 * again when their buttons are pressed. Conditions are split by difficulty between this page and
 * the detail page.
 */
#include "features/challenges/explore/ExploreMainPage.h"

#include "battle/results/screens/ExploreExtraConditionDetailPageParam.h"
#include "common/PageShortcuts.h"
#include "features/challenges/Events.h"
#include "features/challenges/explore/ExploreBossPage.h"
#include "features/challenges/ExploreDataManager.h"
#include "features/shops/NpcShopPageParam.h"
#include "queries/ExploreDataBlo.h"
#include "tables/ItemStrings.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"

static Class<ExploreLevelTab> exploreLevelTabEntry{"ExploreLevelTab"};
static PageClass<ExploreMainPage> exploreMainPageEntry{"ExploreSystemPage"};

void ExploreLevelTab::Show(const TableExploreBoss& boss, bool isChosen, Callback<void(int bossId)> choose) {
  id = boss.bossId;
  // Kept for later clicks, which hand it the id stored above.
  onChoose = std::move(choose);
  levelName = T(fmt::format("ExploreBossType_{}", id));
  bossName = std::string(FieldOr(ExploreDataBlo::GetHeroById(boss.heroId), &TableHero::heroName, ""));
  select.SetActive(isChosen);
}

void ExploreMainPage::DoOpen() {
  QXPage::DoOpen();
  // Both handlers are in place before the request goes out, so that its answer finds them.
  On(CommonEvent::ON_EXPLORE_INFO_RECIVE, &ExploreMainPage::OnExploreInfoRecive);
  On(CommonEvent::ON_CONDITION_INFO_REFRESH, &ExploreMainPage::ShowConditions);
  ExploreDataManager::CSExploreInfo();
}

void ExploreMainPage::DoClose(bool immediately) {
  bossModel->ClearModel();
  // Has to be zeroed together with ClearModel. Otherwise ShowModel would take the same hero's
  // model for still loaded at the next opening and leave the place empty.
  modelId = 0;
  QXPage::DoClose(immediately);
}

void ExploreMainPage::OnExploreInfoRecive() {
  if (ExploreDataManager::Instance().IsOpen()) return RefreshData();
  Tip(T("ExploreNotStart"));
  Close();
}

void ExploreMainPage::OnClickDiffLevel(int id) {
  // Written before the redraw, because RefreshData and Conditions both read curId.
  ExploreDataManager::Instance().curId = id;
  RefreshData();
}

void ExploreMainPage::RefreshData() {
  // Indexed by boss id less one: boss 1 plays 263 and boss 4 plays 266. An id beyond the four gets
  // no effect.
  constexpr int effects[] = {263, 264, 265, 266};
  const auto& data = ExploreDataManager::Instance();
  BtnList.Show(ExploreDataBlo::GetExploreBossList(), [&](ExploreLevelTab& tab, const auto* boss) {
    tab.Show(*boss, boss->bossId == data.curId, {this, &ExploreMainPage::OnClickDiffLevel});
  });
  score = data.myIntegral;
  LeftTimes = data.leftTimes;
  TotalTimes = data.totalTimes;

  const auto* boss = data.CurBoss();
  // Without a current boss the tabs, score and attempts are up to date, but the boss part keeps
  // what it showed before.
  if (!boss) return;
  // Cleared even when no new effect follows, so that the previous boss's effect does not stay.
  bossEffect.Clear();
  if (const int* effect = At(effects, boss->bossId - 1))
    bossEffect = UIEffectManager::PlayEffectImmediate(*effect, effectRoot);
  power = boss->power;
  grade = boss->grade;
  ShowConditions(Conditions(false));
  prizeRoot = CommonMethod::ParseItemBase(boss->displayBattleReward);
  ShowPicture(*bgImage, TextureType::BG_PICTURE, boss->BgImage);
  ShowModel(*boss);
}

void ExploreMainPage::ShowModel(const TableExploreBoss& boss) {
  const auto* hero = ExploreDataBlo::GetHeroById(boss.heroId);
  if (!hero) return;
  bossName = std::string(hero->heroName);
  const auto* model = ExploreDataBlo::GetHeroModelById(hero->modelId);
  bossTransform->rect->SetAnchored3D({boss.XAxis, boss.YAxis, boss.ZAxis});
  // A scale of zero or less in the table counts as 1, so the model cannot vanish or turn inside
  // out.
  bossTransform->SetLocalScale(Vec3::one * (boss.scale > 0 ? boss.scale : 1));
  // The exchange stores the new id and compares the old one in a single step, so two bosses with
  // the same model do not load it twice. A missing model row is tested first and leaves modelId as
  // it was.
  if (model && std::exchange(modelId, hero->modelId) != hero->modelId)
    bossModel->SetModel(model->ModelRes, "_town", "UI");
  // The action is looked up by displayHeroId, while the name and the model come from heroId.
  if (const auto* action = ExploreDataBlo::GetHeroSceneAction(boss.displayHeroId))
    bossModel->PlayAction(*action, false);
}

std::vector<int> ExploreMainPage::Conditions(bool areForTheBest) const {
  const auto& data = ExploreDataManager::Instance();
  return All(data.ConditionsOf(data.curId), [&](int id) {
    constexpr int hardestBasic = 1;
    const auto* condition = ExploreDataBlo::GetExploreExtraConditionById(id);
    // Reads as (isDifficult > 1) == areForTheBest: difficulty 1 is basic and goes to this page, 2
    // goes to the details. Ids without a table row are in neither list.
    return condition && condition->isDifficult > hardestBasic == areForTheBest;
  });
}

// RefreshData passes the basic conditions only, while the refresh event hands over its ids
// unfiltered.
void ExploreMainPage::ShowConditions(const std::vector<int>& ids) {
  winCondition.Show(ids, [](BossWinConItem& item, int id) { item.Show(id); });
}

void ExploreMainPage::StartBattle() { ExploreDataManager::CSExploreStartFight(ExploreDataManager::Instance().curId); }
void ExploreMainPage::RefreshCondition() { ExploreDataManager::Instance().CSRefreshBossCondition(); }
void ExploreMainPage::OpenExplainPage() { CommonMethod::OpenExplainPage(ExplainType::ExploreBossExplanation); }
void ExploreMainPage::BossDetails() { OpenPage<ExploreBossPage>({ExploreDataManager::Instance().curId}); }

void ExploreMainPage::OpenShop() {
  constexpr int exploreShop = 36;
  OpenPage("ExploreBossShopPage", NpcShopPageParam{.shopTypes = {exploreShop}, .pageNames = {T("Explore_Shop")}});
}

// What only the best will meet, and what is counted for everybody.
void ExploreMainPage::ConDetails() {
  constexpr int notShown = -1;
  // conditionStates and extraScoreValue stay empty on purpose: the detail page then marks these
  // lines as Unknown and shows the points of a single unit.
  ExploreExtraConditionDetailPageParam details{.conditionIds = Conditions(true),
                                               .remainingHp = notShown,
                                               .remainingHpScore = notShown,
                                               .roundNum = notShown,
                                               .roundNumScore = notShown};
  const int bossId = ExploreDataManager::Instance().curId;
  for (const auto* row : All(ExploreDataBlo::GetExploreExtraScore(), &TableExploreExtraScore::bossId, bossId))
    details.extraScoreIds.push_back(row->id);
  OpenPage("ExploreExtraConditionDetailPage", details);
}

template ClassInfo& ClassInfo::Of<ExploreLevelTab>();
