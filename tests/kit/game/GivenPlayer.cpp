#include "kit/game/GivenPlayer.h"

#include "data/player/PlayerRoleData.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/player.h"

void GivenPlayer::Tell(GameServer& server) const {
  Role().Init();
  server.Push(msg::SCSyncPlayer{
      .player =
          msg::Player{.playerId = playerId, .nickName = name, .level = level, .diamond = diamond, .vipLevel = 1}});
  msg::SCSyncHero owned;
  for (const int id : heroes) {
    owned.data.push_back(
        msg::Hero{.guid = GuidOf(id),
                  .heroId = id,
                  .level = level,
                  .star = 1,
                  .newTrainInfos = {msg::HeroNewTrainInfo{.trainType = 1}, msg::HeroNewTrainInfo{.trainType = 2},
                                    msg::HeroNewTrainInfo{.trainType = 3}}});
  }
  server.Push(owned);
  constexpr int64_t part = 2147483647;
  server.Push(msg::SCSyncItemBase{.data = {msg::ItemBase{.id = static_cast<int>(gold / part),
                                                         .type = msg::ItemBaseType::COIN3,
                                                         .num = static_cast<int>(gold % part)}}});
}
