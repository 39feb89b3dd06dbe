/*
 * Fills the page that lists gained properties and items, each list through its own cells. The hint
 * for an empty result appears only if both lists are empty, while the subtitle depends on the
 * items alone.
 */
#include "features/collections/catalogue/QXDexRewardPage.h"

static Class<QXDexRewardItem> qxDexRewardItemEntry{"QXDexRewardItem"};
static Class<QXDexRewardPage> qxDexRewardPageEntry{"QXDexRewardPage"};

void QXDexRewardItem::Init(const std::string& name, const std::string& value) {
  m_AttrubuteName = name;
  m_AttrubuteValue = value;
}

void QXDexRewardPage::Init(const std::string& title, const Lines& lines, const ItemList& items) {
  m_Title = title;
  m_Items.Show(lines, [](QXDexRewardItem& row, const auto& line) { row.Init(line.first, line.second); });
  m_Icon.Show(items, [](CommonIcon& icon, const auto& item) { icon.Refresh(*item, item->num, false); });
  EnableNoneText(lines.empty() && items.empty());
  EnableSubTitle(!items.empty());
}
