/*
 * Shows the shelves with the books of all heroes, and the day's remaining challenges. DoOpen asks
 * the server for the biographies; the reply sorts them onto shelves and sets the totals. The count
 * of challenges travels through BiographyChallenges, whose event comes back to AddchallengeTimes,
 * so purchases, items and sweeps all update the same text. A click remembers the hero and opens
 * the chapter page, which later calls BiographyChoseItem and OnBiographyPageClose to bring the
 * book back.
 */
#include "features/biography/CharacterBiographyPage.h"

#include "data/activities/FestivalDropData.h"
#include "data/player/PlayerRoleData.h"
#include "features/bag/ExtraAttempts.h"
#include "features/biography/BiographyChallenges.h"
#include "features/biography/Events.h"
#include "features/biography/FixedBookScroll.h"
#include "features/copies/chapters/ChapterPageParam.h"
#include "features/copies/Events.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideWord.h"
#include "protocol/raid.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/red_points/RedPointComponent.h"

static PageClass<CharacterBiographyPage> characterBiographyPageEntry{"CharacterBiographyPage"};
static const GuideWord firstBiography{"$FirstBiography$", [] { return CharacterBiographyPage::FirstBook(); }};

void CharacterBiographyPage::DoOpen() {
  QXPage::DoOpen();
  On(&CharacterBiographyPage::CSSailLogInfoFunc);
  On([](const msg::SCSailLogBuyCount& bought) { BiographyChallenges::SetLeft(bought.surplusTimes); });
  On(CommonEvent::CharactorBiography_ChallengeTimes, &CharacterBiographyPage::AddchallengeTimes);
  // The mask lies over the page from the start of the effect to its end; DoOpen also clears it, in
  // case no end was heard.
  On(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectStart, [this] { eventMask.SetActive(true); });
  On(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectEnd, [this] { eventMask.SetActive(false); });
  biographyParam = Params().GetOr(BiographyPageParam());
  eventMask.SetActive(false);
  PinRedPoint(rewardBtn->node, msg::RedPointType::SAIL_LOG_REWARD);
  SetFestivalDrop();
  Tell(msg::CSSailLogInfo{});
}

void CharacterBiographyPage::SetFestivalDrop() {
  // Without a festival drop for these fights the whole block is hidden.
  const auto drop = First(Data<FestivalDropData>().GetDropItem(FestivalDropType::SAILLOG));
  festivalDrop.SetActive(bool(drop));
  if (drop) dropItem->Refresh(*drop, CommonIcon::NoCount, false);
}

void CharacterBiographyPage::CSSailLogInfoFunc(const msg::SCSailLogInfo& reply) {
  ShowBooks(reply.infos);
  downArrow.SetActive(false);
  unlockNumText = fmt::format("{}/{}", reply.unlockNum, reply.totalNum);
  finishNumText = fmt::format("{}/{}", reply.finishNum, reply.totalNum);
  totalStarText = reply.totalGetStar;
  // The handlers must be set before this, since the text with the challenges is written only by
  // the event that it triggers.
  BiographyChallenges::SetLeft(reply.surplusTimes);
}

// The best heroes come first, and before them the one that the tutorial speaks of.
static auto OnShelf(const msg::Ref<msg::SailLogInfo>& info) {
  constexpr int heroOfTutorial = 112003;
  const int heroId = info->heroId;
  // The parts are compared in this order and sorted from the greatest: true before false, then the
  // higher quality, then the higher id.
  return std::tuple(GuideManagerBase::Running() && heroId == heroOfTutorial, TableHeroBlo::GetHeroQuality(heroId),
                    heroId);
}

// Takes its own copy of the list, because it sorts it.
void CharacterBiographyPage::ShowBooks(std::vector<msg::Ref<msg::SailLogInfo>> infos) {
  static constexpr int onShelf = 4, fewest = 2;
  std::ranges::sort(infos, std::greater(), OnShelf);
  // Read after the sorting, so the tutorial points to the book that really stands first. An empty
  // reply leaves the old name.
  if (!infos.empty()) firstBook = fmt::to_string(infos.front()->heroId);
  // Rounds up to full shelves of four: 9 books give (9 + 3) / 4 = 3 shelves. Three books would
  // give one, but two are shown at least.
  const int count = static_cast<int>(infos.size()), shelves = std::max((count + onShelf - 1) / onShelf, fewest);
  // The list of books is captured by value, since the grid may fill a shelf after this method has
  // returned.
  grid.Show(std::views::iota(0, shelves), [this, infos](BookselfCell& shelf, int number) {
    // The third of those shelves skips 8 books and takes the one that is left; a shelf past the
    // end simply gets none.
    const auto here = infos | std::views::drop(number * onShelf) | std::views::take(onShelf);
    shelf.heroPreb.Show(here, [this](HeroBookCell& book, const auto& info) {
      book.SetData(*info);
      book.mAction = {this, &CharacterBiographyPage::OnClickHeroBook};
      book.shelfMask = eventMask.Get();
    });
  });
  for (int i = 0; i < count; ++i) {
    // The book at index 9 stands on shelf 9 / 4 = 2, so the grid scrolls to 1. The initial -1
    // matches no hero and leaves the grid where it is.
    if (infos[i]->heroId == biographyParam.selectedHeroId) grid.ScrollTo(i / onShelf - 1);  // the second in view
  }
}

// What is left of the day's challenges.

void CharacterBiographyPage::AddchallengeTimes(int newTimes) {
  challengeTimes = fmt::format("{}/{}", newTimes, TableConfig::SailLogFreeChallengeTimes);
}

void CharacterBiographyPage::BuyChallengeTime() {
  // More can be bought only below the free daily count; at or above it the player just gets a
  // message.
  if (Role().surplusTimes >= TableConfig::SailLogFreeChallengeTimes) {
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Arean_chgCount")});
    return;
  }
  CommonMethod::BuyChallengeCount(fmt::to_string(TableConfig::saillogChallengeIndex), BiographyChallenges::Add,
                                  BiographyChallenges::timesType);
}

// A book that is read.

void CharacterBiographyPage::OnClickHeroBook(HeroBookCell& book) {
  // Stored before the chapter page opens, so that the shelf can scroll back to this hero if it is
  // built anew.
  Remember(book.HeroId());
  book.TakeOut();
  OpenPage("CharacterBiographyChapterPage", ChapterPageParam{.bClickOpen = true,
                                                             .heroId = book.HeroId(),
                                                             .selectChapterId = book.CurChaterId(),
                                                             .clickPos = book.node.Position()});
}

void CharacterBiographyPage::Remember(int heroId) {
  biographyParam.selectedHeroId = heroId;
  SetParams(biographyParam);
}

HeroBookCell* CharacterBiographyPage::BiographyChoseItem(int selected) {
  // A negative id keeps the hero remembered before, which is how OnBiographyPageClose asks for the
  // last book.
  if (selected >= 0) Remember(selected);
  // Looks through the book cells that the grid holds at this moment, so the result can be null and
  // callers must check it.
  return Find(grid->node.GetAllBelow<HeroBookCell>(), &HeroBookCell::HeroId, biographyParam.selectedHeroId);
}

void CharacterBiographyPage::OnBiographyPageClose() {
  if (HeroBookCell* book = BiographyChoseItem(-1)) book->ComeBack();
}
