/*
 * Asks for the home's log and splits it into finished productions and everything else, one list
 * per tab. The answer opens the home tab, and UpdateList builds a tab's rows on its first showing
 * after that.
 */
#include "features/home_land/friends/HomeLogInfoPage.h"

static PageClass<HomeLogInfoPage> homeLogInfoPageEntry{"HomeLogInfoPage", PopUp};

void HomeLogInfoPage::DoOpen() {
  QXPage::DoOpen();
  On(&HomeLogInfoPage::SCHomeLandLogInfo);
  Ask(msg::CSHomeLandLogInfo{});
}

void HomeLogInfoPage::SCHomeLandLogInfo(const msg::SCHomeLandLogInfo& log) {
  homeInfos.clear();
  produceInfos.clear();
  for (const auto& entry : log.infos) {
    (entry->logType == msg::HomeLogType::ProduceComplete ? produceInfos : homeInfos).push_back(entry);
  }
  built.clear();
  homeTab->SetQuiet(true);
  UpdateList(HomeTab);
}

void HomeLogInfoPage::UpdateList(Tab tab) {
  const auto& infos = tab == HomeTab ? homeInfos : produceInfos;
  emptyContent.SetActive(infos.empty());
  homeRoot.SetActive(tab == HomeTab);
  produceRoot.SetActive(tab == ProduceTab);
  // The roots and the empty notice change on each call, but rows already built for this answer are
  // kept.
  if (!built.insert(tab).second) return;
  auto& rows = tab == HomeTab ? homePref : producePref;
  rows.Show(infos, [](HomeLogInfoItem& row, const auto& info) { row.SetItem(info); });
}

void HomeLogInfoPage::OnClickHomeTab(bool isOn) {
  // A toggle also reports being switched off, which must not bring its tab back.
  if (isOn) UpdateList(HomeTab);
}

void HomeLogInfoPage::OnClickProduceTab(bool isOn) {
  if (isOn) UpdateList(ProduceTab);
}
