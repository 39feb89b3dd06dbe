/*
 * Adds up the prosperity of the player's decorations and shows the sum as one line.
 */
#include "features/home_land/decorations/HomeDressEffectPage.h"

#include "features/home_land/HomeLandData.h"
#include "queries/TableHomeLandBlo.h"

static PageClass<HomeDressEffectPage> dressEffectPageEntry{"HomeDressEffectPage", PopUp};

void HomeDressEffectPage::DoOpen() {
  QXPage::DoOpen();
  int prosperity = 0;
  for (const auto& dress : HomeLandData::Instance().dressInfos) {
    const auto* row = TableHomeLandBlo::GetDressInfo(dress->dressId);
    // A missing row or a negative value adds nothing: 10, -5 and 20 make 30.
    prosperity += std::max(FieldOr(row, &TableHomeLandDress::prosperity, 0), 0);
  }
  std::vector<std::string> lines;
  // A sum of 0 gives an empty list, not a line with 0.
  if (prosperity > 0) lines.push_back(T("HomelandProsperityBuff", prosperity));
  buffItem.Show(lines, [](Line& line, const std::string& words) { line.words = words; });
}
