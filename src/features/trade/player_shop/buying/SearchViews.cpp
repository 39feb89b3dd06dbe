/*
 * Leads the player to one item id by typing a name, browsing a type or narrowing down equipment,
 * and hands that id to showResult. The name page matches the typed text through
 * PlayerShopBLLManager and keeps past choices in the preferences. The other two pages show their
 * goods at once, ask the server how many are on sale and fill in the counts when the answer comes.
 * The equipment page uses dropdown positions as indexes into its vectors, so both have to change
 * together.
 */
#include "features/trade/player_shop/buying/SearchViews.h"

#include "base/Cells.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/trade/TradeGoods.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<UIDynamicItem> uiDynamicItemEntry{"UIDynamicItem"};
static Class<UIHistorySearchPage> uiHistorySearchPageEntry{"UIHistorySearchPage"};
static Class<PlayerShopBuyNormalSearchItem> normalSearchItemEntry{"PlayerShopBuyNormalSearchItem"};
static Class<PlayerShopBuyNormalSearchUI> normalSearchEntry{"PlayerShopBuyNormalSearchUI"};
static Class<UIEquipSearchPage> uiEquipSearchPageEntry{"UIEquipSearchPage"};

// --- by name

void UIDynamicItem::InitData(const SearchEquipAndItemModel& model,
                             Callback<void(const SearchEquipAndItemModel&)> action) {
  data = model;
  act = std::move(action);
  label = data.ColouredName();
}

constexpr std::string_view historyStrKey = "PlayerShopSearchHistory";

void UIHistorySearchPage::OnEnable() {
  input = "";
  curData = {};
  searchBtn->SetInteractable(false);
  suggestions.SetActive(false);
  InitHistoryList();
}

void UIHistorySearchPage::InitHistoryList() {
  std::vector<SearchEquipAndItemModel> known;
  for (const int id : Numbers(ThePreferences().Text(historyStrKey), "&")) {
    // A stored id that no longer leads to an item comes back with id 0 and is left out of the
    // list.
    auto model = PlayerShopBLLManager::GetSearchSimilarItems(id);
    if (model.itemId != 0) known.push_back(std::move(model));
  }
  history.SetActive(!known.empty());
  historyItem.Show(known, [this](UIDynamicItem& item, const auto& model) {
    item.InitData(model, {this, &UIHistorySearchPage::SearchAgain});
  });
}

// Moves the id to the front without doubling it: with 5&7&9 stored, searching 9 gives 9&5&7. An
// eleventh id pushes out the oldest. The list on view is rebuilt from this only at the next
// OnEnable.
void UIHistorySearchPage::SetHistory(int itemId) {
  constexpr size_t longest = 10;
  auto ids = Numbers(ThePreferences().Text(historyStrKey), "&");
  std::erase(ids, itemId);
  ids.insert(ids.begin(), itemId);
  if (ids.size() > longest) ids.resize(longest);
  ThePreferences().Set(historyStrKey, fmt::format("{}", fmt::join(ids, "&")));
}

void UIHistorySearchPage::OnValueChanged(const std::string& typed) {
  const auto wanted = text::Trim(typed);
  // Typing alone never enables the search, because RequestSearch uses curData and not the text; a
  // suggestion has to be picked first.
  searchBtn->SetInteractable(false);
  suggestions.SetActive(!wanted.empty());
  if (wanted.empty()) return;
  if (const auto matches = PlayerShopBLLManager::GetSearchSimilarItems(wanted); !matches.empty()) {
    suggestion.Show(matches, [this](UIDynamicItem& item, const auto& model) {
      item.InitData(model, {this, &UIHistorySearchPage::OnsearchItemClick});
    });
  }
}

void UIHistorySearchPage::OnsearchItemClick(const SearchEquipAndItemModel& data) {
  // The text is set first: should that run OnValueChanged, which disables the button and opens the
  // suggestions, the lines below still have the last word.
  input = data.itemName;
  curData = data;
  searchBtn->SetInteractable(true);
  suggestions.SetActive(false);
}

void UIHistorySearchPage::SearchAgain(const SearchEquipAndItemModel& data) {
  SetHistory(data.itemId);
  showResult(data.itemId);
}

void UIHistorySearchPage::RequestSearch() {
  if (curData.itemId != 0) SearchAgain(curData);
}

// --- by type

void PlayerShopBuyNormalSearchItem::SetData(const TablePlayerDealConfig& row) {
  itemId = row.itemId;
  icon->Refresh(msg::ItemBase{.id = row.itemId, .type = row.itemLogicType}, CommonIcon::NoCount, true);
  nameLabel = trade_goods::NameOf(row.itemId, row.itemLogicType);
  // A negative count shows as "-" until the server has told the real one.
  SetSaleNum(-1);
}

