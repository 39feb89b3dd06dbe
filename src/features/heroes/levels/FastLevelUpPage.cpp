/*
 * Lets the player shift experience books between the bag and a choice, and hands that choice to
 * the tab to be fed. InitData has to come first, as it sets the tab and builds the books that the
 * rest works on. A move changes `left` and `chosen` of one book and calls Refresh, which works out
 * level, bar and cost afresh and redraws both lists. The bag itself stays untouched by this;
 * ConfirmLevelUp passes the cost on.
 */
#include "features/heroes/levels/FastLevelUpPage.h"

#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/heroes/levels/LevelUpPageTab.h"
#include "protocol/common.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableItemBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<FastLevelUpPage> fastLevelUpPageEntry{"FastLevelUpPage"};

static void TellPlayer(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

// All books of the game, also those that the player lacks.
void FastLevelUpPage::InitData(LevelUpPageTab& levelUpPage) {
  tab = levelUpPage;
  books.clear();
  for (const auto* row : TableItemBlo::GetItemsByFunction(MaterialUse::HeroLevel))
    books.push_back(
        {.itemId = row->itemId, .points = tab->PointsOf(row->itemId), .canUse = Me().level >= row->useLevel});
  for (const auto& cell : Bag().CellsOf(msg::BagType::CUSTOM_ITEM_BAG)) {
    Book* book = cell->isFill && !cell->IsOverdue() ? Find(books, &Book::itemId, cell->cellInfo->itemId) : nullptr;
    // Cells of the same book add up here. One that the player's level does not allow yet keeps 0
    // left, so it is listed but BagToConsume turns it away.
    if (book && book->canUse) book->left += cell->Count;
  }
  SortBy(books, [](const Book& book) { return -book.points; });
  node.SetActive(true);
  Refresh();
}

int64_t FastLevelUpPage::ChosenPoints() const {
  double points = 0;
  for (const Book& book : books) points += tab->PointsOf(book.itemId) * book.chosen;
  // Converted once at the end, so parts of points add up: three books of 1.5 come to 4.5 before
  // this.
  return ToInt<int64_t>(points);
}

bool FastLevelUpPage::IsFullLevel(int level) const {
  // With a player of level 30, a hero of level 30 is full even where the table goes on to 100.
  return level >= TableHeroLevelBlo::MaxHeroLevel() || level >= Me().level;
}

void FastLevelUpPage::Refresh() {
  const auto hero = tab ? tab->CurHero() : nullptr;
  if (!hero) return ClosePage();
  const FeedTab::Gain gain = tab->GainOf(ChosenPoints());
  cacheNextLevel = hero->level + gain.levels;
  // Pays for each level gained to find what is left in the last one. 50 points plus 300, with
  // needs of 100 and 200, leave 50 after two levels.
  int64_t exp = hero->levelExp + gain.points;
  for (int level = hero->level; level < cacheNextLevel; ++level) {
    const int need = TableHeroLevelBlo::GetHeroExpByLevel(level);
    if (exp < need) break;
    exp -= need;
  }
  const int need = TableHeroLevelBlo::GetHeroExpByLevel(cacheNextLevel);
  levelNowText = T("lv", hero->level);
  levelTargetText = T("lv", cacheNextLevel);
  expSlider = Ratio(static_cast<double>(exp), need);
  expText = IsFullLevel(cacheNextLevel) ? T("maxLevel") : fmt::format("{}/{}", exp, need);
  coinCostText =
      Coins().GetGold() < gain.gold ? fmt::format("<color=#FF8A78>{}</color>", gain.gold) : text::Of(gain.gold);

  const auto chosen = All(books, [](const Book& book) { return book.chosen > 0; });
  emptyText.SetActive(chosen.empty());
  consumeCell.Show(chosen, [this](FastLevelUpExpItemCell& cell, const Book& book) {
    cell.clickAction = {this, &FastLevelUpPage::ConsumeToBag};
    cell.RefreshData(book.itemId, book.chosen, tab->IsDoubled());
  });
  bagCell.Show(books, [this](FastLevelUpExpItemCell& cell, const Book& book) {
    cell.clickAction = {this, &FastLevelUpPage::BagToConsume};
    cell.RefreshData(book.itemId, book.left, tab->IsDoubled());
  });
}

// Never more than the hero can take.
void FastLevelUpPage::BagToConsume(int itemId, int number) {
  Book* book = Find(books, &Book::itemId, itemId);
  const double points = tab ? tab->PointsOf(itemId) : 0;
  if (!book || book->left == 0 || points <= 0 || IsFullLevel(cacheNextLevel)) return;
  // Room for 1000 with 700 chosen leaves 300, so three books of 100 fit even if the press asks for
  // ten. The test above has ruled out a division by zero.
  const int fitting = ToInt(static_cast<double>(tab->Room() - ChosenPoints()) / points);
  const int moved = std::min({book->left, number, fitting});
  if (moved < 1) return;
  book->left -= moved;
  book->chosen += moved;
  Refresh();
}

void FastLevelUpPage::ConsumeToBag(int itemId, int number) {
  Book* book = Find(books, &Book::itemId, itemId);
  const int moved = book ? std::min(book->chosen, number) : 0;
  if (moved < 1) return;
  book->chosen -= moved;
  book->left += moved;
  Refresh();
}

void FastLevelUpPage::ConfirmLevelUp() {
  constexpr int MAX_COUNT_PER_ITEM = 1000;  // in one entry of the request
  if (!tab) return ClosePage();
  ItemList cost;
  for (const Book& book : books) {
    // 2500 books become entries of 1000, 1000 and 500.
    for (int left = book.chosen; left > 0; left -= MAX_COUNT_PER_ITEM)
      cost.push_back(
          msg::ItemBase{.id = book.itemId, .type = msg::ItemBaseType::ITEM, .num = std::min(left, MAX_COUNT_PER_ITEM)});
  }
  if (cost.empty()) return TellPlayer("pleaseaddMaterial");
  const FeedTab::Gain gain = tab->GainOf(ChosenPoints());
  // Returning here leaves the page open with the choice intact.
  if (Coins().GetGold() < gain.gold) return TellPlayer("goldNotEnough");
  // Feed starts a routine on the tab and does not wait for it, so the page can close at once.
  tab->Feed(std::move(cost), gain);
  ClosePage();
}
