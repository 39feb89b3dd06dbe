/*
 * Turns one setting into a list of titles and explanations, each line shown by an item of its own.
 */
#include "features/recharge/month_cards/RechargeMonthCardIOSDescPanel.h"

#include "base/Text.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<MonthCardIOSExplainItem> monthCardIOSExplainItemEntry{"MonthCardIOSExplainItem"};
static Class<RechargeMonthCardIOSDescPanel> iosDescPanelEntry{"RechargeMonthCardIOSDescPanel"};

// The setting has the keys of a title and of its explanation: "title,words;title,words".
void RechargeMonthCardIOSDescPanel::Show() {
  node.SetActive(true);
  std::vector<std::pair<std::string, bool>> lines;
  for (const auto entry : text::Split(TableConfig::ios_monthcard_privilege_desc_text, ";")) {
    const auto keys = text::Split(entry, ",");
    // With "a,b;c" the lines are title a, words b and title c. A third key is ignored, and a key
    // that is empty or has an empty text gives no line.
    for (size_t i = 0; i < std::min<size_t>(keys.size(), 2); ++i) {
      if (std::string words = keys[i].empty() ? "" : T(keys[i]); !words.empty()) lines.emplace_back(words, i == 0);
    }
  }
  line.Show(lines, [](MonthCardIOSExplainItem& item, const auto& words) { item.SetData(words.first, words.second); });
}
