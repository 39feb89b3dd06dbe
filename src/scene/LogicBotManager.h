#pragma once
#include <string>

#include "framework/core/Singleton_Enjin.h"
#include "protocol/common.h"

class Monster;
class Resource;
enum class ResourceTypeDef;

enum class BottingType { none, wild, mining, collectio, fishing, lumbering, bottingMax };

// Plays on by itself in the field: fights one kind of monster, or gathers one kind of resource.
class LogicBotManager : public Singleton_Enjin<LogicBotManager> {
 public:
  static inline int autoCollectType = -1;                       // of TableSceneAutoGather, for `collectio`
  static inline std::vector<msg::Ref<msg::ItemBase>> listItem;  // what was gathered last

  static bool bottingState() { return getBottingType() != BottingType::none; }
  static BottingType getBottingType() { return Instance().bottingType; }
  static void breakDownBotting(const std::string& text = "");
  static void checkBotContinue(int64_t /*guid*/) { Instance().continueBotting(); }  // after a refusal
  static void startCollectReapeat();

  void RegistHandler();
  void UnregisterHandler();
  void onBottingChange(BottingType type);
  const std::string& MonsterName() const { return monsterName; }  // "": none is chosen
  void ChooseMonster(const std::string& name, int position);      // `position`: the area where they live
  void OnBotMonsterClick(const std::string& name, int position);  // and begins to hunt it
  void ReconnectBot();
  void continueBotting();

  Monster* checkNextMonster();
  Resource* checkNextCollect(ResourceTypeDef resourceType) const;
  Resource* checkNextCollect() const;

  void OnFrame() override;

 private:
  void OnSceneBot(bool isAllowed);
  void excuteBot();
  void HuntMonsters();
  void triggerBattle();
  void GatherKind(ResourceTypeDef resourceType);
  void GatherChosen();
  void excuteResource(Resource& resource);
  void SearchArea(int positionId);
  void StopForEnergy();
  Vec3 PlanStandPoint();

  BottingType bottingType = BottingType::none;
  bool isAutoPath = false;  // on the way to `triggerObj`
  std::string monsterName;
  int monstersPos = 0;
  Vec3 botTriggerPos, autoPathPos;  // where the player began; where the monster stood when the walk was planned
  Handle<Monster> triggerObj;
};