void PlayerShopBuyNormalSearchUI::Show(const TableTradeType& type) {
  const auto goods = PlayerShopBLLManager::GetPlayerShopInfo(type);
  items.clear();
  item.Show(goods, [this](PlayerShopBuyNormalSearchItem& each, const auto* row) {
    // Each row takes its own copy of showResult here, so the owner must have set it before calling
    // Show.
    each.onClick = showResult;
    each.SetData(*row);
    items.emplace_back(&each);
  });
  msg::CSGetAllItemsCountById request{.isPublicity = false};
  for (const auto* row : goods) request.itemIds.push_back(row->itemId);
  if (!goods.empty()) Ask(request);
}

// Rows are matched by item id, so an answer to an earlier type changes only rows that also belong
// to the present one. Items the answer leaves out keep their "-".
void PlayerShopBuyNormalSearchUI::OnRespondAllTradeItemsCountByType(const msg::SCGetAllItemsCountById& reply) {
  if (reply.isPublicity) return;
  for (const auto& info : reply.itemList)
    for (const auto& each : items)
      if (each && each->itemId == info->itemId) each->SetSaleNum(info->commodityCount);
}

// --- equipment

static void ShowChoices(Dropdown& list, const std::vector<ShopTradeSearchModel>& choices, int chosen = 0) {
  std::vector<Dropdown::Option> options;
  for (const auto& choice : choices) options.push_back({choice.des, nullptr});
  list.SetOptions(std::move(options));
  list.SetValue(chosen);
}

void UIEquipSearchPage::Show(int type) {
  searchType = type;
  levelChoices = PlayerShopBLLManager::Levels();
  placeChoices = PlayerShopBLLManager::Places();
  classChoices = PlayerShopBLLManager::Classes(type);
  // Starts at the range that holds the player's own level, both ends included: at level 15 with
  // ranges 1-10 and 11-20 that is index 1. If no range fits, the first is taken.
  const auto mine = std::ranges::find_if(levelChoices, [](const auto& range) {
    return range.lowestLevel <= Me().level && Me().level <= range.highestLevel;
  });
  ShowChoices(*levels, levelChoices, mine == levelChoices.end() ? 0 : static_cast<int>(mine - levelChoices.begin()));
  ShowChoices(*places, placeChoices);
  ShowChoices(*classes, classChoices);
  OnValueChanged();
}

void UIEquipSearchPage::OnClassChosen(int which) {
  // From here on the class's id stands in for the type that Show was given.
  if (const auto* choice = At(classChoices, which)) searchType = choice->id;
  OnValueChanged();
}

void UIEquipSearchPage::OnValueChanged() {
  const auto* level = At(levelChoices, levels->Value());
  const auto* place = At(placeChoices, places->Value());
  found.clear();
  if (level && place) found = PlayerShopBLLManager::GetSearchSimilarItems(searchType, *level, place->id);
  // Names appear without counts right away, and the list is emptied if nothing was found; the
  // request then only adds numbers to them.
  ShowNames({});
  if (found.empty()) return;
  msg::CSGetAllItemsCountBySearch request{.isPublicity = false};
  for (const auto& piece : found) request.itemIds.push_back(piece.itemId);
  Ask(request);
}

void UIEquipSearchPage::ShowNames(const std::map<int, int>& counts) {
  std::vector<Dropdown::Option> options;
  for (const auto& piece : found) {
    const auto count = counts.find(piece.itemId);
    options.push_back(
        {count == counts.end() ? piece.itemName : T("PlayerShopSearchNameSellInfo", piece.itemName, count->second),
         nullptr});
  }
  names->SetOptions(std::move(options));
  // Only a new search goes back to the first name. When counts arrive the options are replaced but
  // the player's choice is left alone.
  if (counts.empty()) names->SetValue(0);
}

void UIEquipSearchPage::OnEquipSearchGetAllItemsCount(const msg::SCGetAllItemsCountBySearch& reply) {
  std::map<int, int> counts;
  for (const auto& info : reply.itemList) counts[info->itemId] = info->commodityCount;
  // An empty answer is skipped, since ShowNames takes an empty map for a new search and would
  // reset the choice.
  if (!counts.empty()) ShowNames(counts);
}

void UIEquipSearchPage::OnEquipSearchButtonClick() {
  // The options were built from found in the same order, so the chosen position gives the piece;
  // with nothing found there is none and the player gets a tip.
  if (const auto* piece = At(found, names->Value())) return showResult(piece->itemId);
  Tip(T("SearchEquipNone"));
}
