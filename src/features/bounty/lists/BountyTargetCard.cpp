#include "features/bounty/lists/BountyTargetCard.h"

#include "ui/pictures/ShowPicture.h"

void BountyTargetCard::ShowTarget(const Target& shown, TimeLeftLabel::Wording timeWords) {
  target = shown;
  targetPrice = int{shown->worth};
  timeRemaining->CountTo(shown->endTime, std::move(timeWords));
  if (!shown->playerInfo) return;
  const auto& player = *shown->playerInfo;
  targetName = player.nickName;
  server = fmt::format("S{}", player.serverId);
  level = fmt::format("Lv.{}", player.level);
  targetPower = int64_t{player.fightPower};
  ShowFace(*targetPicture, player.icon);
}
