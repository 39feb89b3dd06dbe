/*
 * Fills a book from the server's data and plays its opening. A click runs a routine that lets a
 * new book shine first and then hands the cell to mAction. Whoever owns the shelf sets mAction and
 * shelfMask, and calls TakeOut and ComeBack as the book leaves and returns.
 */
#include "features/biography/HeroBookCell.h"

#include "engine/nodes/ShownMeanwhile.h"
#include "protocol/raid.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableRaidSailLogBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<HeroBookCell> heroBookCellEntry{"HeroBookCell"};
static Class<BookselfCell> bookselfCellEntry{"BookselfCell"};

void HeroBookCell::SetData(const msg::SailLogInfo& info) {
  heroId = info.heroId;
  curChaterId = info.curChaterId;
  isNewBook = info.isNew == 1;
  node.SetName(fmt::to_string(heroId));
  heroName = std::string(TableHeroBlo::GetHeroName(heroId));
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(heroId);
  star = fmt::format("{}/{}", info.star, info.totalStar);
  if (const auto* chapter = TableRaidSailLogBlo::GetChapterByChapterId(curChaterId)) {
    progressTitle = T("CharacterBiographyProgress") + std::string(chapter->sailLogChapterName);
  } else {
    Log::Error("Biography of hero {}: there is no chapter {}", heroId, curChaterId);
  }
  // TakeOut may have hidden the book this cell showed before.
  bg.SetActive(true);
  newTip.SetActive(isNewBook);
  glow = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_RoleBiography, &node);
}

Routine HeroBookCell::Open() {
  if (isNewBook) {
    // Both covers last until the end of this block, so they are gone again before mAction runs.
    const ShownMeanwhile cover(*mask), overAll(*shelfMask);
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_CharacterBiography_New, newTip);
    co_await Seconds(1);
  }
  // isNewBook is still true here for a new book; only TakeOut or new data clears it.
  mAction(*this);
}

void HeroBookCell::TakeOut() {
  isNewBook = false;
  newTip.SetActive(false);
  bg.SetActive(false);
}

void HeroBookCell::ComeBack() {
  bg.SetActive(true);
  glow = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_RoleBiography, &node);
  Tweener::Begin<UGUITweenAlpha>(*bg, 0.9f, 1, 1, 0, EaseMethod::Linear, Tweener::Style::Once);
}
