#include "features/titles/InfinityTitleItem.h"

#include "data/player/PlayerData.h"
#include "queries/TableTitleBlo.h"

static Class<InfinityTitleItem> infinityTitleItemEntry{"InfinityTitleItem"};

void InfinityTitleItem::Show(const msg::TitleDetail& title, bool isSelected, bool isWorn) {
  TitleId = title.titleId;
  spriteKit = TableTitleBlo::GetTitleIconById(TitleId);
  titleName = std::string(FieldOr(TableTitleBlo::GetTitleItem(TitleId), &TableTitle::titleName, {}));
  titleRedMark->SetActive(Me().playerTitleData.CheckRedPointByTitleId(TitleId));
  dontHaveMark->SetActive(title.isOwn != 1);
  currentMark->SetActive(isWorn);
  selectedMark->SetActive(isSelected);
}
