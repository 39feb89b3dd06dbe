/*
 * Lists what a gift has brought, one row each for contribution, experience and the currencies. The
 * page turns its parameter into plain rows first, so the row component knows nothing of the
 * message.
 */
#include "features/union/storeroom/UITextGetPage.h"

#include "data/union/UnionData.h"

static Class<UnionTextGetItem> unionTextGetItemEntry{"UnionTextGetItem"};
static PageClass<UITextGetPage> uiTextGetPageEntry{"UITextGetPage", PopUp};

void UnionTextGetItem::SetItem(const std::string& nameStr, int64_t value, std::string_view spriteName) {
  textName = nameStr;
  textValue = fmt::format("+{}", value);
  sprite = spriteName;
  constexpr float largest = 30;
  // The native size comes first, so that the height tested below belongs to this sprite. A 64 by
  // 48 picture becomes 30 by 30, while one 28 high keeps its size.
  sprite->Image()->SetNativeSize();
  if (Rect& rect = *sprite->node.rect; rect.Size().y > largest) rect.SetSize({largest, largest});
}

UnionGetItems UITextGetPage::Sample() {
  using enum msg::UnionCurrencyType;
  return {.getType = GetFromType::Union,
          .data = msg::SCUnionStoreroomDonate{
              .curDonateItems = {msg::UnionCurrencyInfo{UNION_FUND, 500}, msg::UnionCurrencyInfo{UNION_WOOD, 20}},
              .curDonateExp = 10,
              .curDonateContribution = 30}};
}

void UITextGetPage::DoOpen() {
  QXPage::DoOpen();
  const auto gains = Param<UnionGetItems>();
  struct Row {
    std::string name;
    int64_t value;
    // Just a view, so the name behind it must live until Show has filled the rows.
    std::string_view sprite;
  };
  std::vector<Row> rows;
  // Another source, or no data, leaves the list empty. The sample gives four rows: 30, 10, 500 and
  // 20.
  if (gains.getType == GetFromType::Union && gains.data) {
    rows = {{T("Union_Contribution"), gains.data->curDonateContribution, "UI_gonghui_icon_gongxian"},
            {T("Union_Exp"), gains.data->curDonateExp, "UI_gonghui_icon_exp"}};
    for (const auto& each : gains.data->curDonateItems) {
      rows.push_back({UnionData::GetUnionResName(each->currencyType), each->currencyNum,
                      UnionData::GetCurrencyIconName(each->currencyType)});
    }
  }
  itemPref.Show(rows, [](UnionTextGetItem& item, const Row& row) { item.SetItem(row.name, row.value, row.sprite); });
}
