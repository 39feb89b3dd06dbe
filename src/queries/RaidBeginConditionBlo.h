#pragma once
#include <string>
#include <vector>

struct RaidNpcData {
  int heroId = 0, heroPos = 0;
};

// What a raid demands of the formation that enters it.
struct RaidPreCondition {
  int formationID = 0;                    // 0: the player's own
  std::vector<RaidNpcData> raidNpcDatas;  // placed by the raid itself
  std::vector<int> heros, unHeros;        // who must come, and who may not
  int heroCount = 0;                      // how many the player may place
  std::string content;                    // a text key, given by who asks
};

struct RaidBeginConditionBlo {
  static RaidPreCondition GetBeginCondition(int groupId);  // what is no number is left out
};
