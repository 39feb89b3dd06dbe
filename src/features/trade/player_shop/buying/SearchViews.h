/*
 * Declares three search pages and the rows that two of them are made of. A row holds what it
 * stands for and a callback from its page, so a press travels from the button to the row and on to
 * the page. The two pages with counts register for the server's replies in OnCreate and are filled
 * by Show, while the name page resets itself in OnEnable. The owner sets showResult before a page
 * is used.
 */
#pragma once
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "features/trade/player_shop/PlayerShopBLLManager.h"
#include "protocol/player_shop.h"
#include "ui/icons/CommonIcon.h"

// The ways to find something to buy. Each tells `showResult` what was chosen.

class UIDynamicItem : public Component {
 public:
  void InitData(const SearchEquipAndItemModel& data, Callback<void(const SearchEquipAndItemModel&)> act);

 private:
  // Passes a copy, because the callback may fill the rows again and so overwrite this row's data
  // while it is still being read.
  void OnItemClick() { act(SearchEquipAndItemModel(data)); }

  Ui<Button> entry{this, "entry", &UIDynamicItem::OnItemClick};
  Ui<Text> label{this, "label"};
  SearchEquipAndItemModel data;
  Callback<void(const SearchEquipAndItemModel&)> act;
};

// By a part of the name. What was searched last stands below.
class UIHistorySearchPage : public Component {
 public:
  Callback<void(int itemId)> showResult;

 private:
  void OnCreate() override { input->onChange.Add({this, &UIHistorySearchPage::OnValueChanged}); }
  void OnEnable() override;
  void InitHistoryList();
  void SetHistory(int itemId);
  void OnValueChanged(const std::string& text);
  void OnsearchItemClick(const SearchEquipAndItemModel& data);
  void SearchAgain(const SearchEquipAndItemModel& data);
  void RequestSearch();

  Ui<InputField> input{this, "input"};
  Ui<Button> searchBtn{this, "searchBtn", &UIHistorySearchPage::RequestSearch};
  Ui<Node> suggestions{this, "suggestions"}, history{this, "history"};
  Cell<UIDynamicItem> suggestion{this, "suggestion"}, historyItem{this, "historyItem"};
  // The suggestion picked last; an item id of 0 means none, and RequestSearch then does nothing.
  SearchEquipAndItemModel curData;
};

// One item of a type with its number on sale; a press reports the item id.
class PlayerShopBuyNormalSearchItem : public Component {
 public:
  void SetData(const TablePlayerDealConfig& row);
  // Zero is a real count and is shown as such; only a negative one means not yet known.
  void SetSaleNum(int count) { onSaleNumLabel = count < 0 ? "-" : std::to_string(count); }

  int itemId = 0;
  Callback<void(int itemId)> onClick;

 private:
  void OnPointerClick() { onClick(itemId); }

  Ui<Button> card{this, "card", &PlayerShopBuyNormalSearchItem::OnPointerClick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameLabel{this, "nameLabel"}, onSaleNumLabel{this, "onSaleNumLabel"};
};

// All goods of a type, and how many there are of each.
class PlayerShopBuyNormalSearchUI : public Component {
 public:
  void Show(const TableTradeType& type);
  Callback<void(int itemId)> showResult;

 private:
  void OnCreate() override { On(&PlayerShopBuyNormalSearchUI::OnRespondAllTradeItemsCountByType); }
  void OnRespondAllTradeItemsCountByType(const msg::SCGetAllItemsCountById& reply);

  Cell<PlayerShopBuyNormalSearchItem> item{this, "item"};
  // Kept so that counts arriving later can be written into the rows already shown.
  std::vector<Handle<PlayerShopBuyNormalSearchItem>> items;
};

// Equipment, by level, place and class.
class UIEquipSearchPage : public Component {
 public:
  void Show(int searchType);
  Callback<void(int itemId)> showResult;

 private:
  void OnCreate() override { On(&UIEquipSearchPage::OnEquipSearchGetAllItemsCount); }
  void OnClassChosen(int which);
  void OnValueChanged();
  void ShowNames(const std::map<int, int>& counts);
  void OnEquipSearchGetAllItemsCount(const msg::SCGetAllItemsCountBySearch& reply);
  void OnEquipSearchButtonClick();

  Ui<Dropdown> levels{this, "levels", &UIEquipSearchPage::OnValueChanged};
  Ui<Dropdown> places{this, "places", &UIEquipSearchPage::OnValueChanged};
  Ui<Dropdown> classes{this, "classes", &UIEquipSearchPage::OnClassChosen};
  Ui<Dropdown> names{this, "names"};
  Ui<Button> searchBtn{this, "searchBtn", &UIEquipSearchPage::OnEquipSearchButtonClick};

  // Set by Show, then replaced by the id of a class the player chooses.
  int searchType = PlayerShopBLLManager::singlePieces;
  // Each vector runs parallel to the options of its dropdown.
  std::vector<ShopTradeSearchModel> levelChoices, placeChoices, classChoices;
  // Runs parallel to the options of names, and is emptied and searched anew with each change of
  // level, place or class.
  std::vector<SearchEquipAndItemModel> found;
};
