/*
 * Shows one chapter of the collection at a time: its tab, its heroes or ships, its story and the
 * bar of the collection's worth. curChapterId and btnId decide what is drawn, and the Refresh
 * methods draw it from PokedexReviewData. Buttons start routines that ask the server; the replies
 * change that data first, and its events then bring the page to redraw. The page therefore changes
 * none of the progress itself, apart from naming the chapter that it is about to activate.
 */
#include "features/collections/review/PokedexReviewPage.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "common/UICommonMethod.h"
#include "data/common/Properties.h"
#include "engine/widgets/Theme.h"
#include "features/collections/Celebration.h"
#include "features/collections/Events.h"
#include "features/collections/review/PokedexActivatePrizePage.h"
#include "features/collections/review/PokedexPropGetPage.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/PokedexReviewDataBlo.h"
#include "startup/loading/Curtain.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<PokedexReviewPage> pokedexReviewPageEntry{"PokedexReviewPage", {.sleeps = true}};
static Class<PokedexReviewTab> pokedexReviewTabEntry{"PokedexReviewTab"};

using namespace CommonEvent;
static PokedexReviewData& Review() { return PokedexReviewData::Instance(); }

void PokedexReviewTab::SetData(const TableIntimacyChapter& chapter) {
  chapterID = chapter.chapterId;
  chapterName = std::string(chapter.chapterName);
  saoguang->SetActive(false);
  RefreshTabRed();
}

// A chapter can be claimable, activated or ready to activate; the last two exclude each other,
// since CheckIfCanActive refuses an activated chapter.
void PokedexReviewTab::RefreshTabRed() {
  redPoint->SetActive(Review().GetChapterRed(chapterID));
  activeSymbol->SetActive(Review().IsActivated(chapterID));
  canActive->SetActive(Review().CheckIfCanActive(chapterID));
}

void PokedexReviewPage::DoOpen() {
  QXPage::DoOpen();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  // Tabs are refreshed in place rather than built again, so the choice and the callbacks stay as
  // they are.
  On(ON_POKEDEX_PREVIEW_DATA_UPDATE, [this] {
    for (const auto& tab : tabPrefab.Shown()) tab->RefreshTabRed();
    RefreshPage();
  });
  On(ON_POKEDEX_PREVIEW_COLLECTION_UPDATE, [this] { bar->RefreshBar(); });
  On(ON_ACTIVE_CHAPTER, [this](int chapterId) { Run(OnActiveChapter(chapterId)); });
  // The first chapter is chosen on each opening. An empty table gives 0, for which
  // RefreshChapterContent finds no row and leaves the texts alone.
  curChapterId = FieldOr(First(PokedexReviewDataBlo::GetAllIntimacyChapter()), &TableIntimacyChapter::chapterId, 0);
  RefreshTab();
  RefreshPage();
  // The page has already been drawn from what is known; the reply draws it again through
  // ON_POKEDEX_PREVIEW_DATA_UPDATE.
  Ask(msg::CSGetCollectionInfo{});
}

// Unlike DoOpen it leaves curChapterId and btnId alone, so the player comes back to the same
// chapter, and it does not register the listeners again.
void PokedexReviewPage::DoReopen() {
  QXPage::DoReopen();
  RefreshTab();
  RefreshPage();
}

void PokedexReviewPage::RefreshTab() {
  tabPrefab.Show(PokedexReviewDataBlo::GetAllIntimacyChapter(), [this](PokedexReviewTab& tab, const auto* chapter) {
    tab.SetData(*chapter);
    tab.RefreshTabState(curChapterId);
    // A tab knows only its own chapter; this is how its choice reaches the page and, through
    // RefreshContent, the other tabs.
    tab.choose = {this, &PokedexReviewPage::RefreshContent};
  });
}

void PokedexReviewPage::RefreshContent(int chapterId) {
  curChapterId = chapterId;
  for (const auto& tab : tabPrefab.Shown()) tab->RefreshTabState(chapterId);
  RefreshPage();
}

void PokedexReviewPage::RefreshPage() {
  RefreshCharaOrWarShip();
  RefreshChapterContent();
  bar->RefreshBar();
}

void PokedexReviewPage::RefreshCharaOrWarShip() {
  const bool hasShips = !PokedexReviewData::MembersOf(curChapterId, ReviewUnit::Ship).empty();
  // Has to come before the list is drawn, or a chapter without ships would show an empty one after
  // ships had been chosen. The choice stays with heroes when the player moves on to a chapter that
  // has ships.
  if (!hasShips) btnId = ReviewUnit::Hero;
  ships.SetActive(hasShips);
  heroes->SetQuiet(btnId == ReviewUnit::Hero);
  ships->SetQuiet(btnId == ReviewUnit::Ship);
  characBtnRed->SetActive(Review().GetChapterRed(curChapterId, ReviewUnit::Hero));
  shipBtnRed->SetActive(Review().GetChapterRed(curChapterId, ReviewUnit::Ship));
  showPrefab.Show(PokedexReviewData::MembersOf(curChapterId, btnId),
                  [this](ShowItem& item, int id) { item.SetData(curChapterId, btnId, id); });
}

