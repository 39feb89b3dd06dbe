/*
 * Lists the fight scenes of an episode's enemy groups in the order of their first appearance.
 */
#include "queries/RaidMainStoryEnemyBlo.h"

std::vector<int> RaidMainStoryEnemyBlo::GetFightSceneIds(int episodeId) {
  std::vector<int> scenes;
  for (const int scene : Each(GetOutsideMonsterInfo(episodeId), &TableRaidRunMapEnemyGroup::fightSceneId)) {
    if (!std::ranges::count(scenes, scene)) scenes.push_back(scene);
  }
  return scenes;
}
