#pragma once

// Which ranking to show, a RankType of the protocol.
struct UIRankPageParams {
  int rankType = 0;
  bool isOpenForArenaPage = false;
};
