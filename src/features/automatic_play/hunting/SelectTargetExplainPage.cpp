#include "features/automatic_play/hunting/SelectTargetExplainPage.h"

#include "features/automatic_play/Events.h"
#include "protocol/scene.h"

static PageClass<SelectTargetExplainPage> selectTargetExplainPageEntry{"SelectTargetExplainPage", PopUp};

void SelectTargetExplainPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_BOT_BotDataAndAwards, &SelectTargetExplainPage::RefreshData);
  InitData();
}

void SelectTargetExplainPage::InitData() {
  if (!Params().Is<SelectTargetExplainPram>()) return Log::Error("Params is null");
  const auto numbers = Param<SelectTargetExplainPram>();
  title_Max = T("SelectTarget_KillTotalNum", numbers.killCountMax);
  Show(numbers);
}

void SelectTargetExplainPage::RefreshData(const msg::SCSceneGetBotInfo& info) {
  Show({.killCount = info.killMonsterCount,
        .gainBoxCount = info.gainTreasureCount,
        .gainGold = info.gainGold,
        .gainExp = info.gainExp});
}

void SelectTargetExplainPage::Show(const SelectTargetExplainPram& numbers) {
  killMonsterCount = numbers.killCount;
  gainTreasureCount = numbers.gainBoxCount;
  gainGold = numbers.gainGold;
  gainExp = numbers.gainExp;
}
