/*
 * Builds a tab for each title of a building type and switches between a picture part and a text
 * part. Both parts stay hidden if the table lacks the type.
 */
#include "features/home_land/buildings/HomeDescriptionPage.h"

#include "protocol/Enumerations.h"
#include "queries/TableHomeLandBlo.h"

static PageClass<HomeDescriptionPage> homeDescriptionPageEntry{"HomeDescriptionPage", PopUp};

int HomeDescriptionPage::Sample() { return msg::HomeBuildingType::HomeLobby; }

void HomeDescriptionPage::DoOpen() {
  QXPage::DoOpen();
  type = TableHomeLandBlo::GetHomeBuildingDetail(Params().GetOr(0));
  picContent.SetActive(false);
  textContent.SetActive(false);
  if (!type) return;
  tabPref.Show(type->descTitles, [this](Toggle& tab, std::string_view title, int index) {
    for (Text* label : tab.node.GetAllBelow<Text>(true)) label->SetText(std::string(title));
    tab.onChange.Add([this, index](bool isOn) {
      if (isOn) OnClickTab(index);
    });
    tab.SetOn(index == 0);
  });
}

void HomeDescriptionPage::OnClickTab(int index) {
  // With three titles, indices 0 and 1 show pictures and 2 the text.
  const bool isText = index + 1 == std::ssize(type->descTitles);
  picContent.SetActive(!isText);
  textContent.SetActive(isText);
  if (!isText) {
    if (const auto* name = At(type->descpics, index)) pic = *name;
  } else if (lineItemRoot->Children().empty()) {
    // Only while the root has no children, so coming back to this tab doesn't add the lines twice.
    ExplainPageLine::AddAll(lineItemPrefab, lineItemRoot, T(type->detailDesc));
  }
}
