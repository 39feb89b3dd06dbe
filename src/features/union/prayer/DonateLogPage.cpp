/*
 * Shows the lines that it was opened with, already worded by the caller, or a text of its own if
 * there are none.
 */
#include "features/union/prayer/DonateLogPage.h"

static PageClass<DonateLogPage> donateLogPageEntry{"DonateLogPage", PopUp};
static Class<DonateLogLine> donateLogLineEntry{"DonateLogLine"};

std::vector<std::string> DonateLogPage::Sample() {
  // The order of the arguments is that of the real lines: giver, receiver, number, fragment.
  return {T("donatelog1", "Captain Brine", "Marlow", 2, "Fragment of Sefa"),
          T("donatelog1", "Marlow", "Old Halyard", 1, "Fragment of Taro")};
}

void DonateLogPage::DoOpen() {
  QXPage::DoOpen();
  UpdateList(Param<Parameter>());
}

void DonateLogPage::UpdateList(const std::vector<std::string>& logList) {
  pref.Show(logList, [](DonateLogLine& row, const std::string& text) { row.line = text; });
  emptyText.SetActive(logList.empty());
}
