#include "features/bounty/lists/PublishTargetItem.h"

#include "battle/results/PopIn.h"
#include "protocol/player.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<PublishTargetItem> publishTargetItemEntry{"PublishTargetItem"};

void PublishTargetItem::SetData(const Target& shown) {
  target = shown;
  hatred = int{shown->hateVal};
  accepted.SetActive(shown->isHunted != 0);
  SetSelected(false);
  if (!shown->playerInfo) return;
  const auto& player = *shown->playerInfo;
  targetName = player.nickName;
  level = fmt::format("Lv.{}", player.level);
  sociaty = player.unionName.empty() ? T("NoneUnionName") : player.unionName;
  server = fmt::format("S{}", player.serverId);
  ShowFace(*targetPicture, player.icon);
}

void PublishTargetItem::PlayPublished() { StampIn(*accepted); }
