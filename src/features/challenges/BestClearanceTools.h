#pragma once
#include <string_view>

// The best way that anybody has found through a fight. The server has no such records yet, so nothing offers them.
struct BestClearanceTools {
  static constexpr std::string_view Exercise = "Exercise", CrawlTower = "CrawlTower";

  static int CheckBestClearance(std::string_view /*gamePlayName*/, int /*copyId*/) { return 0; }  // 0: no record
  static void OpenPage(int gamePlayId);
  static void SendGetEntranceState(int playId);
};
