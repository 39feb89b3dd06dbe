/*
 * Shows a row of stage tabs and the details of the chosen one. ShowStages takes over the list,
 * settles which index is chosen and then goes through OnClickItem, the same way as a click, so
 * tabs and details agree.
 */
#include "features/festivals/person/trials/CarnivalTrialPage.h"

#include "framework/time/ServerTimerTool.h"
#include "tables/ItemStrings.h"

static Class<PersonCarnivalHeroTryItem> personCarnivalHeroTryItemEntry{"PersonCarnivalHeroTryItem"};

void PersonCarnivalHeroTryItem::InitItem(const CarnivalStage& stage, bool isChosen) {
  selectTxt = std::string(stage.name);
  selectTitle = std::string(stage.title);
  chapterImg = stage.circleIcon;
  lockMask.SetActive(!stage.isUnlocked);
  passObj.SetActive(stage.isPassed);
  // The opening date shows just for a locked stage whose time is known.
  timeObj.SetActive(!stage.isUnlocked && stage.openTime > 0);
  unlockTimeText = ServerTimerTool::Java2CSTimeLocale(stage.openTime).Text("yyyy/MM/dd");
  SetChosen(isChosen);
}

void CarnivalTrialPage::DoOpen() {
  QXPage::DoOpen();
  stages.clear();
  chosen = -1;
}

void CarnivalTrialPage::ShowStages(std::vector<CarnivalStage> shown) {
  stages = std::move(shown);
  // A choice that the new list still holds is kept; -1 or an index past the end falls back to the
  // first stage.
  if (!At(stages, *chosen)) chosen = 0;
  obj.Show(stages, [this](PersonCarnivalHeroTryItem& tab, const CarnivalStage& stage, int index) {
    tab.InitItem(stage, index == chosen);
    tab.cBack = [this, index] { OnClickItem(index); };
  });
  OnClickItem(chosen);
}

void CarnivalTrialPage::OnClickItem(int index) {
  const CarnivalStage* stage = At(stages, index);
  if (!stage) return;
  chosen = index;
  for (int i = 0; i < std::ssize(obj.Shown()); ++i) obj.Shown()[static_cast<size_t>(i)]->SetChosen(i == index);
  bg = stage->bgImg;
  title = std::string(stage->name);
  levleName = std::string(stage->title);
  levelDetial = std::string(stage->desc);
  rewards = CommonMethod::ParseItemBase(stage->rewards);
  // Has to follow the assignment of the rewards, as it marks the icons of this stage.
  for (const auto& icon : rewards->Icons()) icon->SetItemGot(stage->isPassed);
}