void PokedexReviewPage::RefreshChapterContent() {
  const auto* chapter = PokedexReviewDataBlo::GetIntimacyChapterById(curChapterId);
  if (!chapter) return;
  const bool isActivated = Review().IsActivated(curChapterId);
  contentName = std::string(chapter->chapterName);
  contentText = T(chapter->chapterIntro);
  contentNum = fmt::format("{}+{}", T("PokedexValue"), chapter->chapterReward);
  contentNum->SetColor(isActivated ? theme::Good : theme::SoftInk);
  ShowPicture(*chapterShowImage, TextureType::BG_PICTURE, chapter->chapterShow);
  // The picture is grey and the button for activating is there until the chapter is activated. The
  // button shows even when members are missing; only its red point tells that the chapter is
  // ready.
  chapterShowImage->node.GetOrAdd<GraySwitch>().Switch(!isActivated);
  activeBtn.SetActive(!isActivated);
  chapterCanActiveBtnRed->SetActive(Review().CheckIfCanActive(curChapterId));
}

void PokedexReviewPage::OnFrame() {
  constexpr size_t inView = 4;
  // Four items still count as fitting, so the arrows are hidden; from five on they follow the
  // scroll position.
  const bool isLong = showPrefab.Shown().size() > inView;
  if (isLong) return UICommonMethod::UpdateScrollerArrows(*mapScroll, mapFwd, mapBack, false);
  mapFwd->SetActive(false);
  mapBack->SetActive(false);
}

void PokedexReviewPage::OnClickTypeBtn(int unitType) {
  btnId = unitType;
  RefreshCharaOrWarShip();
}

Routine PokedexReviewPage::ActivateChapter() {
  // Lives as long as the routine, so it also covers the wait for the reply.
  const FightPowerHold hold;
  // Read before asking, because replies overwrite barShowCurValue. From 300 to 350 the player is
  // shown a gain of 50; a missing reply or an unchanged worth shows nothing.
  const int before = Review().barShowCurValue;
  // The handler of the reply in PokedexReviewData sends this id with ON_ACTIVE_CHAPTER, so it has
  // to be set before the request.
  Review().activeChapterId = curChapterId;
  const auto reply = co_await Ask(msg::CSActivateChapter{.chapterId = curChapterId});
  if (reply && reply->collectionValue > before) ShowActiveValue(reply->collectionValue - before);
}

Routine PokedexReviewPage::OnActiveChapter(int chapterId) {
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UI_Tupu_Chuxian_01, texiaoParent);
  // Each tab compares the id with its own, so this also ends the sweep on a tab that was activated
  // earlier.
  for (const auto& tab : tabPrefab.Shown()) tab->RefreshTabSaoGuang(chapterId);
  co_await Seconds(0.2f);
  RefreshPage();
}

static PokedexPropGetPageParam GainsOf(const TableIntimacyReward& step) {
  PokedexPropGetPageParam gains{.textId = "ActivateSuccesfully"};
  for (const auto& [property, amount] : Cells<int, int>(step.property))
    gains.integers.emplace_back(CommonMethod::GetPropertyName(property), amount);
  // Shares stay fractions here; PokedexPropGetPage turns them into percentages.
  for (const auto& [property, share] : Cells<int, double>(step.propertyPercent))
    gains.percents.emplace_back(CommonMethod::GetPropertyName(property), share);
  return gains;
}

Routine PokedexReviewPage::GetCollectionReward() {
  const FightPowerHold hold;
  const auto reply = co_await Ask(msg::CSGetCollectionReward{});
  // currentRewardId in the reply is the step that was just claimed, so its row tells the gains.
  // Without a reply or a row there is nothing to show.
  const auto* step = reply ? PokedexReviewDataBlo::GetIntimacyRewardById(reply->currentRewardId) : nullptr;
  if (!step) co_return;
  OpenPage<PokedexPropGetPage>(GainsOf(*step));
  // Keeps the routine, and with it the hold, alive until the page of gains has closed.
  co_await Until([] { return !PageManager::Instance().IsOpen("PokedexPropGetPage"); });
}

void PokedexReviewPage::ClickDetail() {
  OpenPage("PokedexActivatePrizePage", PokedexActivatePrizePageParam{curChapterId, Review().IsActivated(curChapterId)});
}

void PokedexReviewPage::ClickWenHao() { CommonMethod::OpenExplainPage(ExplainType::PokedexReviewExplain); }
void PokedexReviewPage::ClosePage() { Run(BehindCurtain(0.5f, {this, &PokedexReviewPage::Close})); }
